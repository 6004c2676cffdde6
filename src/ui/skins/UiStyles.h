// The style rows of all controls of this folder. Each group of controls has its own file, which adds its rows and
// may call further files.
#pragma once

namespace stage {
class StyleSheet;
}

namespace ui {

void addUiStyles(stage::StyleSheet& styles);

void addListStyles(stage::StyleSheet& styles);     // ListStyles.cpp: lists, grids, rows, pagers
void addButtonStyles(stage::StyleSheet& styles);   // ButtonStyles.cpp: buttons of every kind
void addNumberStyles(stage::StyleSheet& styles);   // NumberStyles.cpp: number boxes, pads
void addPickerStyles(stage::StyleSheet& styles);   // PickerStyles.cpp: dates, colours, switches
void addControlStyles(stage::StyleSheet& styles);  // ControlStyles.cpp: tabs, combo boxes, bars, alerts

}  // namespace ui
