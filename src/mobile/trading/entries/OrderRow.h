// The row of the entry order that a trading page is about, at the top of the page.
//
//     class ChangeEntryOrderView final : public WithOrderRow<PhoneDialogView> { ... };
//
//     if (auto row = OrderRow::createController(*dialog(), order)) registerController(std::move(row));
#pragma once

#include "mobile/trading/forms/PhoneDialogView.h"
#include "model/rows/Row.h"

namespace ui {
class IFXController;
class IFXDialog;
}  // namespace ui

namespace mobile {

struct OrderRow {
    static std::shared_ptr<ui::DetailedListItemRenderer> createRenderer();
    // Creates the controller that fills the row; register it with the dialog's fields. Null if the view has no such
    // row.
    static std::shared_ptr<ui::IFXController> createController(const ui::IFXDialog& dialog,
                                                               const model::RowRef& order);
};

template <class Frame>
class WithOrderRow : public Frame {
protected:
    std::string_view rowRendererCacheId() const override { return "orderRowRenderer"; }
    std::shared_ptr<ui::DetailedListItemRenderer> createRenderer() const override {
        return OrderRow::createRenderer();
    }
};

}  // namespace mobile
