/*
 * Each function constructs one concrete transport with make_shared and returns it as a shared
 * ITransport, so callers share its ownership and do not depend on the concrete class.
 */
#include "prices/factory/TransportFactory.h"

#include "prices/session/RTMPOldPriceServer.h"
#include "prices/simulation/MockFileTransportImpl.h"
#include "prices/simulation/MockTransportImpl.h"

namespace prices {

// The listener and the session arrive as a raw pointer and a reference, so the returned pointer
// alone keeps neither alive.
std::shared_ptr<ITransport> TransportFactory::CreateOldRTMPTransport(ITransportStatusListener* listener,
                                                                     net::ITradingTransportProvider& session) {
    return std::make_shared<RTMPOldPriceServer>(listener, session);
}

// The view is passed on without a copy here, so its characters must last at least through this
// call.
std::shared_ptr<ITransport> TransportFactory::CreateMockTransport(ITransportStatusListener* listener,
                                                                  base::HttpClient& http, std::string_view url) {
    return std::make_shared<MockTransportImpl>(listener, http, url);
}

std::shared_ptr<ITransport> TransportFactory::CreateFileMockTransport(ITransportStatusListener* listener,
                                                                      base::Loop& loop,
                                                                      const base::Resources& resources) {
    return std::make_shared<MockFileTransportImpl>(listener, loop, resources);
}

}  // namespace prices
