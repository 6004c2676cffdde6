// One host of a connection, as the hosts descriptor names it.
#pragma once

#include <string>

namespace net {

class ConnectionParams {
public:
    ConnectionParams() = default;
    // A secure host never talks plain HTTP: its address is lifted to https.
    ConnectionParams(std::string url, std::string transportParams, std::string connectionName,
                     std::string platformId, std::string appCode, std::string appVersion, bool secure = false);

    const std::string& url() const { return mUrl; }
    bool isEncrypted() const;  // by TLS
    ConnectionParams encrypted() const;
    const std::string& transportParams() const { return mTransportParams; }  // for the family, unchanged
    const std::string& connectionName() const { return mConnectionName; }
    const std::string& platformId() const { return mPlatformId; }  // "quil", "rtmp" or "rtmp2"
    const std::string& appCode() const { return mAppCode; }
    const std::string& appVersion() const { return mAppVersion; }

private:
    std::string mUrl, mTransportParams, mConnectionName, mPlatformId, mAppCode, mAppVersion;
};

}  // namespace net
