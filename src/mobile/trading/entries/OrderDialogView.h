// A trading page about an entry order, whose row stands at the top.
#pragma once

#include "mobile/trading/PhoneDialogView.h"
#include "model/Row.h"

namespace ui {
class IFXController;
class IFXDialog;
}  // namespace ui

namespace mobile {

class OrderDialogView : public PhoneDialogView {
public:
    // Shows the order there. To be registered with the dialog's fields; null where the page has no such row.
    static std::shared_ptr<ui::IFXController> createRowController(const ui::IFXDialog& dialog,
                                                                  const model::RowRef& order);

protected:
    std::string_view rowRendererCacheId() const override { return "orderRowRenderer"; }
    std::shared_ptr<ui::DetailedListItemRenderer> createRenderer() const override;
};

}  // namespace mobile
