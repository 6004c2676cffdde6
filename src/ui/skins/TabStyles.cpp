/*
 * Keeps the looks of tab bars, their scroll buttons, their items and their badges in one constant
 * table and hands it to a style sheet in a single call. A row gives a selector, a density, a
 * layout, a property and the value for that combination. Values that suit all screens stand once
 * under anyDensity, the others once for each of 320, 240 and 160. Nothing is measured or drawn
 * here: the rows only name images and numbers and supply factories for the skins.
 */
#include "stage/StageStyles.h"
#include "ui/skins/BadgeControlSkin.h"
#include "ui/skins/ControlStyles.h"
#include "ui/skins/TabControlSkin.h"

namespace ui {

using stage::anyDensity;
using stage::anyLayout;
using stage::factory;
using stage::image;

namespace {

// For one selector a property stands either under anyDensity or under all three densities, never
// both, so no two rows of a selector compete and their order in the table decides nothing. A new
// property that depends on the density therefore needs three rows; with one left out, that density
// gets no value from this table. The number that ends an image name matches the density of its
// row. At 240, for example, an item renderer gets 13 at the left and 12 at the right, 25 together;
// the left is one more than the right in each density.
constexpr stage::StyleRow tabRows[] = {
    {"TabControl", anyDensity, anyLayout, "skinClass", factory<TabControlSkin>()},
    {"TabControl", anyDensity, anyLayout, "badgePaddingTop", 0},
    {"TabControl", 320, anyLayout, "backgroundImage", image("tabs/ground-320")},
    {"TabControl", 240, anyLayout, "backgroundImage", image("tabs/ground-240")},
    {"TabControl", 160, anyLayout, "backgroundImage", image("tabs/ground-160")},
    {"TabControl", 320, anyLayout, "selectionImage", image("tabs/selected-320")},
    {"TabControl", 240, anyLayout, "selectionImage", image("tabs/selected-240")},
    {"TabControl", 160, anyLayout, "selectionImage", image("tabs/selected-160")},
    {"TabControl", 320, anyLayout, "separatorImage", image("tabs/separator-320")},
    {"TabControl", 240, anyLayout, "separatorImage", image("tabs/separator-240")},
    {"TabControl", 160, anyLayout, "separatorImage", image("tabs/separator-160")},

    {".buttonTabScrollLeft", 320, anyLayout, "normalSkin", image("tabs/scroll-left-320")},
    {".buttonTabScrollLeft", 240, anyLayout, "normalSkin", image("tabs/scroll-left-240")},
    {".buttonTabScrollLeft", 160, anyLayout, "normalSkin", image("tabs/scroll-left-160")},
    {".buttonTabScrollRight", 320, anyLayout, "normalSkin", image("tabs/scroll-right-320")},
    {".buttonTabScrollRight", 240, anyLayout, "normalSkin", image("tabs/scroll-right-240")},
    {".buttonTabScrollRight", 160, anyLayout, "normalSkin", image("tabs/scroll-right-160")},

    {"TabControlItemRenderer", anyDensity, anyLayout, "labelStyle", "tabLabel"},
    {"TabControlItemRenderer", anyDensity, anyLayout, "detailLabelStyle", "tabDetailsLabel"},
    {"TabControlItemRenderer", 320, anyLayout, "paddingLeft", 18},
    {"TabControlItemRenderer", 240, anyLayout, "paddingLeft", 13},
    {"TabControlItemRenderer", 160, anyLayout, "paddingLeft", 8},
    {"TabControlItemRenderer", 320, anyLayout, "paddingRight", 17},
    {"TabControlItemRenderer", 240, anyLayout, "paddingRight", 12},
    {"TabControlItemRenderer", 160, anyLayout, "paddingRight", 7},
    {"TabControlItemRenderer", 320, anyLayout, "paddingTop", 26},
    {"TabControlItemRenderer", 240, anyLayout, "paddingTop", 19},
    {"TabControlItemRenderer", 160, anyLayout, "paddingTop", 13},
    {"TabControlItemRenderer", 320, anyLayout, "paddingBottom", 10},
    {"TabControlItemRenderer", 240, anyLayout, "paddingBottom", 8},
    {"TabControlItemRenderer", 160, anyLayout, "paddingBottom", 4},
    {"TabControlItemRenderer", 320, anyLayout, "horizontalGap", 10},
    {"TabControlItemRenderer", 240, anyLayout, "horizontalGap", 8},
    {"TabControlItemRenderer", 160, anyLayout, "horizontalGap", 5},

    {"BadgeControl", anyDensity, anyLayout, "skinClass", factory<BadgeControlSkin>()},
    {"BadgeControl", anyDensity, anyLayout, "color", stage::look::ground},
    {"BadgeControl", anyDensity, anyLayout, "fontWeight", "bold"},
    {"BadgeControl", 320, anyLayout, "fontSize", 18},
    {"BadgeControl", 240, anyLayout, "fontSize", 14},
    {"BadgeControl", 160, anyLayout, "fontSize", 10},
    {"BadgeControl", 320, anyLayout, "paddingTop", -2},
    {"BadgeControl", 240, anyLayout, "paddingTop", -2},
    {"BadgeControl", 160, anyLayout, "paddingTop", -2},
    {"BadgeControl", 320, anyLayout, "backgroundImage", image("tabs/badge-320")},
    {"BadgeControl", 240, anyLayout, "backgroundImage", image("tabs/badge-240")},
    {"BadgeControl", 160, anyLayout, "backgroundImage", image("tabs/badge-160")},
};

}  // namespace

// The table is local to this file, so other files reach its rows only through this call. It has
// static storage and stays valid until the program ends.
void addTabStyles(stage::StyleSheet& styles) { styles.add(tabRows); }

}  // namespace ui
