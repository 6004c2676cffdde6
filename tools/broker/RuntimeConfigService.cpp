#include "broker/RuntimeConfigService.h"

#include <algorithm>

namespace broker {

namespace {

// Where the client found us, so that it looks for our other services here too.
std::string ownAddress(const base::HttpRequest& request) {
    if (request.url.starts_with("http"))
        return request.url.substr(0, request.url.find('/', request.url.find("//") + 2));
    const auto host = std::ranges::find(request.headers, "Host", &std::pair<std::string, std::string>::first);
    return "http://" + (host == request.headers.end() ? "127.0.0.1" : host->second);
}

std::string_view greeting(std::string_view locale) {
    if (locale == "de_DE")
        return "Übungskonto: Hier geht es um kein echtes Geld.";
    return "Practice account: no real money is at stake here.";
}

}  // namespace

void RuntimeConfigService::answer(const base::HttpRequest& request, Reply reply) {
    std::string body = R"({"connectionTestUrl": ")" + ownAddress(request) +
                       R"(/", "text": [{"label": "LbLoginDisclaimer", "text": ")";
    body.append(greeting(queryValue(request.url, "locale"))).append("\"}]}\n");
    reply({200,
           {{"Content-Type", "application/json; charset=utf-8"}, {"Cache-Control", "no-store"}},
           std::move(body)});
}

}  // namespace broker
