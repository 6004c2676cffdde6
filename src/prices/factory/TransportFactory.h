// Creates chart transports. The listener may be null, and may be notified before the function returns.
#pragma once

#include <memory>
#include <string_view>

#include "prices/transport/ITransport.h"

namespace base {
class HttpClient;
class Loop;
class Resources;
}  // namespace base

namespace net {
class ITradingTransportProvider;
}

namespace prices {

struct TransportFactory {
    // The session must stay alive until it has logged out or the transport is finalized.
    static std::shared_ptr<ITransport> CreateOldRTMPTransport(ITransportStatusListener* listener,
                                                              net::ITradingTransportProvider& session);

    // Developer aids. Their prices are invented, so no flow of the application may use them.
    static std::shared_ptr<ITransport> CreateMockTransport(ITransportStatusListener* listener,
                                                           base::HttpClient& http, std::string_view url = {});
    static std::shared_ptr<ITransport> CreateFileMockTransport(ITransportStatusListener* listener, base::Loop& loop,
                                                               const base::Resources& resources);
};

}  // namespace prices
