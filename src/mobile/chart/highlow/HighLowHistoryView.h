// The popup with the highs and lows of a symbol: a line for each period, under three column heads.
#pragma once

#include "mobile/screens/ColumnPopup.h"
#include "ui/lists/DetailedList.h"

namespace mobile {

// The items of the list hold their texts ready, under the names "period", "high", "low" and "percentChange".
class HighLowHistoryView final : public ColumnPopup {
public:
    HighLowHistoryView();

    const std::shared_ptr<ui::DetailedList> listHistory;
};

}  // namespace mobile
