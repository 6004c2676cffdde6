#include "mobile/trading/dealer/WaitDealerAnswerDialog.h"

#include "config/ViewResourceId.h"
#include "mobile/screens/ScreenText.h"
#include "ui/dialogs/ControlId.h"

namespace mobile::phone {

using config::ViewResourceId;

WaitDealerAnswerDialog::WaitDealerAnswerDialog() {
    addStyleType("WaitDealerAnswerDialog");
    setTitle(screenText(ViewResourceId::TitleWaiting));
    setColumn({message(ViewResourceId::LbWaitingDealer), message(ViewResourceId::LbWaitingDealerWarning)});
    setButtons({{ui::ControlId::OKButton, "BtnTakeOrderBack"}});
}

}  // namespace mobile::phone
