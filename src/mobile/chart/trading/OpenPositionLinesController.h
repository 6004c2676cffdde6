// The lines of a position: its open rate, its stop and limit, and the ELS orders of its symbol.
#pragma once

#include "mobile/chart/trading/RowTradingLinesController.h"

namespace mobile {

class OpenPositionLinesController final : public RowTradingLinesController {
public:
    using RowTradingLinesController::RowTradingLinesController;

    void initialize() override;
    std::vector<double> importantLevels() const override { return levelsOf({"open", "stop", "limit"}); }

private:
    Lines wantedLines() const override;
    QuickDialog createQuickDialog(bool isStop) const override;
};

}  // namespace mobile
