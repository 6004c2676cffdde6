// The names that have logged in before, with a button to forget them all.
#pragma once

#include "ui/controls/pickers/ComboBoxPopupList.h"

namespace mobile {

class LoginComboBoxPopupList final : public ui::ComboBoxPopupList {
public:
    // On the combo box that opened the list, when the trader has confirmed it.
    static constexpr base::EventType<base::Event> EVENT_CLEAR{"clearLogins"};

    LoginComboBoxPopupList();

    std::vector<ActionButton> actionButtons() const override;

private:
    void confirmClear();

    base::Subscription mAction;
};

}  // namespace mobile
