// The text bundles of the data model.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace model {

class Bundles {
public:
    static constexpr std::string_view History = "fxrvTextResources";

    // None where no locale has the text.
    static std::optional<std::string> getString(std::string_view bundle, std::string_view id);
    static std::optional<std::string> getHistoryString(std::string_view id) { return getString(History, id); }
};

}  // namespace model
