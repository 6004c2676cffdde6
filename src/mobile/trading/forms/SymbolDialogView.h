// A trading page about an instrument, with its live prices at the top.
#pragma once

#include "mobile/trading/forms/PhoneDialogView.h"

namespace mobile {

class SymbolDialogView : public PhoneDialogView {
protected:
    std::string_view rowRendererCacheId() const override { return "dialogRateRowRenderer"; }
    std::shared_ptr<ui::DetailedListItemRenderer> createRenderer() const override;
};

}  // namespace mobile
