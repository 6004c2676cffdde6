/*
 * Gives a style sheet the looks of wheel columns, colour buttons, colour lists and toggle
 * switches. One compile-time table holds the rows, and addPickerStyles passes it on whole;
 * addNumberStyles calls that as its last step. No row depends on the layout.
 */
#include "stage/StageStyles.h"
#include "ui/skins/ColorButtonSkin.h"
#include "ui/skins/ToggleSwitchImageSkin.h"
#include "ui/skins/UiStyles.h"

namespace ui {

using stage::anyDensity;
using stage::anyLayout;
using stage::factory;
using stage::image;
namespace look = stage::look;

namespace {
// The wheel's sizes keep 4:3:2 exactly, as rowHeight 64, 48, 32 shows; a new size divisible by 4
// does so too. Each density of ToggleSwitch uses one picture name for border, selection and thumb,
// and just the part after the # differs. Replacing controls/switch-320 therefore changes all three
// at that density.
constexpr stage::StyleRow pickerRows[] = {
    {"WheelColumn", anyDensity, anyLayout, "color", look::you},
    {"WheelColumn", anyDensity, anyLayout, "otherColor", look::text3},
    {"WheelColumn", anyDensity, anyLayout, "edgeColor", look::edge},
    {"WheelColumn", anyDensity, anyLayout, "fontWeight", "medium"},
    {"WheelColumn", 320, anyLayout, "fontSize", 28},
    {"WheelColumn", 240, anyLayout, "fontSize", 21},
    {"WheelColumn", 160, anyLayout, "fontSize", 14},
    {"WheelColumn", 320, anyLayout, "rowHeight", 64},
    {"WheelColumn", 240, anyLayout, "rowHeight", 48},
    {"WheelColumn", 160, anyLayout, "rowHeight", 32},
    {"WheelColumn", 320, anyLayout, "padding", 16},
    {"WheelColumn", 240, anyLayout, "padding", 12},
    {"WheelColumn", 160, anyLayout, "padding", 8},

    {"ColorButton", anyDensity, anyLayout, "skinClass", factory<ColorButtonSkin>()},
    {"PopupColorList", anyDensity, anyLayout, "skinClass", factory<ColorListSkin>()},
    {"PopupColorList", anyDensity, anyLayout, "backgroundColor", look::raised},
    {"PopupColorList", anyDensity, anyLayout, "edgeColor", look::edge},

    {"ToggleSwitch", anyDensity, anyLayout, "skinClass", factory<ToggleSwitchImageSkin>()},
    {"ToggleSwitch", 320, anyLayout, "borderImage", image("controls/switch-320#1B2430")},
    {"ToggleSwitch", 240, anyLayout, "borderImage", image("controls/switch-240#1B2430")},
    {"ToggleSwitch", 160, anyLayout, "borderImage", image("controls/switch-160#1B2430")},
    {"ToggleSwitch", 320, anyLayout, "selectionOnImage", image("controls/switch-320#2068B0")},
    {"ToggleSwitch", 240, anyLayout, "selectionOnImage", image("controls/switch-240#2068B0")},
    {"ToggleSwitch", 160, anyLayout, "selectionOnImage", image("controls/switch-160#2068B0")},
    {"ToggleSwitch", 320, anyLayout, "thumbImage", image("controls/switch-320#B3BECC")},
    {"ToggleSwitch", 240, anyLayout, "thumbImage", image("controls/switch-240#B3BECC")},
    {"ToggleSwitch", 160, anyLayout, "thumbImage", image("controls/switch-160#B3BECC")},
};
}  // namespace

// Needs external linkage, since addNumberStyles calls it from another source file.
void addPickerStyles(stage::StyleSheet& styles) { styles.add(pickerRows); }

}  // namespace ui
