/*
 * Pairs each kind of request with the writer of its message, or with none where ChartProcessor
 * answers without the server. Instruments and histories have a writer, periods and amounts don't.
 */
#include "net/quil/charts/ChartRequestFactory.h"

#include "net/quil/charts/ChartHistoryRequest.h"
#include "net/quil/charts/ChartRequest.h"
#include "net/quil/charts/InitChartsRequest.h"

namespace net::quil {

IChartRequestFactory::Request ChartRequestFactory::getInstruments() {
    // Its answer also brings the periods, so requests from getPeriods() depend on this one being
    // sent.
    return std::make_shared<ChartRequest>(ChartRequest::Kind::Properties, std::make_unique<InitChartsRequest>());
}

IChartRequestFactory::Request ChartRequestFactory::getPeriods() {
    return std::make_shared<ChartRequest>(ChartRequest::Kind::Periods);
}

IChartRequestFactory::Request ChartRequestFactory::getAmounts() {
    return std::make_shared<ChartRequest>(ChartRequest::Kind::Amounts);
}

IChartRequestFactory::Request ChartRequestFactory::getHistory(std::string_view instrument,
                                                              std::string_view periodId,
                                                              std::optional<base::CivilTime> from,
                                                              std::optional<base::CivilTime> to, int depth) {
    // Filled before the move below, since the request owns it afterwards. An absent date or a
    // depth of 0 leaves its fields out of the message.
    auto output = std::make_unique<ChartHistoryRequest>();
    output->instrument = instrument;
    output->periodId = periodId;
    output->fromDate = from;
    output->toDate = to;
    output->depth = depth;
    return std::make_shared<ChartRequest>(ChartRequest::Kind::History, std::move(output));
}

}  // namespace net::quil
