/*
 * Gives buttons their skin classes and the radio button its sizes and icons, all in one constant
 * table added by one call.
 */
#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"
#include "ui/skins/UiStyles.h"
#include "ui/skins/buttons/DialogButtonSkin.h"
#include "ui/skins/buttons/FixedImageButtonSkin.h"
#include "ui/skins/buttons/RadioButtonSkin.h"
#include "ui/skins/buttons/TransparentButtonSkin.h"

namespace ui {

using stage::factory;
using stage::image;

namespace {
// A row has either one value for all screens or three, from the smallest to the largest: the radio
// button's font sizes are 12, 18 and 24, its heights 28, 42 and 56. A primary button changes only
// "selectedColor", which DialogButtonSkin reads for the label while the button is pressed.
constexpr stage::StyleRow buttonRows[] = {
    {"Button", "skinClass", factory<DialogButtonSkin>()},
    {".primary", "selectedColor", stage::look::ground},
    {".transparentButton", "skinClass", factory<TransparentButtonSkin>()},
    {".imageButton", "skinClass", factory<FixedImageButtonSkin>()},

    {".radioButton", "skinClass", factory<RadioButtonSkin>()},
    {".radioButton", "fontWeight", "normal"},
    {".radioButton", "fontSize", 12, 18, 24},
    {".radioButton", "controlHeight", 28, 42, 56},
    {".radioButton", "normalIcon", image("controls/radio@16"), image("controls/radio@24"), image("controls/radio")},
    {".radioButton", "selectedIcon", image("controls/radio-selected@16"), image("controls/radio-selected@24"),
     image("controls/radio-selected")},
};
}  // namespace

void addButtonStyles(stage::StyleSheet& styles) { styles.add(buttonRows); }

}  // namespace ui
