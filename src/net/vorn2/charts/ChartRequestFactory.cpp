/*
 * Builds chart requests whose command id tells `ChartProcessor` how to handle them; properties and
 * history get a message from the codec, while periods and amounts go without one.
 */
#include "net/vorn2/charts/ChartRequestFactory.h"

#include <chrono>

#include "net/vorn2/charts/ChartRequest.h"

namespace net::vorn2 {

IChartRequestFactory::Request ChartRequestFactory::getInstruments() {
    return std::make_shared<ChartRequest>(ChartRequest::CMD_PROPERTIES,
                                          mCodec->createMessage("HistoryPropertiesReq"));
}

IChartRequestFactory::Request ChartRequestFactory::getPeriods() {
    return std::make_shared<ChartRequest>(ChartRequest::CMD_PERIODS);
}

IChartRequestFactory::Request ChartRequestFactory::getAmounts() {
    return std::make_shared<ChartRequest>(ChartRequest::CMD_AMOUNTS);
}

IChartRequestFactory::Request ChartRequestFactory::getHistory(std::string_view instrument,
                                                              std::string_view periodId,
                                                              std::optional<base::CivilTime> from,
                                                              std::optional<base::CivilTime> to, int) {
    const auto message = mCodec->createMessage("PriceHistoryReq");
    // Without a message from the codec the caller gets a null request, so the result has to be
    // checked.
    if (!message) return nullptr;
    // Seconds since the date base, with fractions: 2 January 1990, 00:00 gives 86400.
    const auto seconds = [](base::CivilTime date) {
        return std::chrono::duration<double>(date - ChartRequest::DATE_BASE).count();
    };
    message->setField("Instrument", instrument);
    message->setField("Period", periodId);
    // An end of the range that is not given is left out of the message instead of being sent as 0.
    if (from) message->setField("DtFrom", seconds(*from));
    if (to) message->setField("DtTo", seconds(*to));
    return std::make_shared<ChartRequest>(ChartRequest::CMD_HISTORY, message);
}

}  // namespace net::vorn2
