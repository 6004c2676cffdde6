// The lines of all orders, positions, closed positions and averages of the shown row's symbol. None can be dragged.
#pragma once

#include "mobile/chart/trading/RowTradingLinesController.h"

namespace mobile {

class AllTradingLinesController final : public RowTradingLinesController {
public:
    using RowTradingLinesController::RowTradingLinesController;

    void initialize() override;

private:
    Lines wantedLines() const override;
    Lines linesOf(const model::Row& row) const;
    TradingLine lineOfOrder(const model::Row& order) const;
    static bool isAlwaysShown(const model::Row& row);
};

}  // namespace mobile
