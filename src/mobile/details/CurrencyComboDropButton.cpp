/*
 * Keeps the label in step with the offer: data and label may arrive in either order, so both hooks
 * call `updateMessage`, which waits until it has the two and then joins two formatted fields.
 */
#include "mobile/details/CurrencyComboDropButton.h"

#include "mobile/tables/rates/RateDetails.h"

namespace mobile {

void CurrencyComboDropButton::setData(base::ItemRef offer) {
    ComboBoxDropButton::setData(std::move(offer));
    updateMessage();
}

void CurrencyComboDropButton::partAdded(const stage::SkinPartBase& part) {
    ComboBoxDropButton::partAdded(part);
    if (part == mMessageDisplay) updateMessage();
}

void CurrencyComboDropButton::updateMessage() {
    if (!data() || !mMessageDisplay) return;
    mMessageDisplay->setText(mFormatter.format(data(), {RateDetails::LastUpdate, "lastUpdate"}) +
                             mFormatter.format(data(), {RateDetails::Time, "time"}));
}

}  // namespace mobile
