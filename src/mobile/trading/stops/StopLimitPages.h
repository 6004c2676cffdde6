// The pages for the stop and the limit of positions and of entry orders.
#pragma once

#include "mobile/trading/stops/StopLimitDialogView.h"

namespace mobile::phone {

struct TradeStopView final : StopLimitDialogView {
    TradeStopView() { addFields("TitleTradeStop", true, true); }
};

struct TradeLimitView final : StopLimitDialogView {
    TradeLimitView() { addFields("TitleTradeLimit", false, true); }
};

struct EntryStopView final : StopLimitDialogView {
    EntryStopView() { addFields("TitleEntryStop", true, false); }
};

struct EntryLimitView final : StopLimitDialogView {
    EntryLimitView() { addFields("TitleEntryLimit", false, false); }
};

}  // namespace mobile::phone
