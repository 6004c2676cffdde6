#include "net/session/Failures.h"

#include "base/LocalizedText.h"
#include "net/session/DatabaseException.h"

namespace net {

using Kind = model::TradingError::Kind;

model::TradingError notSent() { return {0, base::localizedText("MsgCommandNotSent"), Kind::notSent}; }

model::TradingError notEncodable() { return {0, base::localizedText("MsgCommandNotEncodable"), Kind::notSent}; }

model::TradingError withdrawn() { return {0, base::localizedText("MsgCommandWithdrawn"), Kind::notSent}; }

model::TradingError noAnswer() {
    return {0, DatabaseException({}, DatabaseException::NO_ANSWER).message(), Kind::unknown};
}

}  // namespace net
