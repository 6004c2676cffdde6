/*
 * Holds a host's address and, for a secure host, changes a plain scheme to its TLS form on
 * construction.
 */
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
    if (!secure) return;
    constexpr std::pair<std::string_view, std::string_view> secureSchemes[] = {
        {"http://", "https://"}, {"rtmp://", "rtmps://"}, {"rtmp2://", "rtmps://"}};
    for (const auto& [plain, encrypted] : secureSchemes) {
        if (base::toLower(mUrl).starts_with(plain)) mUrl.replace(0, plain.size(), encrypted);
    }
}

bool ConnectionParams::isEncrypted() const {
    const auto url = base::toLower(mUrl);
    return url.starts_with("https:") || url.starts_with("rtmps:");
}

ConnectionParams ConnectionParams::encrypted() const {
    // Runs the constructor again with `secure` set, so an address that is already encrypted comes
    // out unchanged.
    return {mUrl, mTransportParams, mConnectionName, mPlatformId, mAppCode, mAppVersion, true};
}

}  // namespace net
