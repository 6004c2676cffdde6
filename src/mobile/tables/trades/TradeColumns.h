// The columns of positions, open or closed, in lists and on pages. A new column is a row here.
#pragma once

#include "config/texts/CommonResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/tables/Column.h"
#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {

inline constexpr Column tradeColumns[] = {
    {.field = "currency",
     .id = TradeDetails::Symbol,
     .headId = config::CommonResourceId::HdrSymbol,
     .sortName = "currency",
     .place = everywhere("headerPaddingLeft")},
    {.field = "amountK",
     .id = TradeDetails::Amount,
     .sortName = "amountK",
     .hasTotal = true,
     .place = {.phone = "headerAmountPaddingRight", .tablet = {330, 330, 660}, .narrowTablet = {210, 210, 660}}},
    {.field = "visiblePL",
     .id = TradeDetails::PL,
     .headId = config::ViewResourceId::LbPL,
     .sortName = "pl",
     .sign = "grossPL",
     .hasTotal = true,
     .place = {.tablet = {180, 180, 360}, .narrowTablet = {120, 120, 360}}},
    {.field = "grossPL",
     .id = TradeDetails::GrossPL,
     .headId = config::CommonResourceId::HdrGrossPL,
     .sortName = "grossPL",
     .sign = "grossPL",
     .hasTotal = true,
     .place = {.tablet = "headerPaddingRight"}},
    // The phone has one column for both, in which the trader chooses between money and pips.
    {.field = "grossPL",
     .id = TradeDetails::GrossPL,
     .headId = config::CommonResourceId::HdrGrossPL,
     .sortName = "pl",
     .sign = "grossPL",
     .hasTotal = true,
     .place = {.phone = "headerPaddingRight"}},
};

}  // namespace mobile
