// Polls the public rates feed into a data model of its own, in which only the offers table is filled. It is no
// trading session. A request that fails is repeated at the next tick, without a message.
#pragma once

#include <chrono>
#include <string>

#include "base/EventDispatcher.h"
#include "base/Timer.h"
#include "base/ports/HttpClient.h"
#include "model/FXDataModel.h"
#include "net/session/price/PriceAge.h"

namespace mobile {

class XmlRatesSession final : public base::EventDispatcher {
public:
    static constexpr std::chrono::milliseconds RATE_REFRESH_PERIOD{5000};
    static constexpr base::EventType<base::Event> COMPLETE{"complete"};  // after the first reply

    XmlRatesSession(base::Loop& loop, base::HttpClient& http, std::string url);  // paused

    model::FXDataModel& dataModel() { return mDataModel; }

    void resume();  // the next request is sent one period from now
    void pause();   // also cancels a running request

private:
    void sendRequest();
    void onReply(const std::string& text, std::chrono::milliseconds askedAt);

    base::Loop& mLoop;
    base::HttpClient& mHttp;
    const std::string mUrl;
    model::FXDataModel mDataModel;
    net::PriceAge mPriceAge{mLoop, mDataModel};
    base::Timer mTimer;
    base::Subscription mRequest;  // while one runs
    bool mInitialized = false;
};

}  // namespace mobile
