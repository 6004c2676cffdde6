// The texts of an instrument that is shown on its own: its prices, and the costs of a position in it.
#pragma once

#include "mobile/tables/rows/DefaultDetailedListSettings.h"

namespace mobile {

class IRateListController;

class RateDetailsListSettings : public DefaultDetailedListSettings {
public:
    RateDetailsListSettings(const stage::Component& view, IRateListController& controller,
                            std::shared_ptr<ui::IListItemLayout> layout);

protected:
    RateDetailsListSettings(const stage::Component& view, IRateListController& controller,
                            std::shared_ptr<ui::IListItemLayout> layout, std::vector<ui::ListItemDetail> details);
    static std::vector<ui::ListItemDetail> priceDetails();

private:
    static std::string_view getItemStyle(const base::ItemRef& offer, int fieldId,
                                         const IRateListController& controller);
};

// Above a dialog there is room for the prices only.
class RateExtendedDetailsSettings final : public RateDetailsListSettings {
public:
    RateExtendedDetailsSettings(const stage::Component& view, IRateListController& controller,
                                std::shared_ptr<ui::IListItemLayout> layout)
        : RateDetailsListSettings(view, controller, std::move(layout), priceDetails()) {}
};

}  // namespace mobile
