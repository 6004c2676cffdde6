// The operations and display elements that depend on rights, accounts and server settings.
#pragma once

#include <string_view>

namespace model {

enum class Feature {
    CreateEntryOrder,
    ChangeEntryOrder,
    CreateStopLimit,
    ChangeStopLimit,
    OpenPosition,
    ClosePosition,
    NetClosePosition,
    CurrencySubscription,
    DeleteOrder,
    CreateOCO,
    AddToOCO,
    RemoveFromOCO,
    OCO,
    NetQuantityOrders,
    NetStopLimitOrders,
    PeggedRates,
    CloseByOpen,
    LeverageProfiles,
    ThreeLevelMargin,
    TrailingDynamic,
    TrailingFixed,
    DayTimeInForce,
    DayNetting,
    ServerBasedSubscription,
    ELS,
    AnyStopLimit,
    ShowStopLimit,
    ShowELS,
    Deposits,
    ACHDeposits
};

std::string_view code(Feature feature);

}  // namespace model
