#include "net/session/ExternalCommand.h"

namespace net {

void ExternalCommand::onStatusChanged() {
    const auto keepAlive = shared_from_this();
    TradingCommand::onStatusChanged();
    const auto sender = mSender.lock();
    if (!sender) return;
    if (const auto failure = error()) {
        sender->onRequestFailed(request(), *failure);
    } else {
        sender->onRequestCompleted(request(), response());
    }
}

}  // namespace net
