/*
 * Answers a request for the host list with an XML document that names trading sessions and
 * terminals, together with the URLs to reach them. The user is looked up from the query, by token
 * or by login name, and decides how many sessions are listed. The address comes from the request,
 * and the helpers rewrite its scheme and port for each protocol. Both ports are read while
 * answering, so a later setter call shows in later documents.
 */
#include "broker/HostsDescriptor.h"

#include "base/NumberText.h"
#include "base/XmlNode.h"
#include "broker/TradingSessions.h"
#include "broker/Users.h"

namespace broker {

namespace {

void addUrl(base::XmlNode& host, std::string_view url, std::string_view params) {
    const auto element = host.add("urls")->add("url");
    element->setAttribute("urlString", url);
    element->setAttribute("params", params);
    element->setAttribute("secure", "false");
}

std::string withSchemeAndPort(std::string_view address, std::string_view scheme, int port) {
    auto host = address.substr(address.find("://"));
    // The text still begins with the colon of "://", so a match at 0 means that the address has no
    // port to cut off.
    if (const auto colon = host.rfind(':'); colon > 0) host = host.substr(0, colon);
    return std::string(scheme).append(host) + ":" + base::toText(port);
}

// Only quil keeps the address as it came, with its scheme and port; the other families go to the
// trading port.
std::string tradingUrl(Family family, std::string_view address, int port) {
    if (family == Family::quil) return "quil:" + std::string(address);
    return family == Family::vorn ? withSchemeAndPort(address, "rtmp", port) + "/vorn"
                                  : withSchemeAndPort(address, "rtmp2", port) + "/vorn2";
}

void addTradingHost(base::XmlNode& document, const TradingSession& session, std::string_view url) {
    const auto host = document.add("host");
    host->setAttribute("id", session.id);
    host->setAttribute("subid", session.subId);
    host->setAttribute("name", session.name);
    host->setAttribute("description", session.description);
    host->setAttribute("type", "trading");
    host->setAttribute("pin", session.pin ? "Y" : "N");
    host->setAttribute("price_terminal", session.priceTerminal);
    host->setAttribute("chart_terminal", session.chartTerminal);
    host->setAttribute("S", session.salt);
    if (session.errorCode != 0) {
        host->setAttribute("err_code", base::toText(session.errorCode));
        host->setAttribute("err_message", session.errorMessage);
    }
    std::string params = "client-connection-factory=127.0.0.1";
    if (!session.params.empty()) params.append(";").append(session.params);
    addUrl(*host, url, params);
}

void addTerminal(base::XmlNode& document, const Terminal& terminal, std::string_view address, int streamPort) {
    const auto host = document.add("host");
    host->setAttribute("name", terminal.name);
    host->setAttribute("type", terminal.type);
    const auto url = terminal.rtmp ? withSchemeAndPort(address, "rtmp", streamPort)
                                   : "quil:http" + std::string(address.substr(address.find("://")));
    addUrl(*host, url + std::string(terminal.path), terminal.params);
}

}  // namespace

void HostsDescriptor::answer(const base::HttpRequest& request, Reply reply) {
    const auto address = addressOf(request);
    const auto login = queryValue(request.url, "LN"), token = queryValue(request.url, "DATA");
    // A token wins over a login name: with both, the name is not looked up.
    const auto user = token.empty() ? mUsers.find(login) : mUsers.findByToken(token);
    const auto document = base::XmlNode::element("hosts");
    document->setAttribute("version", "4");
    if (user && !token.empty()) document->add("opentoken")->addText(Users::openToken(*user));
    // Without a name somebody only tries the connection; a wrong one is offered nothing.
    if (user || (login.empty() && token.empty())) {
        const auto family = familyOf(queryValue(request.url, "PN"));
        for (auto& session : tradingSessions(family)) {
            addTradingHost(*document, session, tradingUrl(family, address, mTradingPort));
            // A connection test and a user without offeredAll get just the first session of the
            // family.
            if (!user || !user->offeredAll) break;
        }
        for (auto& terminal : terminals()) addTerminal(*document, terminal, address, mStreamPort);
    }
    // A wrong name also gets status 200, with a document that contains no hosts.
    reply({200, {{"Content-Type", "text/xml; charset=utf-8"}, {"Cache-Control", "no-store"}}, document->toText()});
}

}  // namespace broker
