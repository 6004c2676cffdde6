// Aligns all periods on the trading day of the server that the trader is logged in to.
#pragma once

namespace model {
class TradingProperties;
}

namespace prices {

// Sets the trading-day offset of `Period` from the end of the trading day on the server's clock: -7 for 17:00, and
// 7 for 07:00 in a zone east of UTC. A server that names no valid end gets -7. The week offset stays as it is.
void setTradingDayOffset(const model::TradingProperties& properties);

}  // namespace prices
