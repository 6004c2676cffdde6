/*
 * Lays out a popup with a title, a message and two buttons.
 */
#include "mobile/trading/orders/OrderConfirmationView.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "ui/controls/FXLabel.h"

namespace mobile {

// Its controller writes all but the title.
OrderConfirmationView::OrderConfirmationView() {
    addStyleType("OrderConfirmationView");
    setTitle(base::localizedText(config::ViewResourceId::TitleOrderConfirmation));
    auto text = makeMember<ui::FXLabel>("textLabel");
    text->setMaxDisplayedLines(0);
    text->setStyleName("alertText");
    setColumn({text});
    // The labels stay empty until the controller's initialize sets them, and it finds the buttons
    // by exactly these ids.
    setButtons({{"buttonLeft", ""}, {"buttonRight", ""}});
}

}  // namespace mobile
