#include "mobile/shell/InvokeAction.h"

#include <algorithm>

#include "base/StringUtils.h"
#include "base/UrlText.h"

namespace mobile {
namespace {

std::string decodeFormText(std::string text) {
    std::ranges::replace(text, '+', ' ');
    return base::percentDecode(text);
}

}  // namespace

std::optional<InvokeAction> InvokeAction::parse(std::string_view url) {
    const auto query = url.find('?');
    if (query == std::string_view::npos) return std::nullopt;
    InvokeAction parsed;
    for (const auto& pair : base::StringUtils::split(url.substr(query + 1), '&')) {
        if (pair.empty()) continue;
        const auto equals = pair.find('=');
        if (equals == std::string::npos) return std::nullopt;
        const auto name = decodeFormText(std::string(pair.substr(0, equals)));
        (name == "action" ? parsed.action : parsed.params[name]) =
            decodeFormText(std::string(pair.substr(equals + 1)));
    }
    return parsed;
}

std::optional<std::string> InvokeAction::param(std::string_view name) const {
    const auto found = params.find(name);
    return found == params.end() ? std::nullopt : std::optional(found->second);
}

}  // namespace mobile
