// The texts of commands that fail without an answer from the server. Each says whether the server may have received
// the command.
#pragma once

#include <string>
#include <string_view>

namespace net {

std::string notSentText();       // there was no connection: nothing has come of the command, and nothing will
std::string notEncodableText();  // the same, because the protocol cannot carry one of its values
std::string noAnswerText();      // it was sent, and its outcome is unknown

// Whether a command failed because the connection did, so that no server has refused it.
bool isConnectionFailure(std::string_view text);

}  // namespace net
