// The texts of a summary that is shown alone, on its page or above a dialog.
#pragma once

#include <memory>
#include <string_view>

#include "mobile/tables/rows/DefaultDetailedListSettings.h"

namespace mobile {

class SummaryDetailsListSettings final : public DefaultDetailedListSettings {
public:
    SummaryDetailsListSettings(const stage::Component& view, bool hedging,
                               std::shared_ptr<ui::IListItemLayout> layout);

    // An account that can hold both sides at once needs a line for each.
    static std::string_view layoutStyleName(bool hedging) {
        return hedging ? "summaryLayout" : "summaryBasicLayout";
    }
};

}  // namespace mobile
