// A trading page about an instrument: its row with the moving prices stands at the top.
#pragma once

#include "mobile/trading/PhoneDialogView.h"

namespace mobile {

class SymbolDialogView : public PhoneDialogView {
protected:
    std::string_view rowRendererCacheId() const override { return "dialogRateRowRenderer"; }
    std::shared_ptr<ui::DetailedListItemRenderer> createRenderer() const override;
};

}  // namespace mobile
