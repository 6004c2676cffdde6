// The XML Schema document that declares the messages of the vorn2 protocol.
#pragma once

#include <string_view>

namespace net::vorn2 {

std::string_view embeddedSchema();

}  // namespace net::vorn2
