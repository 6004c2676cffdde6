#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"
#include "ui/skins/UiStyles.h"
#include "ui/skins/buttons/ToggleSwitchImageSkin.h"
#include "ui/skins/inputs/ColorButtonSkin.h"

namespace ui {

using stage::factory;
using stage::image;
namespace look = stage::look;

namespace {
constexpr stage::StyleRow pickerRows[] = {
    {"WheelColumn", "color", look::you},
    {"WheelColumn", "otherColor", look::text3},
    {"WheelColumn", "edgeColor", look::edge},
    {"WheelColumn", "fontWeight", "medium"},
    {"WheelColumn", "fontSize", 14, 21, 28},
    {"WheelColumn", "rowHeight", 32, 48, 64},
    {"WheelColumn", "padding", 8, 12, 16},
    {"WheelColumn", stage::tabletLayout, "fontSize", 15, 21, 30},
    {"WheelColumn", stage::tabletLayout, "rowHeight", 36, 48, 72},
    {"WheelColumn", stage::tabletLayout, "padding", 19, 19, 38},

    {"ColorButton", "skinClass", factory<ColorButtonSkin>()},

    {"ToggleSwitch", "skinClass", factory<ToggleSwitchImageSkin>()},
    {"ToggleSwitch", "borderImage", image("controls/switch-160#1B2430"), image("controls/switch-240#1B2430"),
     image("controls/switch-320#1B2430")},
    {"ToggleSwitch", "selectionOnImage", image("controls/switch-160#2068B0"), image("controls/switch-240#2068B0"),
     image("controls/switch-320#2068B0")},
    {"ToggleSwitch", "thumbImage", image("controls/switch-160#B3BECC"), image("controls/switch-240#B3BECC"),
     image("controls/switch-320#B3BECC")},
};
}  // namespace

void addPickerStyles(stage::StyleSheet& styles) { styles.add(pickerRows); }

}  // namespace ui
