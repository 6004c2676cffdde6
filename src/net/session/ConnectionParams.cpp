#include "net/session/ConnectionParams.h"

#include <utility>

#include "base/AsciiCase.h"

namespace net {

ConnectionParams::ConnectionParams(std::string url, std::string transportParams, std::string connectionName,
                                   std::string platformId, std::string appCode, std::string appVersion, bool secure)
    : mUrl(std::move(url)),
      mTransportParams(std::move(transportParams)),
      mConnectionName(std::move(connectionName)),
      mPlatformId(std::move(platformId)),
      mAppCode(std::move(appCode)),
      mAppVersion(std::move(appVersion)) {
    if (secure && base::toLower(mUrl.substr(0, 7)) == "http://") mUrl.replace(0, 4, "https");
}

}  // namespace net
