// The figures of an account: their ids, which the option "accountLabels" stores, and what each of them shows.
#pragma once

#include <string_view>
#include <vector>

#include "config/texts/ViewResourceId.h"

namespace mobile {

// Each figure has two ids: one for its value and one for its caption.
struct AccountDetails {
    static constexpr int Id = 0, Type = 1;  // the account's name, and its caption
    static constexpr int BalanceLabel = 2, Balance = 3, EquityLabel = 4, Equity = 5, GrossPLLabel = 6, GrossPL = 7,
                         DayPLLabel = 8, DayPL = 9, UsableMarginLabel = 10, UsableMargin = 11,
                         UsableMarginPercentLabel = 12, UsableMarginPercent = 13, UsedMarginLabel = 14,
                         UsedMargin = 15, UsableMaintMarginLabel = 16, UsableMaintMargin = 17,
                         UsableMaintMarginPercentLabel = 18, UsableMaintMarginPercent = 19,
                         UsedMaintMarginLabel = 20, UsedMaintMargin = 21, MarginCallLabel = 22, MarginCall = 23;
};

struct AccountBarSection {
    int label, nameLabel;        // the ids of value and caption
    std::string_view dataField;  // of the account's row
    std::string_view captionId;
    std::string_view widest;   // the value whose width is reserved
    bool percentage = false;   // a whole percentage, shown on a progress bar
    bool maintenance = false;  // only where accounts have a maintenance margin
};

// In their default order.
inline constexpr AccountBarSection accountSections[] = {
    {0, 1, "accountName", config::ViewResourceId::LbAccountId, "9999999999"},
    {3, 2, "balance", config::ViewResourceId::LbBalance, "99,999,999.99"},
    {5, 4, "equity", config::ViewResourceId::LbEquity, "99,999,999.99"},
    {7, 6, "grossPL", config::ViewResourceId::LbGrossPL, "-99,999,99"},
    {9, 8, "dayPL", config::ViewResourceId::LbDayPL, "-99,999,99"},
    {15, 14, "usdMr", config::ViewResourceId::LbAccUsedMargin, "99,999,999.99"},
    {11, 10, "usblMr", config::ViewResourceId::LbAccUsableMargin, "99,999,999.99"},
    {13, 12, "usblMrPercentage", config::ViewResourceId::LbAccUsableMarginPerc, "100%", true},
    {21, 20, "usdMr3", config::ViewResourceId::LbAccMaintMarginUsed, "99,999,999.99", false, true},
    {17, 16, "usblMr3", config::ViewResourceId::LbAccMaintMarginUsable, "99,999,999.99", false, true},
    {19, 18, "usblMr3Percentage", config::ViewResourceId::LbAccMaintMarginUsablePerc, "100%", true, true},
    {23, 22, "mc", config::ViewResourceId::LbMarginCall, "W"},
};

inline std::vector<int> defaultAccountLabels() {
    std::vector<int> labels;
    for (const auto& section : accountSections) labels.push_back(section.label);
    return labels;
}

// By the id of its value or of its caption; null for none.
constexpr const AccountBarSection* findAccountSection(int id) {
    for (const auto& each : accountSections) {
        if (each.label == id || each.nameLabel == id) return &each;
    }
    return nullptr;
}

}  // namespace mobile
