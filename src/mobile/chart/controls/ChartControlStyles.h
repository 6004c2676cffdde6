// The look of the rows, bars and buttons of the chart menu, and of the shortcut toolbar.
#pragma once

namespace stage {
class StyleSheet;
}

namespace mobile {

void addChartControlStyles(stage::StyleSheet& styles);

}  // namespace mobile
