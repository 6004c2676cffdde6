// Sends orders through the running client's session without using its screens, to prepare the state that a test or
// a picture starts from. All are for EUR/USD on the first account.
#pragma once

#include <memory>

#include "model/commands/ITradingCommand.h"
#include "model/enums/MarketSide.h"

namespace net {
class ICommandFactory;
class ITradingSession;
}  // namespace net

namespace driver {

struct DirectOrders {
    using Command = std::shared_ptr<model::ITradingCommand>;

    static net::ITradingSession& session();
    static net::ICommandFactory& commands();

    // Amounts are in trading units of the instrument.
    static Command marketBuy(int units = 1);
    static Command entryOrder(model::MarketSide side, int units, double distanceFromMarket);
};

}  // namespace driver
