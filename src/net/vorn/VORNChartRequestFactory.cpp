#include "net/vorn/VORNChartRequestFactory.h"

#include <memory>

#include "base/Convertor.h"
#include "net/vorn/XmlTradingRequest.h"

namespace net::vorn {

namespace {

IChartRequestFactory::Request chartRequest(std::string_view element) {
    return std::make_shared<XmlTradingRequest>(base::XmlNode::element(element), VORNChartRequestFactory::METHOD);
}

}  // namespace

IChartRequestFactory::Request VORNChartRequestFactory::getInstruments() {
    return chartRequest("GetHistoryInstruments");
}

IChartRequestFactory::Request VORNChartRequestFactory::getPeriods() { return chartRequest("GetHistoryPeriods"); }

IChartRequestFactory::Request VORNChartRequestFactory::getAmounts() { return chartRequest("GetHistoryAmounts"); }

IChartRequestFactory::Request VORNChartRequestFactory::getHistory(std::string_view instrument,
                                                                  std::string_view periodId,
                                                                  std::optional<base::CivilTime> from,
                                                                  std::optional<base::CivilTime> to, int) {
    constexpr std::string_view datePattern = "YYYYMMDD-JJ:NN:SS";
    auto request = chartRequest("GetPriceHistory");
    request->setParameter("Instrument", instrument);
    request->setParameter("Period", periodId);
    if (from) request->setParameter("DateFrom", base::Convertor::toDateTimeString(from, datePattern));
    if (to) request->setParameter("DateTo", base::Convertor::toDateTimeString(to, datePattern));
    return request;
}

}  // namespace net::vorn
