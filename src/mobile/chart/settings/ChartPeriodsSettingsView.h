// The view of ChartPeriodsSettingsViewController.
#pragma once

#include "config/texts/ViewResourceId.h"
#include "mobile/lists/CheckBoxItemRenderer.h"
#include "mobile/lists/ListPageView.h"

namespace mobile {

// A page with a single list of check box rows. The controller finds the list by the id
// "listPeriods", so both must use the same id.
class ChartPeriodsSettingsView final : public ListPageView {
public:
    ChartPeriodsSettingsView()
        : ListPageView(config::ViewResourceId::LbChartPeriods, "listPeriods",
                       stage::factory<CheckBoxItemRenderer>()) {}
};

}  // namespace mobile
