// What a host of the chart library sets to give a chart the look of this application: options, plain axis labels
// and flat tags.
#pragma once

#include <memory>

#include "chart/control/ChartControl.h"
#include "chart/elements/ITagFactory.h"

namespace gallery {

double chartFontSize();
void setChartOptions();  // after the chart module has been initialized
void dressChart(chart::ChartControl& control);

std::shared_ptr<chart::ITagFactory> priceTagFactory();
std::shared_ptr<chart::ITagFactory> timeTagFactory();

}  // namespace gallery
