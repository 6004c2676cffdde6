/*
 * Finds the service by falling from the connection's own values to the runtime configuration. A
 * link from the server is then laid over the result, and borrows the stored database if it names
 * none.
 */
#include "mobile/deposits/ws/DepositConnectionConfig.h"

#include "base/Item.h"

namespace mobile {
namespace {

DepositConnectionConfig serviceAt(std::string_view endPoint, std::string_view database) {
    return {std::string(endPoint), std::string(endPoint) + "?wsdl", std::string(database)};
}

std::optional<DepositConnectionConfig> storedService(const DepositConnectionConfig::Sources& sources) {
    if (const auto* connection = sources.connection) {
        const auto own = serviceAt(connection->get("kwdEndPoint").toText(), connection->get("kwdDB").toText());
        // A pair with one half empty is ignored as a whole, not completed from the configuration.
        if (!own.endPoint.empty() && !own.database.empty()) return own;
    }
    if (!sources.configured) return std::nullopt;
    const auto value = [&](const std::string& key) {
        // Decided key by key: an entry with only "endPoint.alt" still takes its plain "wsdl" and
        // "database".
        const bool alternate = sources.alternateHosts && sources.configured->has(key + ".alt");
        return sources.configured->get(alternate ? key + ".alt" : key).toText();
    };
    const DepositConnectionConfig configured{value("endPoint"), value("wsdl"), value("database")};
    return configured == DepositConnectionConfig() ? std::nullopt : std::optional(configured);
}

}  // namespace

std::optional<DepositConnectionConfig> DepositConnectionConfig::choose(const Sources& sources) {
    const auto stored = storedService(sources);
    const auto link = sources.link;
    if (!stored || link.empty()) return stored;
    const auto colon = link.find(':');
    if (colon == link.npos || link.substr(colon).starts_with("://")) return serviceAt(link, stored->database);
    return serviceAt(link.substr(colon + 1), link.substr(0, colon));
}

}  // namespace mobile
