// Chooses the command that opens a link.
#pragma once

#include <string_view>

#include "mobile/links/IExternalLinkCommand.h"

namespace base {
class HttpClient;
}
namespace net {
class ITradingSession;
}

namespace mobile {

// Needs a link that is not null. The login command keeps http by reference, so the client must
// outlive the command, while the session is used only during the call.
struct LinkCommandFactory {
    static std::unique_ptr<IExternalLinkCommand> createCommand(std::shared_ptr<const IExternalLink> link,
                                                               net::ITradingSession& session,
                                                               std::string_view connectionName,
                                                               base::HttpClient& http);
};

}  // namespace mobile
