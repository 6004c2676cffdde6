#include "mobile/trading/dealer/WaitDealerAnswerDialog.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "ui/contracts/ControlId.h"

namespace mobile {

using config::ViewResourceId;

WaitDealerAnswerDialog::WaitDealerAnswerDialog() {
    addStyleType("WaitDealerAnswerDialog");
    setTitle(base::localizedText(ViewResourceId::TitleWaiting));
    setColumn({message(ViewResourceId::LbWaitingDealer), message(ViewResourceId::LbWaitingDealerWarning)});
    setButtons({{ui::ControlId::OKButton, "BtnTakeOrderBack"}});
}

}  // namespace mobile
