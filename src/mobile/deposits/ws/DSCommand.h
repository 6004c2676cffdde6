// One command to the back office.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace mobile {

struct DSCommandParam {
    std::string name, value;
};

struct DSCommand {
    static constexpr std::string_view TYPE_QUERY = "QUERY", TYPE_FUNCTION = "FUNC";

    void addParam(std::string_view paramName, std::string_view value) {
        params.push_back({std::string(paramName), std::string(value)});
    }

    std::string name, type;
    std::vector<DSCommandParam> params;  // sent in this order
};

}  // namespace mobile
