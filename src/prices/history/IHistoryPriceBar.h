// A bar history of both sides. The sides have the same length and dates.
#pragma once

#include "prices/history/IHistoryBar.h"

namespace prices {

class IHistoryPriceBar : public IHistoryBar {
public:
    virtual std::shared_ptr<IHistoryBar> askHistory() const = 0;
    virtual std::shared_ptr<IHistoryBar> bidHistory() const = 0;
};

}  // namespace prices
