// A deposit page on the phone, with its own row of buttons.
#pragma once

#include "mobile/deposits/forms/DepositView.h"
#include "mobile/pages/PhoneActionDialogView.h"
#include "ui/contracts/ControlId.h"
#include "ui/controls/views/DialogPaddings.h"

namespace mobile::phone {

class DepositsBaseDialogView : public DepositView<PhoneActionDialogView> {
public:
    // Cancel is looked up on its own because the lookup can give null, as a page may have no such
    // button.
    void setBusy(bool busy) override {
        DepositView::setBusy(busy);
        if (auto* cancel = member(ui::ControlId::CancelButton)) cancel->setEnabled(!busy);
    }

protected:
    explicit DepositsBaseDialogView(const DepositPage& page)
        : DepositView(page, page.onPhone, ui::DialogPaddings::inst().actionHeight) {}

    std::string_view submitButtonResourceId() const override { return page().okTextId; }
    std::vector<ui::DialogActionGroup::Item> buildActionButtons() const override {
        auto buttons = PhoneActionDialogView::buildActionButtons();
        // This relies on the base class putting Cancel first in a list that is not empty; with
        // another order the wrong button would disappear.
        if (!page().hasCancel) buttons.erase(buttons.begin());
        return buttons;
    }
};

}  // namespace mobile::phone
