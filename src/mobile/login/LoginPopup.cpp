/*
 * Gives the small login dialogs their frame. The constructor puts Cancel and OK into the action
 * area, and a subclass passes its own controls to setColumn() for the content above.
 */
#include "mobile/login/LoginPopup.h"

#include "config/ViewResourceId.h"
#include "mobile/screens/ScreenText.h"
#include "stage/HorizontalLayout.h"
#include "stage/VerticalLayout.h"
#include "ui/controls/FXButton.h"
#include "ui/dialogs/ControlId.h"

namespace mobile {

using config::ViewResourceId;

LoginPopup::LoginPopup() {
    auto row = std::make_shared<stage::HorizontalLayout>();
    row->setGap(measures().buttonGap);
    row->setPadding({measures().labelRightGap * 2, 0, measures().labelRightGap * 2, 0});
    row->setVerticalAlign(stage::Align::center);
    auto buttons = stage::make<stage::Group>();
    buttons->setLayout(std::move(row));
    // The order of this list is the order in the row, Cancel before OK.
    for (const auto& [id, text] : {std::pair(ui::ControlId::CancelButton, ViewResourceId::BtnCancel),
                                   std::pair(ui::ControlId::OKButton, ViewResourceId::BtnOK)}) {
        auto button = stage::make<ui::FXButton>(std::string(id), screenText(text));
        button->setStyleName("popupButton");
        // Equal percentages share the row evenly between the two.
        button->setPercentWidth(100);
        // Declared while `button` still holds the control; the next line moves it away.
        declareMember(id, button.get());
        buttons->addChild(std::move(button));
    }
    setActionContent(std::move(buttons));
}

void LoginPopup::setColumn(const std::vector<std::shared_ptr<Component>>& controls) {
    auto column = stage::make<stage::Group>();
    auto rows = std::make_shared<stage::VerticalLayout>();
    rows->setGap(measures().labelTopGap * 2);
    rows->setPadding(measures().labelRightGap * 2);
    column->setLayout(std::move(rows));
    for (const auto& control : controls) {
        // This changes the caller's controls: each is stretched to the width of the column.
        control->setPercentWidth(100);
        column->addChild(control);
    }
    setContent(std::move(column));
}

}  // namespace mobile
