// The pages for the stop and the limit of positions, of entry orders and of net positions.
#pragma once

#include "mobile/trading/entries/OrderRow.h"
#include "mobile/trading/stops/StopLimitDialogView.h"

namespace mobile::phone {

// Being about a position, it shows the profit beside the rate; the true adds the trailing row.
struct TradeStopView final : StopLimitDialogView {
    TradeStopView() { addFields("TitleTradeStop", true, About::position); }
};

// The false leaves out the trailing row.
struct TradeLimitView final : StopLimitDialogView {
    TradeLimitView() { addFields("TitleTradeLimit", false, About::position); }
};

// The frame WithOrderRow is used for entry orders only.
struct EntryStopView final : WithOrderRow<StopLimitDialogView> {
    EntryStopView() { addFields("TitleEntryStop", true, About::entryOrder); }
};

struct EntryLimitView final : WithOrderRow<StopLimitDialogView> {
    EntryLimitView() { addFields("TitleEntryLimit", false, About::entryOrder); }
};

// For a net position the page has neither the profit nor the check box for pips.
struct NetStopView final : StopLimitDialogView {
    NetStopView() { addFields("TitleNetStop", true, About::netPosition); }
};

struct NetLimitView final : StopLimitDialogView {
    NetLimitView() { addFields("TitleNetLimit", false, About::netPosition); }
};

}  // namespace mobile::phone
