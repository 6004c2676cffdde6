// Puts indicators and drawings on a chart whose bars are loaded. The drawings are spread over what it shows now.
#pragma once

#include <string_view>

#include "chart/control/ChartControl.h"

namespace gallery {

void addIndicator(chart::ChartControl& control, std::string_view id);  // an oscillator gets an area of its own

void addLines(chart::ChartControl& control);  // a trend line, a horizontal and a vertical one
void addRectangle(chart::ChartControl& control);
void addEllipse(chart::ChartControl& control);
void addArrow(chart::ChartControl& control);
void addRetracement(chart::ChartControl& control);
void addExpansion(chart::ChartControl& control);

}  // namespace gallery
