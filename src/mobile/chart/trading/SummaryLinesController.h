// The lines of a symbol's summary: the average buy and sell rates, the net stop and the net limit.
#pragma once

#include "mobile/chart/trading/RowTradingLinesController.h"

namespace mobile {

class SummaryLinesController final : public RowTradingLinesController {
public:
    using RowTradingLinesController::RowTradingLinesController;

    std::vector<double> importantLevels() const override {
        return levelsOf({"avgBuy", "avgSell", "netStop", "netLimit"});
    }

private:
    Lines wantedLines() const override;
    QuickDialog createQuickDialog(bool isStop) const override;
};

}  // namespace mobile
