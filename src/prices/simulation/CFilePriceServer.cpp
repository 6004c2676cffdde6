#include "prices/simulation/CFilePriceServer.h"

#include <algorithm>
#include <chrono>
#include <span>
#include <utility>

#include "base/StringUtils.h"
#include "base/TimeZoneManager.h"
#include "prices/PriceText.h"
#include "prices/simulation/PriceLine.h"

namespace prices {
namespace {

std::vector<PriceRecord> parseHistory(std::string_view text) {
    std::vector<PriceRecord> bars;
    const auto lines = base::StringUtils::split(text, '\n');
    for (const auto line : std::span(lines).subspan(1))
        if (const auto bar = readPriceLine(line)) bars.push_back(*bar);
    return bars;
}

void answerFromFile(ITransportListener& listener, const HistoryRequest& request, std::vector<PriceRecord> bars) {
    if (bars.empty() || request.instrument->getName() != "AUD/USD" || request.period.getID() != "m1")
        return listener.onError(priceText(PriceResourceId::PriceNotAvailable));

    std::erase_if(bars, [&](const PriceRecord& bar) { return bar.date < request.from || bar.date > request.to; });
    for (const auto& bar : std::span(bars).last(std::min(bars.size(), CFilePriceServer::maxHistorySize)))
        listener.onPrice(bar);
    listener.onFinish();
}

}  // namespace

CFilePriceServer::CFilePriceServer(base::Loop& loop, const base::Resources& resources)
    : mLoop(loop),
      mBars(std::make_shared<const Bars>(parseHistory(resources.read(samplePath).value_or("")))),
      mTimer(loop, std::chrono::seconds(1), [this] { answerQueue(); }) {
    mTimer.start();
}

void CFilePriceServer::sentRequest(std::shared_ptr<ITransportListener> listener, HistoryRequest request) {
    if (!request.to) request.to = getNow();
    mQueue.push_back({std::move(listener), std::move(request)});
}

// The sample's present is always 18 February.
base::CivilTime CFilePriceServer::getNow() const {
    const auto now = base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(mLoop.wallClock());
    return base::CivilTime::of(now.fields().year, 2, 18) + (now - now.startOfDay());
}

void CFilePriceServer::answerQueue() {
    const auto bars = mBars;  // a listener may destroy this server
    for (const auto& [listener, request] : std::exchange(mQueue, {})) answerFromFile(*listener, request, *bars);
}

}  // namespace prices
