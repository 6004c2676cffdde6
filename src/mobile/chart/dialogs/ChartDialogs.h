// The chart library's own dialogs: movable windows that edit a rectangle or an ellipse, for a host with a mouse.
// This application has its own pages for that (`properties/`) and does not install them.
#pragma once

namespace stage {
class StyleSheet;
}

namespace mobile {

// From now on, a double click on a selected shape and its menu command open these dialogs.
void installChartDialogs(stage::StyleSheet& styles);

}  // namespace mobile
