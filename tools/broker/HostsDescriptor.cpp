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

void addTradingHost(base::XmlNode& document, const TradingSession& session, std::string_view address) {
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
    addUrl(*host, "quil:" + std::string(address), params);
}

void addTerminal(base::XmlNode& document, const Terminal& terminal, std::string_view address, int streamPort) {
    const auto host = document.add("host");
    host->setAttribute("name", terminal.name);
    host->setAttribute("type", terminal.type);
    auto url = std::string(terminal.rtmp ? "rtmp" : "quil:http");
    url += address.substr(address.find("://"));
    if (terminal.rtmp) {
        if (const auto port = url.rfind(':'); port > url.find("://")) url.resize(port);
        url += ":" + base::toText(streamPort);
    }
    addUrl(*host, url.append(terminal.path), terminal.params);
}

}  // namespace

void HostsDescriptor::answer(const base::HttpRequest& request, Reply reply) {
    const auto address = addressOf(request);
    const auto login = queryValue(request.url, "LN"), token = queryValue(request.url, "DATA");
    const auto user = token.empty() ? mUsers.find(login) : mUsers.findByToken(token);
    const auto document = base::XmlNode::element("hosts");
    document->setAttribute("version", "4");
    if (user && !token.empty()) document->add("opentoken")->addText(Users::openToken(*user));
    // Without a name somebody only tries the connection; a wrong one is offered nothing.
    if (user || (login.empty() && token.empty())) {
        for (auto& session : tradingSessions()) {
            addTradingHost(*document, session, address);
            if (!user || !user->offeredAll) break;
        }
        for (auto& terminal : terminals()) addTerminal(*document, terminal, address, mStreamPort);
    }
    reply({200, {{"Content-Type", "text/xml; charset=utf-8"}, {"Cache-Control", "no-store"}}, document->toText()});
}

}  // namespace broker
