#include "mobile/trading/orders/OrderConfirmationView.h"

#include "config/ViewResourceId.h"
#include "mobile/screens/ScreenText.h"
#include "ui/controls/FXLabel.h"

namespace mobile {

// Its controller writes all but the title.
OrderConfirmationView::OrderConfirmationView() {
    addStyleType("OrderConfirmationView");
    setTitle(screenText(config::ViewResourceId::TitleOrderConfirmation));
    auto text = control<ui::FXLabel>("textLabel");
    text->setMaxDisplayedLines(0);
    text->setStyleName("alertText");
    setColumn({text});
    setButtons({{"buttonLeft", ""}, {"buttonRight", ""}});
}

}  // namespace mobile
