// The labels and list entries of the trading dialogs and of their controls.
#pragma once

#include <string_view>

namespace config {

struct CommonDialogResourceId {
    static constexpr std::string_view TitleOpenPosition = "TitleOpenPosition";
    static constexpr std::string_view TitleClosePosition = "TitleClosePosition";
    static constexpr std::string_view LbAmountK = "LbAmountK";
    static constexpr std::string_view LbAmount = "LbAmount";
    static constexpr std::string_view CBAtBest = "CBAtBest";
    static constexpr std::string_view CBMarketRange = "CBMarketRange";
    static constexpr std::string_view CBSweep = "CBSweep";
    static constexpr std::string_view CBAllAccounts = "CBAllAccounts";
    static constexpr std::string_view CBLIMIT = "CBLIMIT";
    static constexpr std::string_view StrTrailingNone = "StrTrailingNone";
    static constexpr std::string_view StrTrailingDynamic = "StrTrailingDynamic";
    static constexpr std::string_view StrTrailingFixed = "StrTrailingFixed";
    static constexpr std::string_view LbSell = "LbSell";
    static constexpr std::string_view LbBuy = "LbBuy";
    static constexpr std::string_view LbAcceptTimeout = "LbAcceptTimeout";  // {0} the seconds left
    static constexpr std::string_view LbOther = "LbOther";
    static constexpr std::string_view LbUsedMargin = "LbUsedMargin";        // {0} the margin
    static constexpr std::string_view LbCurrencyPoint = "LbCurrencyPoint";  // {0} the currency
    // {0} the currency, {1} the amount
    static constexpr std::string_view LbCurrencyPointText = "LbCurrencyPointText";
    static constexpr std::string_view LbPerPip = "LbPerPip";                  // {0} the amount
    static constexpr std::string_view HdrCurrencyPoint = "HdrCurrencyPoint";  // {0} the currency
    static constexpr std::string_view CBImmidiateOrCancel = "CBImmidiateOrCancel";
    static constexpr std::string_view CBGoodTillCancel = "CBGoodTillCancel";
    static constexpr std::string_view CBFillOrKill = "CBFillOrKill";
    static constexpr std::string_view CBDayLong = "CBDayLong";
    static constexpr std::string_view CBGoodTillDate = "CBGoodTillDate";
};

}  // namespace config
