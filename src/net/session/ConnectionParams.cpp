#include "net/session/ConnectionParams.h"

#include <utility>

namespace net {

ConnectionParams::ConnectionParams(std::string url, std::string transportParams, std::string connectionName,
                                   std::string platformId, std::string appCode, std::string appVersion, bool secure)
    : mUrl(std::move(url)),
      mTransportParams(std::move(transportParams)),
      mConnectionName(std::move(connectionName)),
      mPlatformId(std::move(platformId)),
      mAppCode(std::move(appCode)),
      mAppVersion(std::move(appVersion)) {
    if (secure && mUrl.starts_with("http://")) mUrl.insert(4, "s");
}

}  // namespace net
