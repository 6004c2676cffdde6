// Reads texts of name=value pairs between semicolons.
#pragma once

#include <map>
#include <string>
#include <string_view>

namespace net {

using Params = std::map<std::string, std::string, std::less<>>;

class ParamUtils {
public:
    // "a=1;b=2" gives a and b. Pieces without "=" or with several are ignored; for a repeated name the last value
    // is used.
    static Params parseParams(std::string_view text);
};

}  // namespace net
