/*
 * Creates transports of the default kind, from a factory that belongs to the current
 * base::Context.
 */
#include "mobile/feeds/sources/TransportFactory.h"

#include <stdexcept>

#include "base/Context.h"

namespace mobile {

TransportFactory& TransportFactory::getInstance() { return base::Context::current().get<TransportFactory>(); }

std::unique_ptr<HttpTransport> TransportFactory::getTransportInstance(base::HttpClient& http) const {
    // setDefaultTransport takes any name, so an unknown one only shows here.
    if (mDefaultTransport != HTTPTransport) throw std::logic_error("Unknown feed transport: " + mDefaultTransport);
    return std::make_unique<HttpTransport>(http);
}

}  // namespace mobile
