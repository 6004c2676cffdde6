// Makes the chart requests of the vorn2 family.
#pragma once

#include <memory>
#include <optional>
#include <string_view>
#include <utility>

#include "net/session/IChartRequestFactory.h"
#include "net/vorn2/codec/IMessageDecoder.h"

namespace net::vorn2 {

// Periods and amounts are made without the codec. The other two requests create their message
// through it, so it must not be null.
class ChartRequestFactory final : public IChartRequestFactory {
public:
    explicit ChartRequestFactory(std::shared_ptr<const IMessageDecoder> codec) : mCodec(std::move(codec)) {}

    Request getInstruments() override;
    Request getPeriods() override;
    Request getAmounts() override;
    Request getHistory(std::string_view instrument, std::string_view periodId, std::optional<base::CivilTime> from,
                       std::optional<base::CivilTime> to, int depth) override;

private:
    // Shared ownership keeps this codec alive for the factory, even when its other owners have let
    // it go.
    std::shared_ptr<const IMessageDecoder> mCodec;
};

}  // namespace net::vorn2
