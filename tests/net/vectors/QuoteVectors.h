// Quotes as the price servers send them, byte by byte, and what they say. Typed from the description of the two
// encodings before any code wrote or read them: whoever does either is held to these.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace vectors {

struct QuoteEntry {
    int type;  // 0 bid, 1 ask, 7 low, 8 high
    double price;
    double amount = 0;
    bool tradable = true;
    const char* counterParty = "";
};

struct QuoteOfUnit {
    int offerId;
    std::vector<QuoteEntry> entries;
    double time = 0;  // ms since 1970 UTC; only in the extended form
    int volume = 0;   // the same
};

struct QuoteUnit {
    const char* name;
    const char* bytes;
    bool extended;
    bool written;  // our own servers write it just so; else only readers must understand it
    std::vector<QuoteOfUnit> quotes;
};

inline std::string fromHex(std::string_view text) {
    std::string bytes;
    int digits = 0, value = 0;
    for (const char c : text) {
        if (c == ' ') continue;
        value = value * 16 + (c <= '9' ? c - '0' : c - 'A' + 10);
        if (++digits % 2 == 0) {
            bytes += static_cast<char>(value);
            value = 0;
        }
    }
    return bytes;
}

inline const std::vector<QuoteUnit> quoteUnits{
    {"one ask", "01 85 01 81 FC 60 B9 83 81 81", false, false, {{5, {{1, 1.2345, 1000}}}}},
    {"bid, ask, low and high, each a run of its own",
     "01 81 04"
     "80 FB 06 5B AA 86 81 81"
     "81 FB 06 5B B6 86 81 81"
     "87 FB 06 57 BC 80 80 81"
     "88 FB 06 63 98 80 80 81",
     false,
     true,
     {{1, {{0, 1.09994, 1e6}, {1, 1.10006, 1e6}, {7, 1.095}, {8, 1.11}}}}},
    {"one run of two, a counter party, an ask that can't be traded",
     "01 02 AC 01"
     "00 FB 06 5B AA 85 83 01 4C D0"
     "81 FB 06 5B B6 85 82 82",
     false,
     false,
     {{300, {{0, 1.09994, 3e5, true, "LP"}, {1, 1.10006, 2e5, false}}}}},
    {"two quotes with counter parties",
     "02"
     "81 01 81 FB 06 5B B6 85 85 01 4C D0"
     "82 01 80 FD 09 10 F4 86 82 81",
     false,
     true,
     {{1, {{1, 1.10006, 5e5, true, "LP"}}}, {2, {{0, 149.62, 2e6}}}}},
    {"two blocks, the first of them empty",
     "80 01 82 01 80 FD 09 10 F4 80 80 81",
     false,
     false,
     {{2, {{0, 149.62}}}}},
    {"the extended form: time and volume",
     "00 00 00 01 81 0E 5A 36 63 1D FA 91 02"
     "80 FB 06 5B AA 86 81 81"
     "81 FB 06 5B B6 86 81 81",
     true,
     true,
     {{1, {{0, 1.09994, 1e6}, {1, 1.10006, 1e6}}, 1'767'614'400'250., 17}}},
};

}  // namespace vectors
