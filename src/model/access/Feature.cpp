/*
 * Translates each feature to a fixed text by using the enumerator's value as an index into a
 * table. The two lists therefore have to keep the same order: an entry inserted in the middle of
 * one alone would shift the texts of all later features.
 */
#include "model/access/Feature.h"

#include <array>

namespace model {

std::string_view code(Feature feature) {
    // The texts are not always the enumerators' names: `NetQuantityOrders` gives "NetQuantity" and
    // `NetStopLimitOrders` gives "NetStopLimit". The size is written out, so too many texts fail
    // to compile, but too few compile and leave empty ones at the end.
    static constexpr std::array<std::string_view, 30> codes{"CreateEntryOrder",
                                                            "ChangeEntryOrder",
                                                            "CreateStopLimit",
                                                            "ChangeStopLimit",
                                                            "OpenPosition",
                                                            "ClosePosition",
                                                            "NetClosePosition",
                                                            "CurrencySubscription",
                                                            "DeleteOrder",
                                                            "CreateOCO",
                                                            "AddToOCO",
                                                            "RemoveFromOCO",
                                                            "OCO",
                                                            "NetQuantity",
                                                            "NetStopLimit",
                                                            "PeggedRates",
                                                            "CloseByOpen",
                                                            "LeverageProfiles",
                                                            "ThreeLevelMargin",
                                                            "TrailingDynamic",
                                                            "TrailingFixed",
                                                            "DayTimeInForce",
                                                            "DayNetting",
                                                            "ServerBasedSubscription",
                                                            "ELS",
                                                            "AnyStopLimit",
                                                            "ShowStopLimit",
                                                            "ShowELS",
                                                            "Deposits",
                                                            "ACHDeposits"};
    // The index is not checked, so the value must be one of the enumerators; `PeggedRates`, the
    // sixteenth, has the value 15. The view refers to a literal and stays valid for the whole run.
    return codes[static_cast<std::size_t>(feature)];
}

}  // namespace model
