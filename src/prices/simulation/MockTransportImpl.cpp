#include "prices/simulation/MockTransportImpl.h"

#include <utility>

#include "base/NumberText.h"
#include "prices/simulation/PriceLine.h"

namespace prices {
namespace {

void passOnReply(ITransportListener& listener, const base::Result<base::HttpResponse>& answer) {
    if (!answer) return listener.onError(answer.error().text);
    if (answer->status >= 400) return listener.onError("HTTP status " + base::toText(answer->status));

    std::string_view rest = answer->body;
    for (auto end = rest.find("\r\n"); end != rest.npos; end = rest.find("\r\n")) {
        if (const auto price = readPriceLine(rest.substr(0, end))) listener.onPrice(*price);
        rest.remove_prefix(end + 2);
    }
    listener.onFinish();
}

}  // namespace

MockTransportImpl::MockTransportImpl(ITransportStatusListener* client, base::HttpClient& http, std::string_view url)
    : TransportBase(client), mHttp(http), mURL(url.empty() ? "http://localhost:8080" : url) {
    using enum PeriodUnit;
    // The server's id "w1" names one day.
    mPeriods = ServerSupportedPeriodCollection{{"t", 1, TICK},      {"m1", 1, MINUTE},   {"m5", 5, MINUTE},
                                               {"m15", 15, MINUTE}, {"m30", 30, MINUTE}, {"h1", 1, HOUR},
                                               {"w1", 1, DAY},      {"M1", 1, MONTH}};
    mInstruments.emplace();
    for (const std::string name : {"EUR/USD", "USD/JPY", "EUR/GBP", "GBP/JPY", "EUR/AUD", "GBP/AUD", "AUD/USD"}) {
        const bool yen = name.ends_with("JPY");
        mInstruments->addInstrument(std::make_shared<Instrument>(name, yen ? 3 : 5, yen ? 0.01 : 0.0001));
    }
    notifyReady();
}

void MockTransportImpl::getHistory(std::shared_ptr<ITransportListener> listener, const HistoryRequest& request) {
    const auto download = mDownloads.emplace(mDownloads.end());
    *download = mHttp.send({.url = addressOf(request)}, [this, download, listener](const auto& answer) {
        const auto keepAlive = listener;  // ending the download may destroy this closure
        mDownloads.erase(download);
        passOnReply(*keepAlive, answer);
    });
}

std::string MockTransportImpl::addressOf(const HistoryRequest& request) const {
    auto address = mURL + "/chartsource/charts/service?history=" + request.instrument->getName() +
                   "&p=" + request.period.getID() +
                   "&df=" + base::toText(request.from.value_or(base::CivilTime()).milliseconds());
    if (request.to) address += "&dt=" + base::toText(request.to->milliseconds());
    return address;
}

}  // namespace prices
