// The screens that add, edit and delete the indicators of a chart. `pages/` holds the three pages; the wizards here
// lead through them, hosted by a flow on the phone and by a popup on the tablet.
#pragma once

#include <memory>

namespace mobile {

class ChartViewController;
struct Registries;

void registerIndicatorScreens(const Registries& registries);

// Shows the chart's indicators and opens their list, or the add wizard if it has none. Does nothing while the chart
// has no prices. On the phone, `startViewIndent` pages lie between the chart and these pages.
void openIndicatorPages(std::shared_ptr<ChartViewController> chart, int startViewIndent);

}  // namespace mobile
