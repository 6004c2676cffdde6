/*
 * Builds the popup in which a trader accepts or rejects an offered rate, as one column of texts
 * above two buttons. AcceptOrderDialogController finds the order label and the rate box by their
 * member names.
 */
#include "mobile/trading/dealer/AcceptOrderDialog.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "ui/contracts/ControlId.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/numbers/FXNumberEditBox.h"

namespace mobile {

using config::ViewResourceId;

AcceptOrderDialog::AcceptOrderDialog() {
    addStyleType("AcceptOrderDialog");
    setTitle(base::localizedText(ViewResourceId::TitleAcceptOrder));
    auto order = makeMember<ui::FXLabel>("labelOrder");
    order->setStyleName("offeredOrder");
    auto rate = makeMember<ui::FXNumberEditBox>("editRate");  // nobody types into it
    rate->setShowButtons(false);
    // The box and its children are both closed to the pointer, so a touch on an inner part does
    // not start editing either.
    rate->setPointerEnabled(false);
    rate->setPointerChildren(false);
    rate->setStyle("textInputStyle", "offeredRate");
    auto timeLeft = makeMember<ui::FXLabel>("labelTimeout");
    timeLeft->setStyleName("offerTimeLeft");
    setColumn({order, message("LbDealerOffersRate"), rate, timeLeft});
    setButtons({{ui::ControlId::CancelButton, ViewResourceId::BtnReject},
                {ui::ControlId::OKButton, ViewResourceId::BtnAccept, "popupPrimary"}});
}

}  // namespace mobile
