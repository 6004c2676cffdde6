// The columns of the summary, in the list and on pages.
#pragma once

#include "config/texts/CommonResourceId.h"
#include "mobile/tables/Column.h"
#include "mobile/tables/summary/SummaryDetails.h"

namespace mobile {

inline constexpr Column summaryColumns[] = {
    {.field = "currency",
     .id = SummaryDetails::Symbol,
     .headId = config::CommonResourceId::HdrSymbol,
     .sortName = "currency",
     .place = everywhere("headerPaddingLeft")},
    {.field = "amountK",  // amounts of several instruments have no sum
     .id = SummaryDetails::NetAmount,
     .sortName = "amountK",
     .place = everywhere("horizontalAmountGap")},
    {.field = "netPL",
     .id = SummaryDetails::NetPL,
     .headId = config::CommonResourceId::HdrNetPL,
     .sortName = "netPL",
     .sign = "netPL",
     .hasTotal = true,
     .place = everywhere("headerPaddingRight")},
};

}  // namespace mobile
