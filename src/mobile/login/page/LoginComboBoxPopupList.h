// The login names that were used before, with a button to clear them all.
#pragma once

#include "ui/controls/pickers/ComboBoxPopupList.h"

namespace mobile {

class LoginComboBoxPopupList final : public ui::ComboBoxPopupList {
public:
    // Dispatched on the combo box that opened the list, after the trader has confirmed the clearing.
    static constexpr base::EventType<base::Event> EVENT_CLEAR{"clearLogins"};

    LoginComboBoxPopupList();

    std::vector<ActionButton> actionButtons() const override;

private:
    void confirmClear();

    base::Subscription mAction;
};

}  // namespace mobile
