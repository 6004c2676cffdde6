// The touch tools of the chart, one for each interaction state. A screen starts one with `ChartControl::setState`.
#pragma once

namespace stage {
class StyleSheet;
}

namespace mobile {

void addChartToolStyles(stage::StyleSheet& sheet);
void registerChartTools();  // before the first chart is created

}  // namespace mobile
