// Makes the chart requests of this family.
#pragma once

#include "net/session/IChartRequestFactory.h"

namespace net::quil {

// Holds no state, so calls don't affect each other: each makes a new request, which does nothing
// until it is handed to a sender.
class ChartRequestFactory final : public IChartRequestFactory {
public:
    Request getInstruments() override;
    Request getPeriods() override;
    Request getAmounts() override;
    Request getHistory(std::string_view instrument, std::string_view periodId, std::optional<base::CivilTime> from,
                       std::optional<base::CivilTime> to, int depth) override;
};

}  // namespace net::quil
