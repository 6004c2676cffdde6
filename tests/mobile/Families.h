// The protocol families as test cases, by the names of their practice connections.
#pragma once

#include <ostream>
#include <string_view>

namespace mobile {

struct Family {
    const char* connection;
    int seed = 0;  // for random tests
    bool onTablet = false;

    bool isQuil() const { return connection == std::string_view("Practice"); }
    friend void PrintTo(const Family& family, std::ostream* out) {
        *out << family.connection << (family.onTablet ? " on a tablet" : "");
    }
};

inline constexpr Family quilFamily{"Practice"}, vornFamily{"Practice vorn"}, vorn2Family{"Practice vorn2"};
inline constexpr Family allFamilies[] = {quilFamily,
                                         vornFamily,
                                         vorn2Family,
                                         {"Practice", 0, true},
                                         {"Practice vorn", 0, true},
                                         {"Practice vorn2", 0, true}};

}  // namespace mobile
