// The texts of an order that is shown alone, on its page or above a dialog.
#pragma once

#include "mobile/tables/rows/DefaultDetailedListSettings.h"

namespace mobile {

class OrderDetailsListSettings final : public DefaultDetailedListSettings {
public:
    OrderDetailsListSettings(const stage::Component& view, std::shared_ptr<ui::IListItemLayout> layout);
};

}  // namespace mobile
