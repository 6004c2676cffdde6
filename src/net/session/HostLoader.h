// Loads the hosts descriptor of a connection: the small document in which the broker names its trading sessions,
// their servers, and the hosts for prices and charts.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Result.h"
#include "base/Subscription.h"
#include "net/session/ConnectionParams.h"
#include "net/session/Network.h"
#include "net/session/TradingSessionDesc.h"

namespace base {
class XmlNode;
struct HttpResponse;
}  // namespace base

namespace net {

// How the request for the descriptor names the user.
enum class AuthenticationType { Plain, SAML, OpenToken };
constexpr std::string_view code(AuthenticationType type) {
    constexpr std::string_view codes[] = {"PLAIN", "SAML", "OT"};
    return codes[static_cast<int>(type)];
}

class HostLoader {
public:
    struct Token {
        std::string openToken;
        std::string openTokenType;  // perhaps empty
    };
    struct Query {
        std::string userName;
        std::string connectionName;
        AuthenticationType authentication = AuthenticationType::Plain;
        std::optional<Token> token;
    };
    struct Session {
        TradingSessionDesc desc;
        std::optional<ConnectionParams> connection;  // none where the host has no usable address
    };

    HostLoader(const Network& network, std::string_view hostsUrl, std::string appCode, std::string appVersion);

    // `loaded` is called once, never inside this call. A failure keeps the previous document.
    void load(const Query& query, std::function<void()> loaded);
    void abandon() { mRequest.end(); }  // `loaded` will not be called
    // Asks once more for what the first `load` asked for, with a loader of its own.
    std::unique_ptr<HostLoader> loadAgain(std::function<void()> loaded) const;

    const std::string& hostsUrl() const { return mPage; }  // without the query
    bool isFailed() const { return mFailed; }
    const std::string& errorText() const { return mError.text; }
    bool isDistrusted() const;  // because of its certificate

    const std::string& openToken() const { return mOpenToken; }  // for this one login; empty where there is none
    // The sessions and hosts in document order. An error that the document reports becomes an unusable entry.
    // Nullopt for a document in the old format, which only names hosts.
    std::optional<std::vector<Session>> readSessions() const;
    // Names are compared without regard to case. A session and its price server may have the same name, so price
    // and chart hosts must have that type, and no session gets one of them. Of several hosts, the session's own is
    // preferred.
    std::optional<ConnectionParams> readConnectionParams(std::string_view hostName,
                                                         HostType type = HostType::Trading,
                                                         const TradingSessionDesc* session = nullptr) const;

private:
    std::string query(const Query& query) const;
    void receive(base::Result<base::HttpResponse> answer);
    Session readHost(const base::XmlNode& host) const;
    std::optional<ConnectionParams> readConnection(const base::XmlNode& host) const;

    const Network mNetwork;
    std::string mPage;
    const std::string mAppCode, mAppVersion;
    std::optional<Query> mFirstQuery;
    base::Subscription mRequest;
    std::shared_ptr<base::XmlNode> mDocument;
    std::string mOpenToken;
    base::Error mError;
    bool mFailed = false;
};

}  // namespace net
