#include "stage/StageStyles.h"
#include "ui/skins/DialogButtonSkin.h"
#include "ui/skins/FixedImageButtonSkin.h"
#include "ui/skins/RadioButtonSkin.h"
#include "ui/skins/TransparentButtonSkin.h"
#include "ui/skins/UiStyles.h"

namespace ui {

using stage::anyDensity;
using stage::anyLayout;
using stage::factory;
using stage::image;

namespace {
constexpr stage::StyleRow buttonRows[] = {
    {"Button", anyDensity, anyLayout, "skinClass", factory<DialogButtonSkin>()},
    {".primary", anyDensity, anyLayout, "selectedColor", stage::look::ground},
    {".transparentButton", anyDensity, anyLayout, "skinClass", factory<TransparentButtonSkin>()},
    {".imageButton", anyDensity, anyLayout, "skinClass", factory<FixedImageButtonSkin>()},

    {".radioButton", anyDensity, anyLayout, "skinClass", factory<RadioButtonSkin>()},
    {".radioButton", anyDensity, anyLayout, "fontWeight", "normal"},
    {".radioButton", 320, anyLayout, "fontSize", 24},
    {".radioButton", 240, anyLayout, "fontSize", 18},
    {".radioButton", 160, anyLayout, "fontSize", 12},
    {".radioButton", 320, anyLayout, "controlHeight", 56},
    {".radioButton", 240, anyLayout, "controlHeight", 42},
    {".radioButton", 160, anyLayout, "controlHeight", 28},
    {".radioButton", 320, anyLayout, "normalIcon", image("controls/radio")},
    {".radioButton", 240, anyLayout, "normalIcon", image("controls/radio@24")},
    {".radioButton", 160, anyLayout, "normalIcon", image("controls/radio@16")},
    {".radioButton", 320, anyLayout, "selectedIcon", image("controls/radio-selected")},
    {".radioButton", 240, anyLayout, "selectedIcon", image("controls/radio-selected@24")},
    {".radioButton", 160, anyLayout, "selectedIcon", image("controls/radio-selected@16")},
};
}  // namespace

void addButtonStyles(stage::StyleSheet& styles) { styles.add(buttonRows); }

}  // namespace ui
