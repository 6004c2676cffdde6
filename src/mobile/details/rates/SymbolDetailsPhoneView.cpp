/*
 * Sets up the phone page of an instrument by handing PhoneRowDetailsView its layout, symbol text
 * and rate renderer.
 */
#include "mobile/details/rates/SymbolDetailsPhoneView.h"

#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/rates/RateListItemRenderer.h"

namespace mobile {

SymbolDetailsPhoneView::SymbolDetailsPhoneView()
    : PhoneRowDetailsView("instrumentLayout", {RateDetails::Symbol}, stage::make<RateListItemRenderer>()) {}

}  // namespace mobile
