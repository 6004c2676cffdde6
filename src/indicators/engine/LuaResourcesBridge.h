// Looks up the texts of one indicator or strategy. The common texts are stored under their keys, its own under
// "ID.key"; where both exist, the common one wins.
#pragma once

#include <string>
#include <string_view>
#include <utility>

namespace indicators {

class LuaResourcesBridge {
public:
    static constexpr std::string_view BUNDLE = "LuaResources";

    explicit LuaResourcesBridge(std::string id = "") : mId(std::move(id)) {}

    // What is not a key is returned as it is: that is how texts are given that are the same in every language.
    std::string text(std::string_view key) const;

private:
    std::string mId;
};

}  // namespace indicators
