// Makes the chart requests of the vorn family. They all call one server method; the element name tells them apart.
#pragma once

#include <optional>
#include <string_view>

#include "net/session/IChartRequestFactory.h"

namespace net::vorn {

class VORNChartRequestFactory final : public IChartRequestFactory {
public:
    static constexpr std::string_view METHOD = "GetPriceHistory";

    Request getInstruments() override;
    Request getPeriods() override;
    Request getAmounts() override;
    Request getHistory(std::string_view instrument, std::string_view periodId, std::optional<base::CivilTime> from,
                       std::optional<base::CivilTime> to, int depth) override;
};

}  // namespace net::vorn
