// The tablet's pane about all positions of one symbol.
#pragma once

#include "mobile/details/TabletRowDetailsView.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/tables/TradingListItemRenderer.h"
#include "mobile/tables/summary/SummaryDetails.h"

namespace mobile {

class SummaryDetailsView final : public TabletRowDetailsView {
public:
    SummaryDetailsView()
        : TabletRowDetailsView(std::string(summaryLayoutStyle(TradingApplication::instance().isHedgingEnabled())),
                               {SummaryDetails::Symbol}, stage::make<TradingListItemRenderer>()) {}
};

}  // namespace mobile
