// The messages of the trading dialogs and of their controls.
#pragma once

#include <string_view>

namespace config {

struct CommonMessageResourceId {
    static constexpr std::string_view MsgAmountTooSmall = "MsgAmountTooSmall";          // {0} the smallest amount
    static constexpr std::string_view MsgAmountTooLarge = "MsgAmountTooLarge";          // {0} the largest amount
    static constexpr std::string_view MsgAmountNotDivisible = "MsgAmountNotDivisible";  // {0} the step
    // {0} the smallest step, {1} the largest
    static constexpr std::string_view MsgIncorrectTrailingStop = "MsgIncorrectTrailingStop";
    // {0} a comparison sign, {1} the bound
    static constexpr std::string_view MsgStopDistanceInvalid = "MsgStopDistanceInvalid";
    static constexpr std::string_view MsgLimitDistanceInvalid = "MsgLimitDistanceInvalid";  // as above
    static constexpr std::string_view MsgStopInvalid = "MsgStopInvalid";                    // as above
    static constexpr std::string_view MsgLimitInvalid = "MsgLimitInvalid";                  // as above
    // {0} and {1} the lower and upper end of the refused band
    static constexpr std::string_view MsgEntryRateInvalid = "MsgEntryRateInvalid";
    static constexpr std::string_view MsgRateInvalid = "MsgRateInvalid";  // {0} the rate
    static constexpr std::string_view MsgOrderClosed = "MsgOrderClosed";
    static constexpr std::string_view MsgTradeClosed = "MsgTradeClosed";
    static constexpr std::string_view MsgCloseByOpenZeroAmount = "MsgCloseByOpenZeroAmount";
    static constexpr std::string_view MsgCloseByOpenLargeAmount = "MsgCloseByOpenLargeAmount";
    static constexpr std::string_view MsgNonTradablePrice = "MsgNonTradablePrice";
    static constexpr std::string_view MsgMaxCurrencies = "MsgMaxCurrencies";  // {0} the most symbols
    // {0} the most symbols
    static constexpr std::string_view MsgSubscriptionLimitViolation = "MsgSubscriptionLimitViolation";
    static constexpr std::string_view MsgCurrencyHasTrades = "MsgCurrencyHasTrades";
    static constexpr std::string_view MsgCurrencyHasOrders = "MsgCurrencyHasOrders";
    // {0} a comparison sign, {1} the bound
    static constexpr std::string_view MsgOrderRateViolatesStop = "MsgOrderRateViolatesStop";
    static constexpr std::string_view MsgOrderRateViolatesLimit = "MsgOrderRateViolatesLimit";  // as above
    static constexpr std::string_view MsgHostErrWeekend = "MsgHostErrWeekend";
    static constexpr std::string_view MsgHostErrMaintenance = "MsgHostErrMaintenance";
    static constexpr std::string_view MsgHostErrXMas = "MsgHostErrXMas";
    static constexpr std::string_view MsgHostErrNewYear = "MsgHostErrNewYear";
    static constexpr std::string_view MsgTotalPositionsOpened = "MsgTotalPositionsOpened";  // {0} their number
    static constexpr std::string_view MsgRateNonpositive = "MsgRateNonpositive";
};

}  // namespace config
