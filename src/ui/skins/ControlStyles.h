// The style rows of tabs, combo boxes, bars and alerts, by kind of control.
#pragma once

namespace stage {
class StyleSheet;
}

namespace ui {

void addComboStyles(stage::StyleSheet& styles);
void addTabStyles(stage::StyleSheet& styles);
void addBarStyles(stage::StyleSheet& styles);  // button bars, status bar, progress, separators
void addAlertStyles(stage::StyleSheet& styles);
void addViewStyles(stage::StyleSheet& styles);  // navigators, action bars and popups

}  // namespace ui
