// What the trader chose last in one kind of dialog, and will be offered next time.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "model/enums/ExecutionType.h"
#include "model/enums/TimeInForceType.h"
#include "model/enums/TrailingType.h"

namespace ui {

struct DefaultSettingsProfile {
    static constexpr std::string_view OpenTrade = "openTrade", EntryOrder = "entryOrder", CloseTrade = "closeTrade",
                                      QuickTrade = "quickTrade";

    std::string id;
    model::TimeInForceType timeInForce = model::TimeInForceType::GTC;
    model::ExecutionType orderType = model::ExecutionType::ATBEST;
    double atMarket = -1;  // the market range; -1 for none
    double stopDistance = 0, limitDistance = 0;
    bool stopEnabled = false, limitEnabled = false;
    model::TrailingType stopTrailingType = model::TrailingType::None;
    std::int32_t stopTrailingStep = 0;
    bool inPips = false;
};

}  // namespace ui
