// The styles of the chart's areas, legends and dividers.
#pragma once

namespace stage {
class StyleSheet;
}

namespace chart {

void addChartStyles(stage::StyleSheet& sheet);

}  // namespace chart
