// The base of small dialogs: a column of controls above a row of buttons.
#pragma once

#include <vector>

#include "ui/controls/views/IKeyboardPopup.h"
#include "ui/controls/views/PopupDialogView.h"

namespace mobile {

class ColumnPopup : public ui::PopupDialogView, public ui::IKeyboardPopup {
public:
    stage::Button* refusalButton() const override;  // Cancel, unless a subclass names another one

protected:
    struct Item {
        std::string_view id, textId;
        const char* styleName = "popupButton";
    };

    void setButtons(const std::vector<Item>& buttons);
    void setColumn(const std::vector<std::shared_ptr<Component>>& controls);

    static std::shared_ptr<stage::Label> message(std::string_view textId);  // as many lines as it needs
};

}  // namespace mobile
