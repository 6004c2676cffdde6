/*
 * Maps message type names to numeric ids and back over fixed lists. Both directions walk
 * `schemaProjects`, which pairs each list with its project number, so a new list takes effect
 * through an entry there. `nameToId` puts the project into the high 16 bits and the list position
 * into the low 16, and `idToName` takes them apart again. A name or id without a match gives an
 * error, not a default.
 */
#include "net/vorn2/schema/MessageTypeIds.h"

#include <algorithm>
#include <span>
#include <string>

#include "base/NumberText.h"

namespace net::vorn2 {

namespace {

// The position in a list is a part of the id: append only.
// clang-format off
constexpr std::string_view genericTypes[] = {
    "NamedItem", "ValueType", "KeyType", "ChoiceBlock", "KeyList",
};
// Positions count from 0 over the whole list, not per row: "LBMDevice" stands at 12, so its id is
// 3 << 16 | 12 = 196620.
constexpr std::string_view transportTypes[] = {
    "Binding", "IncomingBinding", "OutgoingBinding", "DeviceObjectDescriptor", "LBMDeviceObjectDescriptor",
    "UMEDeviceObjectDescriptor", "ALBMDeviceObjectDescriptor", "AUMEDeviceObjectDescriptor",
    "ZMQDeviceObjectDescriptor", "KDBDeviceObjectDescriptor", "NULLDeviceObjectDescriptor", "Device", "LBMDevice",
    "UMEDevice", "ALBMDevice", "AUMEDevice", "ZMQDevice", "KDBDevice", "NULLDevice", "MessageBindings",
    "TransportDescriptor", "NamedMessageBindings", "NamedTransportDescriptor",
};
// "Order" stands at position 11 here and gets 10 << 16 | 11 = 655371, which is 0x000A000B.
constexpr std::string_view tradingTypes[] = {
    "OrderReqAdv", "OrderExecAdv", "TradeMessage", "Request", "Response", "DasMsg", "Account", "AccountMsg",
    "Session", "SessionMsg", "OrderMsg", "Order", "OrderReq", "OrderResp", "TradeMsg", "Trade", "ClosedTradeMsg",
    "ClosedTrade", "LoginReq", "LogoffReq", "Rule", "LeverageProfile", "LoginResp", "ReloginReq", "ReloginResp",
    "HistoryPropertiesReq", "HistoryInstrument", "HistoryPeriod", "HistoryPropertiesResp", "PriceHistoryReq",
    "PeriodRate", "PriceHistoryResp", "Offer", "Instrument", "GetOrders", "GetOrdersResp", "GetTrades",
    "GetTradesResp", "GetClosedTrades", "GetClosedTradesResp", "Ping", "DasMsgBatch", "LogoutMsg", "MailMsg",
    "DasMailMsg", "CreateOCOReq", "AddOrderToNewOCOReq", "AddOrderToOCOReq", "RemoveOrderFromOCOReq",
    "CreateELSReq", "ChangeSubscriptionReq", "ChangeSubscriptionResp", "ChangePasswordReq", "ChangePasswordResp",
    "GetLeverageProfilesReq", "GetLeverageProfilesResp", "AcceptOrderReq", "InstrumentMsg", "RuleMsg",
    "GetDealerOrders", "GetDealerTrades", "GetDealerClosedTrades", "GetTradesByAccount", "GetTradesByLogin",
    "GetOrdersByAccount", "GetOrdersByLogin", "GetClosedTradesByAccount", "GetClosedTradesByLogin",
    "GetInstrumentsByAccount", "GetInstrumentsByLogin", "GetLeverageProfilesByAccount",
    "GetLeverageProfilesByLogin", "GetInstrumentsResp", "GetAccountsByName", "GetAccountsByLogin",
    "ResetMarginCall", "GetOfferPropertiesReq", "OfferProperties", "GetOfferPropertiesResp",
    "SetOfferPropertiesReq", "SetOfferPropertiesResp", "AccountProperties", "GetAccountPropertiesReq",
    "GetAccountPropertiesResp", "SetAccountPropertiesReq", "SetAccountPropertiesResp", "UserProperties",
    "GetUserPropertiesReq", "GetUserPropertiesResp", "MarketStatus", "GetMarketStatusReq", "GetMarketStatusResp",
    "SetMarketStatusReq", "SetMarketStatusResp", "ECNOrderMsg", "ECNOrder", "GetECNOrders", "GetECNOrdersResp",
    "ClearDoneECNTrades", "DSLoginResp", "Interest", "GetInterestReq", "GetInterestResp", "SetInterestReq",
    "SetInterestResp", "HideAccountReq", "GetAccountResp", "ShowRiskyAccounts", "SendTextMessage",
    "GetOrderHistory", "TradingProperties", "GetTradingPropertiesReq", "GetTradingPropertiesResp",
    "SetTradingPropertiesReq", "SetTradingPropertiesResp", "BookProfile", "GetBookProfilesReq",
    "GetBookProfilesResp", "Execution",
};
// clang-format on

struct SchemaProject {
    // Must fit in 16 bits, as it is shifted into the high half of the id.
    std::uint32_t id;
    // A view of a static array, so no names are copied. Beyond 65536 names the position would
    // spill into the project bits.
    std::span<const std::string_view> types;
};

constexpr SchemaProject schemaProjects[] = {{2, genericTypes}, {3, transportTypes}, {10, tradingTypes}};

}  // namespace

base::Result<std::uint32_t> MessageTypeIds::nameToId(std::string_view name) {
    for (const auto& [project, types] : schemaProjects) {
        // The match is exact, including case. A name that stood in two lists would get the id from
        // the earlier project.
        const auto found = std::ranges::find(types, name);
        if (found != types.end()) return project << 16 | static_cast<std::uint32_t>(found - types.begin());
    }
    return base::Error{0, "There is no id for the message type \"" + std::string(name) + "\"."};
}

// The returned view points to a string literal and stays valid for the whole run.
base::Result<std::string_view> MessageTypeIds::idToName(std::uint32_t id) {
    const auto position = id & 0xFFFF;
    for (const auto& [project, types] : schemaProjects) {
        // The size check matters for ids such as 0x00020005: project 2 exists, but its list ends
        // at position 4, so the loop runs on to the error below. `MessageDescriptor::NO_ID` fails
        // too, since no project is 0xFFFF.
        if (project == id >> 16 && position < types.size()) return types[position];
    }
    return base::Error{0, "There is no message type with the id " + base::toText(id) + "."};
}

}  // namespace net::vorn2
