/*
 * Sets up the phone page of a symbol's positions; the layout depends on whether hedging is
 * enabled, which is read once, when the page is made.
 */
#include "mobile/details/summary/SummaryDetailsPhoneView.h"

#include <string>

#include "mobile/shell/TradingApplication.h"
#include "mobile/tables/TradingListItemRenderer.h"
#include "mobile/tables/summary/SummaryDetails.h"

namespace mobile {

SummaryDetailsPhoneView::SummaryDetailsPhoneView()
    : PhoneRowDetailsView(std::string(summaryLayoutStyle(TradingApplication::instance().isHedgingEnabled())),
                          {SummaryDetails::Symbol}, stage::make<TradingListItemRenderer>()) {}

}  // namespace mobile
