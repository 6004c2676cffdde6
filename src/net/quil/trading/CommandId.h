// The numbers by which the server knows its commands.
#pragma once

#include <cstdint>

namespace net::quil {

// Plain integers, so they fit TradingRequest's constructor without a cast. CreateOrder serves
// opening, closing, entry, net and stop or limit orders alike, which differ by their parameters,
// and ManageOCO both adds and removes. CommandQueue also groups the requests of a bunch by these
// numbers, so two commands sharing one may share a message.
struct CommandId {
    static constexpr std::int32_t GetSystemRules = 3;
    static constexpr std::int32_t GetTraderAccounts = 5;
    static constexpr std::int32_t GetOrders = 8;
    static constexpr std::int32_t GetOffers = 9;
    static constexpr std::int32_t GetTrades = 10;
    static constexpr std::int32_t DeleteOrder = 19;
    static constexpr std::int32_t ChangeOrder = 20;
    static constexpr std::int32_t ChangeSubscription = 24;
    static constexpr std::int32_t AcceptOrder = 31;
    static constexpr std::int32_t CreateOrder = 34;
    static constexpr std::int32_t ChangePassword = 39;
    static constexpr std::int32_t GetTradesByAccount = 44;
    static constexpr std::int32_t GetOrdersByAccount = 46;
    static constexpr std::int32_t SendMessage = 49;
    static constexpr std::int32_t GetClosedTrades = 67;
    static constexpr std::int32_t ManageOCO = 131;
    static constexpr std::int32_t GetLeverageProfiles = 138;
    static constexpr std::int32_t GetInstruments = 139;
};

}  // namespace net::quil
