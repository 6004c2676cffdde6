/*
 * Splits the query of a launch URL into one action and a map of the other parameters.
 */
#include "mobile/shell/InvokeAction.h"

#include "base/FormText.h"

namespace mobile {

std::optional<InvokeAction> InvokeAction::parse(std::string_view url) {
    const auto query = url.find('?');
    if (query == std::string_view::npos) return std::nullopt;
    const auto fields = base::decodeForm(url.substr(query + 1));
    if (!fields) return std::nullopt;
    InvokeAction parsed;
    // A later field overwrites an earlier one of the same name. Without an "action" field the
    // action stays empty.
    for (const auto& [name, value] : *fields) (name == "action" ? parsed.action : parsed.params[name]) = value;
    return parsed;
}

std::optional<std::string> InvokeAction::param(std::string_view name) const {
    const auto found = params.find(name);
    return found == params.end() ? std::nullopt : std::optional(found->second);
}

}  // namespace mobile
