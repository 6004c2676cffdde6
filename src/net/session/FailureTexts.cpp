#include "net/session/FailureTexts.h"

#include "base/LocalizedText.h"
#include "net/session/DatabaseException.h"

namespace net {

std::string notSentText() { return base::localizedText("MsgCommandNotSent"); }

std::string notEncodableText() { return base::localizedText("MsgCommandNotEncodable"); }

std::string noAnswerText() {
    constexpr int noAnswerError = 20104;
    return DatabaseException({}, noAnswerError).message();
}

bool isConnectionFailure(std::string_view text) { return text == notSentText() || text == noAnswerText(); }

}  // namespace net
