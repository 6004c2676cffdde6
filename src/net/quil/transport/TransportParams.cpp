/*
 * Parses the connection's option text once into a map and answers lookups from it; a name that is
 * not set yields the caller's default, which number() then converts just like a set value.
 */
#include "net/quil/transport/TransportParams.h"

#include "base/NumberText.h"
#include "net/session/ConnectionParams.h"

namespace net::quil {

TransportParams::TransportParams(const ConnectionParams& connection)
    : host(connection.url()), mOptions(ParamUtils::parseParams(connection.transportParams())) {}

std::string TransportParams::getOptional(std::string_view name, std::string_view otherwise) const {
    const auto found = mOptions.find(name);
    return found == mOptions.end() ? std::string(otherwise) : found->second;
}

std::int32_t TransportParams::number(QuilConnectionOption option) const { return base::lenientInt(text(option)); }

}  // namespace net::quil
