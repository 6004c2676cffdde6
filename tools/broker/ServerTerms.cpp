/*
 * Puts the broker's own records into the codes, numbers and texts that clients are told. The
 * functions keep no state and work from their arguments and the table of instruments. For an
 * order, the sequence of the checks decides which code wins when several would fit. A refusal
 * takes two steps: databaseError() picks the number, then databaseText() makes the line.
 */
#include "broker/ServerTerms.h"

#include "base/NumberText.h"
#include "base/TimeZoneManager.h"
#include "broker/BackOffice.h"
#include "broker/TradingDay.h"
#include "broker/deposits/DepositOffice.h"

namespace broker {

std::vector<Rule> systemRules(base::Instant now, bool firstInFirstOut, const std::string& httpAddress) {
    // A Rule owns its value but merely views its name, so names should be literals, which outlive
    // the list.
    std::vector<Rule> rules{
        {"NON_CHANGED_VALUE", "!="},
        {"BASE_CRNCY", "USD"},
        {"BASE_CRNCY_PRECISION", "2"},
        {"BASE_UNIT_SIZE", "1000"},
        {"BASE_TIME_ZONE", "America/New_York"},
        {"SERVER_TIME_UTC", "UTC"},
        {"MARKET_OPEN", "Y"},
        {"COND_DIST", "5"},
        {"COND_DIST_ENTRY", "5"},
        {"MAX_RATE_DIFF", "5000"},
        {"MAX_QUANTITY", "50000000"},
        {"TRAILING_DYNAMIC", "Y"},
        {"TRAILING_FLUCTUATE", "Y"},
        {"TRAILING_FLUCTUATE_PTS_MIN", "10"},
        {"TRAILING_FLUCTUATE_PTS_MAX", "300"},
        {"NET_QTY_ORDR_DISABLED", "N"},
        {"OCO_DISABLED", "N"},
        {"OFFER_SUBSCRIPTION_LIMIT", "40"},
        {"SupportTickVolume", "true"},
        {"SupportBatchRequest", "true"},
        {"QOMB_IB", std::string(deposits::DepositOffice::entity)},
        {"TP_322", "Y"},  // the right to deposit
        {"REPORTS_URL", httpAddress + std::string(BackOffice::reportPath)},
        {"LINKS_PORTAL", "change,{241BCE99-0571-47F6-AB65-E637773067C1},12,,,,external-login-" + httpAddress +
                             std::string(BackOffice::portalLoginPath) + "?sid=%SID%&db=%DB%"},
        {"END_TRADING_DAY", endOfTradingDayText(now)},
    };
    if (firstInFirstOut) rules.push_back({"TP_172", "N"});  // no right to close a single position
    return rules;
}

base::CivilTime serverTime(base::Instant now) {
    return base::TimeZoneManager().convertUTCToTimeZone(utcOf(now), base::TimeZoneManager::ZONE_EST);
}

std::vector<Leverage> leverages() {
    std::vector<Leverage> all;
    for (const int profile : {1, 2}) {
        for (auto& instrument : instruments()) {
            // Dividing by the unit gives the margin for one unit of the amount. With a margin of
            // 20.0 for a unit of 1000, profile 1 uses 0.02 and profile 2 uses 0.04; liquidation is
            // at half of that.
            const double margin = instrument.margin * profile / instrument.unit;
            all.push_back({profile, instrument.offerId, margin, margin / 2, margin});
        }
    }
    return all;
}

std::string_view typeCode(const Order& order) {
    const bool stop = order.kind == Order::Kind::stop;
    // Market orders come first, since neither stop nor limit applies to them. Closing is checked
    // before trailing, so a trailing stop that closes a trade is "S", while one that opens a trade
    // is "STE".
    if (order.kind == Order::Kind::market) return order.closing ? "CM" : "OM";
    if (order.closing) return stop ? "S" : "L";
    if (order.trailingStep > 0) return stop ? "STE" : "LTE";
    return stop ? "SE" : "LE";
}

std::string_view stateCode(const Order& order) {
    switch (order.state) {
        case Order::State::waiting:
            return "N";
        case Order::State::executing:
            return "E";
        case Order::State::held:
            return "P";
        case Order::State::requoted:
            return "R";
    }
    // Reached only by a value outside the enum, as the cases above return for every state.
    return "";
}

int contingencyCode(const Order& order) {
    // Being attached to an entry order outranks a group: an order with both gives 3.
    if (!order.primaryId.empty()) return 3;
    return order.group != 0 ? 1 : 0;
}

// The slash tells a pair from other instruments.
std::string_view amountCurrency(const Instrument& instrument) {
    return instrument.symbol.find('/') != std::string_view::npos ? instrument.base : instrument.contract;
}

int waitingSide(const Order& order) {
    if (order.kind == Order::Kind::market) return 0;
    // A buy stop and a sell limit wait above the market and give 1; a sell stop and a buy limit
    // give -1.
    return order.waitsAbove() ? 1 : -1;
}

base::Error databaseError(const base::Error& refused) {
    // Indexed by the code of the refusal, so the order must match those codes: 3 gives the margin
    // error, 20114. The remainder keeps other codes inside the seven places.
    constexpr int numbers[]{error::notSupported, error::unknown,    error::amount,    error::margin,
                            error::rate,         error::notAllowed, error::notAllowed};
    return {numbers[static_cast<std::size_t>(refused.code) % std::size(numbers)], refused.text};
}

std::string databaseText(const base::Error& error) { return "ORA-" + base::toText(error.code) + ": " + error.text; }

}  // namespace broker
