// The text styles of a position's row.
#pragma once

#include <string_view>

#include "base/Item.h"

namespace ui {
class TableUpDownController;
}

namespace mobile {

class TradeStyles {
public:
    // Without the controller the direction of the close rate is not shown.
    static std::string_view getItemStyle(const base::ItemRef& position, int fieldId,
                                         ui::TableUpDownController* moves);
    static std::string_view getUpDownValueStyle(const base::ItemRef& row, std::string_view field,
                                                ui::TableUpDownController* moves,
                                                std::string_view normal = "symbolTime",
                                                std::string_view up = "detailsListValuePos",
                                                std::string_view down = "detailsListValueNeg");
};

}  // namespace mobile
