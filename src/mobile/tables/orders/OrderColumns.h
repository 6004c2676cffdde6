// The columns of entry orders, in the list and on pages.
#pragma once

#include "config/texts/CommonResourceId.h"
#include "mobile/tables/Column.h"
#include "mobile/tables/orders/OrderDetails.h"

namespace mobile {

inline constexpr Column orderColumns[] = {
    {.field = "currency",
     .id = OrderDetails::Symbol,
     .headId = config::CommonResourceId::HdrSymbol,
     .sortName = "currency",
     .place = everywhere("headerPaddingLeft")},
    {.field = "amountK",
     .id = OrderDetails::Amount,
     .sortName = "amountK",
     .place = everywhere("horizontalAmountGap")},
    {.field = "rate",  // in three sizes, of which this is the first
     .id = OrderDetails::RateSmall,
     .headId = config::CommonResourceId::HdrRate,
     .sortName = "rate",
     .place = everywhere("headerPaddingRight")},
};

}  // namespace mobile
