// The ids of the texts with which the actions log describes what the user did.
#pragma once

#include <string_view>

namespace model {

// Keys for looking up the history texts, in the form that Bundles::getHistoryString takes. The
// lookup goes by the string and not by the name of the constant, so a constant can be renamed
// freely, while a changed string asks for another text and gives none if no locale has it. Most
// strings repeat the name of their constant, but three don't: HistOrder asks for
// "HistDeleteOrder", HistLogin for "BtnLogin" and HistLogout for "MLbLogout". Search for both
// spellings before changing one of these.
struct HistoryResourceId {
    static constexpr std::string_view HistMarketOrder = "HistMarketOrder";
    static constexpr std::string_view HistEntryOrder = "HistEntryOrder";
    static constexpr std::string_view HistClosePosition = "HistClosePosition";
    static constexpr std::string_view HistEntryChanged = "HistEntryChanged";
    static constexpr std::string_view HistPasswordChanged = "HistPasswordChanged";
    static constexpr std::string_view HistPositionStopChanged = "HistPositionStopChanged";
    static constexpr std::string_view HistOrderStopChanged = "HistOrderStopChanged";
    static constexpr std::string_view HistPositionLimitChanged = "HistPositionLimitChanged";
    static constexpr std::string_view HistOrderLimitChanged = "HistOrderLimitChanged";
    static constexpr std::string_view HistPositionStopDeleted = "HistPositionStopDeleted";
    static constexpr std::string_view HistOrderStopDeleted = "HistOrderStopDeleted";
    static constexpr std::string_view HistPositionLimitDeleted = "HistPositionLimitDeleted";
    static constexpr std::string_view HistOrderLimitDeleted = "HistOrderLimitDeleted";
    static constexpr std::string_view HistOrderRemoved = "HistOrderRemoved";
    static constexpr std::string_view HistSubscribe = "HistSubscribe";
    static constexpr std::string_view HistDisabled = "HistDisabled";
    static constexpr std::string_view HistEnabled = "HistEnabled";
    static constexpr std::string_view HistOnlyOffers = "HistOnlyOffers";
    static constexpr std::string_view HistBuy = "HistBuy";
    static constexpr std::string_view HistSell = "HistSell";
    static constexpr std::string_view HistBought = "HistBought";
    static constexpr std::string_view HistSold = "HistSold";
    static constexpr std::string_view HistNetPositionAdded = "HistNetPositionAdded";
    static constexpr std::string_view HistNetPositionChanged = "HistNetPositionChanged";
    static constexpr std::string_view HistAddToNewOCO = "HistAddToNewOCO";
    static constexpr std::string_view HistAddToOCO = "HistAddToOCO";
    static constexpr std::string_view HistRemoveFromOCO = "HistRemoveFromOCO";
    static constexpr std::string_view HistCloseAllPositions = "HistCloseAllPositions";
    static constexpr std::string_view HistLimitMarketOrder = "HistLimitMarketOrder";
    static constexpr std::string_view HistAccountMarginCall = "HistAccountMarginCall";
    static constexpr std::string_view HistCloseSell = "HistCloseSell";
    static constexpr std::string_view HistCloseBuy = "HistCloseBuy";
    // The key differs from the constant's name: a text stored under "HistOrder" would not be found
    // through this constant.
    static constexpr std::string_view HistOrder = "HistDeleteOrder";
    static constexpr std::string_view MsgUnknownError = "MsgUnknownError";
    // This key and the next lack the Hist prefix of their constants, so the texts must be stored
    // in the history bundle under exactly these strings.
    static constexpr std::string_view HistLogin = "BtnLogin";
    static constexpr std::string_view HistLogout = "MLbLogout";
};

}  // namespace model
