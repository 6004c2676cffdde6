/*
 * Holds the fixed tables of sessions and terminals that the broker offers, and the lookups into
 * them. A connection name selects a family, and the family selects its table of sessions. The
 * tables are constants that live as long as the program, so the spans and pointers handed out stay
 * valid and need no owner.
 */
#include "broker/TradingSessions.h"

#include <algorithm>
#include <array>

namespace broker {

namespace {

// The values are given by position, so a new field in the middle of TradingSession would shift
// them. Where the fifth and sixth are not empty, they repeat names from theTerminals; rename them
// in both places.
constexpr std::array theSessions{
    TradingSession{"P1", "PRACTICE", "Practice", "Prices stream in", "Stream"},
    TradingSession{"P2", "EXTENDED", "Extended stream", "Quotes carry the server's time", "Extended stream"},
    TradingSession{"P3", "PLAIN", "Plain stream", "Prices start when the client asks", "Plain stream"},
    TradingSession{"P4", "POLLED", "Polled", "Prices come with the tables, as bytes", "", "", "serialization=c"},
    TradingSession{"P5", "TEXT", "Polled as text", "Prices come with the tables, as text", "", "",
                   "communication-channels=2"},
    TradingSession{"P6", "TERMINALS", "Terminals", "Prices and charts have servers of their own", "Price terminal",
                   "Chart terminal"},
    TradingSession{"P7", "PIN", "With PIN", "Asks for a PIN; the password travels with salt", "Stream", "", "",
                   "c2FsdCBvZiBwcmFjdGljZQ==", true},
    TradingSession{"P8", "WEEKEND", "Closed", "Closed as on a weekend", "", "", "", "", false, 2001,
                   "The market is closed until Sunday."},
};

// Fields are named here because most keep their defaults; they must follow the order of their
// declaration.
constexpr std::array vornSessions{
    TradingSession{
        .id = "V1", .subId = "PRACTICE", .name = "Practice", .description = "Prices stream in", .streamType = "LL"},
    TradingSession{
        .id = "V2", .subId = "PLAIN", .name = "Plain stream", .description = "Prices start when the client asks"},
    TradingSession{.id = "V3", .subId = "PIN", .name = "With PIN", .description = "Asks for a PIN", .pin = true},
};

// W1 and W2 differ in their stream type, and W2 alone has parameters, which name the XML encoding.
constexpr std::array vorn2Sessions{
    TradingSession{.id = "W1",
                   .subId = "PRACTICE",
                   .name = "Practice",
                   .description = "Binary messages",
                   .streamType = "BRIXA"},
    TradingSession{.id = "W2",
                   .subId = "XML",
                   .name = "XML",
                   .description = "XML messages",
                   .params = "vorn-encoding=xml",
                   .streamType = "LL"},
    TradingSession{.id = "W3", .subId = "PIN", .name = "With PIN", .description = "Asks for a PIN", .pin = true},
};

// The first three share one path and differ in the channel type of their parameters, so a client's
// choice of terminal decides how its prices arrive.
constexpr std::array theTerminals{
    Terminal{"Stream", "price", "/prices", true, "PriceChannelType=LL"},
    Terminal{"Extended stream", "price", "/prices", true, "PriceChannelType=BRIXA"},
    Terminal{"Plain stream", "price", "/prices", true, "PriceChannelType=Default"},
    Terminal{"Price terminal", "price", "/price-terminal", false, "serialization=c"},
    Terminal{"Chart terminal", "chart", "/chart-terminal"},
};

}  // namespace

Family familyOf(std::string_view connectionName) {
    if (connectionName == "Practice vorn") return Family::vorn;
    // Any name other than the two of vorn and vorn2 falls back to quil, even a misspelt one.
    return connectionName == "Practice vorn2" ? Family::vorn2 : Family::quil;
}

std::span<const TradingSession> tradingSessions(Family family) {
    // The three arrays differ in length and thus in type; the span hides that from callers.
    if (family == Family::quil) return theSessions;
    return family == Family::vorn ? vornSessions : vorn2Sessions;
}

const TradingSession* findTradingSession(std::string_view id, std::string_view subId) {
    auto found =
        std::ranges::find_if(theSessions, [&](auto& each) { return each.id == id && each.subId == subId; });
    return found == theSessions.end() ? nullptr : &*found;
}

std::span<const Terminal> terminals() { return theTerminals; }

}  // namespace broker
