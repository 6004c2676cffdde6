// What charts need from a session: requests other than trading commands, live quotes, and the connection status.
#pragma once

#include <memory>
#include <string_view>

#include "base/CivilTime.h"
#include "base/Subscription.h"
#include "model/commands/ITradingRequest.h"
#include "net/session/TransportStatus.h"

namespace net {

class IChartRequestFactory;
class IMarketQuoteListener;
class IRequestSender;
class ITradingPlatform;
class ITradingSession;

class ITransportStatusListener {
public:
    virtual ~ITransportStatusListener() = default;
    virtual void onTransportStatusChanged(TransportStatus status) = 0;  // of the trading channel, as reported
};

class ITradingTransportProvider {
public:
    virtual ~ITradingTransportProvider() = default;

    // True if it was accepted; the sender is then called at most once, possibly before this call returns.
    virtual bool sendRequest(std::shared_ptr<model::ITradingRequest> request,
                             std::weak_ptr<IRequestSender> sender) = 0;

    // A listener must outlive its subscription; the provider need not. One that is added twice is called twice.
    [[nodiscard]] virtual base::Subscription addQuoteListener(std::string_view instrument,
                                                              IMarketQuoteListener* listener) = 0;
    [[nodiscard]] virtual base::Subscription addStatusListener(ITransportStatusListener* listener) = 0;

    virtual TransportStatus connectionStatus() const = 0;
    virtual ITradingSession* tradingSession() = 0;
    virtual ITradingPlatform* tradingPlatform() = 0;
    virtual IChartRequestFactory* chartRequestFactory() = 0;  // null in a family without chart requests
    virtual base::CivilTime serverTime() const = 0;           // the server's clock
};

}  // namespace net
