// How commands fail without an answer from the server.
#pragma once

#include "model/commands/TradingError.h"

namespace net {

model::TradingError notSent();       // there was no connection
model::TradingError notEncodable();  // the protocol cannot carry one of its values: it was not sent either
model::TradingError withdrawn();     // the trader stopped it in time: it was not sent either
model::TradingError noAnswer();      // it was sent, and its outcome is unknown

}  // namespace net
