#include "mobile/trading/dealer/WaitDealerAnswerDialog.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "ui/contracts/ControlId.h"
#include "ui/controls/FXButton.h"

namespace mobile {

using config::ViewResourceId;

WaitDealerAnswerDialog::WaitDealerAnswerDialog() {
    addStyleType("WaitDealerAnswerDialog");
    setTitle(base::localizedText(ViewResourceId::TitleWaiting));
    // Not at the bottom: there the trader usually finds the buttons of "Order sent", and taps them unread.
    auto takeBack = makeMember<ui::FXButton>(ui::ControlId::OKButton);
    takeBack->setLabel(base::localizedText("BtnTakeOrderBack"));
    takeBack->setStyleName("popupButton");
    setColumn(
        {takeBack, message(ViewResourceId::LbWaitingDealer), message(ViewResourceId::LbWaitingDealerWarning)});
}

}  // namespace mobile
