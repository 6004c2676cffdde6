// The pages for the stop and the limit of positions and of entry orders.
#pragma once

#include "mobile/trading/entries/OrderRow.h"
#include "mobile/trading/stops/StopLimitDialogView.h"

namespace mobile::phone {

struct TradeStopView final : StopLimitDialogView {
    TradeStopView() { addFields("TitleTradeStop", true, About::position); }
};

struct TradeLimitView final : StopLimitDialogView {
    TradeLimitView() { addFields("TitleTradeLimit", false, About::position); }
};

struct EntryStopView final : WithOrderRow<StopLimitDialogView> {
    EntryStopView() { addFields("TitleEntryStop", true, About::entryOrder); }
};

struct EntryLimitView final : WithOrderRow<StopLimitDialogView> {
    EntryLimitView() { addFields("TitleEntryLimit", false, About::entryOrder); }
};

}  // namespace mobile::phone
