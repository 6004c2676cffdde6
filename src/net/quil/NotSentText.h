// What the trader is told of a request that never left the client: nothing has come of it, and nothing will.
#pragma once

#include <string>

namespace net::quil {

std::string notSentText();

}  // namespace net::quil
