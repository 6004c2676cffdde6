/*
 * Tells whether a field follows market prices by looking its name up in a fixed list chosen by the
 * table's kind. Both public functions go through one lookup, so a kind has live fields exactly
 * when its list isn't empty.
 */
#include "model/tables/LiveFields.h"

#include <algorithm>
#include <span>

namespace model {

namespace {

constexpr std::string_view offerFigures[] = {"sell", "buy", "spread", "high", "low", "pipCost"};
constexpr std::string_view positionFigures[] = {"close", "pl", "lotPL", "visiblePL", "grossPL"};
constexpr std::string_view summaryFigures[] = {"closeSell",  "closeBuy",  "plBuy",   "plSell",
                                               "plSellPips", "plBuyPips", "grossPL", "netPL"};
constexpr std::string_view executionFigures[] = {"marketRate", "plUnrealized"};
constexpr std::string_view accountFigures[] = {"equity",           "accountEquity",  "grossPL",          "dayPL",
                                               "usblMr",           "accountUsblMrg", "usblMrPercentage", "usblMr3",
                                               "usblMr3Percentage"};

// The spans refer to arrays of static storage, so they stay valid after the return. A kind without
// a case gets an empty span.
std::span<const std::string_view> liveFieldsOf(TableType table) {
    switch (table) {
        case TableType::Offers:
            return offerFigures;
        case TableType::OpenPositions:
            return positionFigures;
        case TableType::Summary:
            return summaryFigures;
        case TableType::SummaryECN:
            return executionFigures;
        case TableType::Accounts:
            return accountFigures;
        default:
            return {};
    }
}

}  // namespace

// The match is exact and case-sensitive, and it depends on the kind: "high" is live for Offers but
// not for Accounts.
bool isLiveField(TableType table, std::string_view field) {
    return std::ranges::find(liveFieldsOf(table), field) != liveFieldsOf(table).end();
}

bool hasLiveFields(TableType table) { return !liveFieldsOf(table).empty(); }

}  // namespace model
