// Wraps a request that is not a trading command, such as a chart's, so that a session can send it.
#pragma once

#include "net/session/IRequestSender.h"
#include "net/session/TradingCommand.h"

namespace net {

class ExternalCommand final : public TradingCommand {
public:
    ExternalCommand(std::shared_ptr<model::ITradingRequest> request, std::weak_ptr<IRequestSender> sender)
        : TradingCommand(std::move(request), model::CommandType::Private), mSender(std::move(sender)) {}

protected:
    void onStatusChanged() override;  // the sender is notified after all listeners

private:
    const std::weak_ptr<IRequestSender> mSender;
};

}  // namespace net
