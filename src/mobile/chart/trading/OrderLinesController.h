// The lines of an entry order: its rate, its stop and limit, the other orders of its group, and for an ELS order
// the average rates of the symbol's positions.
#pragma once

#include "mobile/chart/trading/RowTradingLinesController.h"

namespace mobile {

class OrderLinesController final : public RowTradingLinesController {
public:
    using RowTradingLinesController::RowTradingLinesController;

    void initialize() override;

private:
    Lines wantedLines() const override;
    QuickDialog createQuickDialog(bool isStop) const override;

    bool isGroupMember(const model::Row& order) const;
    double attachedRate(std::string_view rateField, std::string_view pegTypeField) const;
};

}  // namespace mobile
