// Loads about two years of a symbol's daily bars, once. It keeps no history registered after that.
#pragma once

#include <functional>
#include <memory>
#include <string_view>

#include "prices/collection/IHistoryListener.h"

namespace chart {
class ChartComponent;
}
namespace prices {
class CollectionManager;
class IHistoryBar;
}  // namespace prices

namespace mobile {

class HighLowHistoryLoader final : private prices::IHistoryListener {
public:
    static constexpr int REQUIRED_DEPTH = 730;  // the days to ask for, and the bars that are enough
    static constexpr int MIN_PERIODS = 5;       // an answer with no more bars than these is the last one

    using Complete = std::function<void(const prices::IHistoryBar* days)>;  // null after a failure

    HighLowHistoryLoader(std::shared_ptr<prices::CollectionManager> histories, Complete complete);
    ~HighLowHistoryLoader() override;  // cancels the load without a callback

    // The callback follows exactly once; at once if the server has no daily bars of the symbol.
    void load(const chart::ChartComponent& component, std::string_view symbol, prices::PriceType priceType);

private:
    void onStatusChanged(prices::HistoryEvent event, const prices::HistoryRef& history, std::string_view) override;
    void onLoaded();
    void finish(bool loaded);

    const std::shared_ptr<prices::CollectionManager> mHistories;
    const Complete mComplete;
    prices::HistoryRef mHistory;  // while it loads
    int mLoadedBars = 0;
};

}  // namespace mobile
