// The columns of instruments, in the list and on pages. The layout of their rows places them.
#pragma once

#include "config/texts/CommonResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/tables/Column.h"

namespace mobile {

inline constexpr Column rateColumns[] = {
    {.field = "currency", .headId = config::CommonResourceId::HdrSymbol, .sortName = "currency"},
    {.field = "spread", .headId = config::ViewResourceId::LbSpread, .sortName = "spread"},
    {.field = "sell", .headId = config::CommonResourceId::HdrSell, .sortName = "sell"},
    {.field = "buy", .headId = config::CommonResourceId::HdrBuy, .sortName = "buy"},
};

}  // namespace mobile
