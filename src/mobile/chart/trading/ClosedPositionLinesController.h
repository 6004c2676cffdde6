// The one segment of a closed position.
#pragma once

#include "mobile/chart/trading/RowTradingLinesController.h"

namespace mobile {

class ClosedPositionLinesController final : public RowTradingLinesController {
public:
    using RowTradingLinesController::RowTradingLinesController;

private:
    Lines wantedLines() const override { return {closedPositionLine(mRow->getString("tradeId"), *mRow)}; }
};

}  // namespace mobile
