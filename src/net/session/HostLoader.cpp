#include "net/session/HostLoader.h"

#include <algorithm>
#include <array>

#include "base/AsciiCase.h"
#include "base/Loop.h"
#include "base/NumberText.h"
#include "base/UrlText.h"
#include "base/XmlNode.h"
#include "base/ports/HttpClient.h"
#include "net/session/DatabaseException.h"

namespace net {

namespace {

constexpr int errorOfWholeDocument = 4;  // as the connector's events name it
constexpr int errorWrongUser = 20101;

// None for a text that begins with no number, which is neither an old nor a new format.
std::optional<int> versionOf(const base::XmlNode& root) {
    const auto& text = root.attribute("version");
    const auto start = text.find_first_not_of(" +-");
    if (start == std::string::npos || text[start] < '0' || text[start] > '9') return std::nullopt;
    return base::leadingInt(text);
}

HostType typeOf(std::string_view text) {
    constexpr std::array<std::pair<std::string_view, HostType>, 4> types{{{"global", HostType::Global},
                                                                          {"trading", HostType::Trading},
                                                                          {"price", HostType::Price},
                                                                          {"chart", HostType::Chart}}};
    const auto found = std::ranges::find(types, base::toLower(text), &std::pair<std::string_view, HostType>::first);
    return found == types.end() ? HostType::Undefined : found->second;
}

std::vector<HostLoader::Session> onlyError(int code, std::string message) {
    HostLoader::Session entry{{}, ConnectionParams()};
    entry.desc.errorCode = code;
    entry.desc.errorMessage = std::move(message);
    return {std::move(entry)};
}

}  // namespace

HostLoader::HostLoader(const Network& network, std::string_view hostsUrl, std::string appCode,
                       std::string appVersion)
    : mNetwork(network), mPage(hostsUrl), mAppCode(std::move(appCode)), mAppVersion(std::move(appVersion)) {
    if (mPage.ends_with("Hosts.jsp") || mPage.ends_with("Hosts.xml")) return;
    if (!mPage.ends_with('/')) mPage += '/';
    mPage += "Hosts.jsp";
}

std::string HostLoader::query(const Query& query) const {
    std::string text = "?rnd=" + base::toText(static_cast<int>(mNetwork.loop.random() * 1'000'000));
    const auto add = [&text](std::string_view key, std::string_view value) {
        text.append(key).append(base::percentEncode(value));
    };
    if (!query.userName.empty()) add("&LN=", query.userName);
    if (!query.connectionName.empty() && query.authentication != AuthenticationType::OpenToken) {
        add("&PN=", query.connectionName);
    }
    text += "&MV=5";
    if (query.token) {
        add("&AT=", code(query.authentication));
        add("&DATA=", query.token->openToken);
        if (!query.token->openTokenType.empty()) add("&OTT=", query.token->openTokenType);
    }
    return text;
}

void HostLoader::load(const Query& query, std::function<void()> loaded) {
    if (!mFirstQuery) mFirstQuery = query;
    base::HttpRequest request;
    request.url = mPage + this->query(query);
    request.maximumBody = 4u << 20;
    request.timeout = std::chrono::seconds(20);  // the trader is waiting for it
    mRequest = mNetwork.http.send(std::move(request), [this, loaded = std::move(loaded)](auto answer) {
        receive(std::move(answer));
        const auto call = loaded;  // the callback may destroy this loader
        call();
    });
}

std::unique_ptr<HostLoader> HostLoader::loadAgain(std::function<void()> loaded) const {
    auto loader = std::make_unique<HostLoader>(mNetwork, mPage, mAppCode, mAppVersion);
    loader->load(mFirstQuery.value_or(Query()), std::move(loaded));
    return loader;
}

void HostLoader::receive(base::Result<base::HttpResponse> answer) {
    mFailed = true;
    mError = {};
    if (!answer) {
        mError = answer.error();
        return;
    }
    if (answer->status < 200 || answer->status > 299) {
        mError.text = "HTTP status " + base::toText(answer->status);
        return;
    }
    // One name or message in another encoding must not prevent all logins.
    auto document = base::XmlNode::parseLeniently(answer->body);
    if (!document) return;
    // A network that wants a login of its own answers with a web page in the broker's place, or only with a script.
    const auto root = base::toLower((*document)->name());
    if (root == "html" || root == "script") return;
    mFailed = false;
    mDocument = *document;
    mOpenToken.clear();
    for (const auto& token : mDocument->elements("opentoken")) mOpenToken = token->text();
}

bool HostLoader::isDistrusted() const { return mError.code == base::httpError::security; }

std::optional<std::vector<HostLoader::Session>> HostLoader::readSessions() const {
    if (!mDocument) return std::nullopt;
    const auto version = versionOf(*mDocument);
    if (version && *version < 2) return std::nullopt;

    const auto& message = mDocument->attribute("err_message");
    if (base::lenientInt(mDocument->attribute("err_code")) > 0 || !message.empty()) {
        return onlyError(errorOfWholeDocument, message);
    }
    std::vector<Session> sessions;
    for (const auto& host : mDocument->elements("host")) {
        const bool nameless = host->attribute("id").empty() || host->attribute("subid").empty();
        if (version && *version < 4 && nameless) continue;
        sessions.push_back(readHost(*host));
    }
    if (!sessions.empty()) return sessions;
    return onlyError(errorWrongUser, DatabaseException("Wrong username or password", errorWrongUser).message());
}

HostLoader::Session HostLoader::readHost(const base::XmlNode& host) const {
    Session session;
    auto& desc = session.desc;
    desc.id = host.attribute("id");
    desc.subId = host.attribute("subid");
    desc.name = host.attribute("name");
    desc.description = host.attribute("description");
    desc.params["PinCode"] = host.attribute("pin");
    desc.priceTerminal = host.attribute("price_terminal");
    desc.chartTerminal = host.attribute("chart_terminal");
    desc.salt = host.attribute("S");
    desc.type = typeOf(host.attribute("type"));
    desc.errorCode = base::lenientInt(host.attribute("err_code"));
    desc.errorMessage = host.attribute("err_message");
    session.connection = readConnection(host);
    return session;
}

std::optional<ConnectionParams> HostLoader::readConnectionParams(std::string_view hostName, HostType type,
                                                                 const TradingSessionDesc* session) const {
    if (!mDocument) return std::nullopt;
    auto hosts = mDocument->elements("host");
    std::erase_if(hosts, [type, wanted = base::toLower(hostName)](const auto& host) {
        const auto hostType = typeOf(host->attribute("type"));
        const bool isTerminal = hostType == HostType::Price || hostType == HostType::Chart;
        const bool isOfType = type == HostType::Trading ? !isTerminal : hostType == type;
        return !isOfType || base::toLower(host->attribute("name")) != wanted;
    });
    const auto own = std::ranges::find_if(hosts, [session](const auto& host) {
        return session && host->attribute("id") == session->id && host->attribute("subid") == session->subId;
    });
    if (own != hosts.end()) return readConnection(**own);
    return hosts.empty() ? std::nullopt : readConnection(*hosts.front());
}

std::optional<ConnectionParams> HostLoader::readConnection(const base::XmlNode& host) const {
    const auto urls = host.child("urls");
    const auto url = urls ? urls->child("url") : nullptr;
    const std::string address = url ? url->attribute("urlString") : std::string();
    const auto scheme = address.find("://");
    if (scheme == std::string::npos) return std::nullopt;  // nobody could connect to it

    const auto colon = address.find(':');  // "quil:https://..." names the protocol before the address
    return ConnectionParams(colon < scheme ? address.substr(colon + 1) : address, url->attribute("params"),
                            host.attribute("name"), address.substr(0, colon), mAppCode, mAppVersion,
                            url->attribute("secure") == "true");
}

}  // namespace net
