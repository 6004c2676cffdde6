// The command around a request that somebody outside the trading screens sends through a session, such as a chart.
#pragma once

#include "net/session/IRequestSender.h"
#include "net/session/TradingCommand.h"

namespace net {

class ExternalCommand final : public TradingCommand {
public:
    ExternalCommand(std::shared_ptr<model::ITradingRequest> request, std::weak_ptr<IRequestSender> sender)
        : TradingCommand(std::move(request), model::CommandType::Private), mSender(std::move(sender)) {}

protected:
    void onStatusChanged() override;  // the sender hears of it after all listeners

private:
    const std::weak_ptr<IRequestSender> mSender;
};

}  // namespace net
