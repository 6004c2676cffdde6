/*
 * Builds the client configuration by joining JSON fragments around the address that the request
 * came in on. The other services supply their paths or, for the news, a whole JSON value, so the
 * links follow them when they move. Only the greeting depends on the query.
 */
#include "broker/RuntimeConfigService.h"

#include "broker/DemoSignUp.h"
#include "broker/NewsService.h"
#include "broker/PushService.h"
#include "broker/UserGuide.h"

namespace broker {

namespace {

// Just the exact "de_DE" gets German; another locale or none gets English.
std::string_view greeting(std::string_view locale) {
    if (locale == "de_DE") return "Übungskonto: Hier geht es um kein echtes Geld.";
    return "Practice account: no real money is at stake here.";
}

// All four entries lead to the same guide.
std::string userGuides(const std::string& address) {
    const auto url = '"' + address + std::string(UserGuide::path) + '"';
    const auto both = R"({"urlLLC": )" + url + R"(, "urlLTD": )" + url + "}";
    return R"({"phone": )" + both + R"(, "tablet": )" + both + "}";
}

}  // namespace

void RuntimeConfigService::answer(const base::HttpRequest& request, Reply reply) {
    std::string body =
        R"({"connectionTestUrl": ")" + addressOf(request) + R"(/", "connections": {"demo": ")" +
        addressOf(request) + std::string(DemoSignUp::path) + R"(", "versionCheck": {"defaultUrl": ")" +
        addressOf(request) + R"(/versions.xml"}}, "news": )" + NewsService::configuration(addressOf(request)) +
        R"(, "userGuide": )" + userGuides(addressOf(request)) + R"(, "pushServiceUrl": ")" + addressOf(request) +
        std::string(PushService::path) + R"(", "text": [{"label": "LbLoginDisclaimer", "text": ")";
    // The greeting is put between quotes as it is, so it must not contain a quote or a backslash.
    body.append(greeting(queryValue(request.url, "locale"))).append("\"}]}\n");
    reply({200,
           {{"Content-Type", "application/json; charset=utf-8"}, {"Cache-Control", "no-store"}},
           std::move(body)});
}

}  // namespace broker
