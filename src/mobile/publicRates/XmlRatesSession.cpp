#include "mobile/publicRates/XmlRatesSession.h"

#include "base/NumberText.h"
#include "base/TimeZoneManager.h"
#include "mobile/publicRates/XmlRatesReader.h"
#include "model/TradingProperties.h"

namespace mobile {

XmlRatesSession::XmlRatesSession(base::Loop& loop, base::HttpClient& http, std::string url)
    : mLoop(loop), mHttp(http), mUrl(std::move(url)), mDataModel(loop), mTimer(loop, RATE_REFRESH_PERIOD, [this] {
          sendRequest();
      }) {
    mDataModel.properties().setProperty(model::TradingProperties::SERVER_TIME_ZONE,
                                        base::TimeZoneManager::ZONE_EST);
}

void XmlRatesSession::resume() {
    pause();
    mTimer.start();
    mPriceAge.start();
}

void XmlRatesSession::pause() {
    mTimer.stop();
    mRequest.end();
}

// The id changes with every request, so that no proxy answers from its cache.
void XmlRatesSession::sendRequest() {
    constexpr std::size_t longestReply = 1u << 20;
    if (mRequest) return;
    const auto now = mLoop.now();
    mRequest = mHttp.send({.url = mUrl + "?id=" + base::toText(now.count()), .maximumBody = longestReply},
                          [this, now](base::Result<base::HttpResponse> answer) {
                              mRequest.end();
                              if (answer && answer->status < 400) onReply(answer->body, now);
                          });
}

void XmlRatesSession::onReply(const std::string& text, std::chrono::milliseconds askedAt) {
    if (!XmlRatesReader::apply(text, mDataModel)) return;
    constexpr std::chrono::seconds latestReply{5};
    if (mLoop.now() - askedAt <= latestReply) mPriceAge.heard(RATE_REFRESH_PERIOD);
    if (!std::exchange(mInitialized, true)) dispatch(base::Event(COMPLETE));
}

}  // namespace mobile
