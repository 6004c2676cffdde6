/*
 * Holds the styles of tab bars, their tabs and their badges as one table fixed at compile time,
 * and hands it to a style sheet in a single call. A row names a type, or a style name with a
 * leading dot, then the style and either one value or three. Three values belong to the densities
 * 160, 240 and 320 in that order, as the image names show.
 */
#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"
#include "ui/skins/ControlStyles.h"
#include "ui/skins/views/BadgeControlSkin.h"
#include "ui/skins/views/TabControlSkin.h"

namespace ui {

using stage::factory;
using stage::image;

namespace {

// Numbers follow the same order as images: the paddingLeft 8, 13, 18 of a tab is 8 at 160 and 18
// at 320. A tabletLayout row gives another value for that layout only, so paddingTop at 160 is 13
// in general and 10 there.
constexpr stage::StyleRow tabRows[] = {
    {"TabControl", "skinClass", factory<TabControlSkin>()},
    {"TabControl", "badgePaddingTop", 0},
    {"TabControl", "backgroundImage", image("tabs/ground-160"), image("tabs/ground-240"), image("tabs/ground-320")},
    {"TabControl", "selectionImage", image("tabs/selected-160"), image("tabs/selected-240"),
     image("tabs/selected-320")},
    {"TabControl", "separatorImage", image("tabs/separator-160"), image("tabs/separator-240"),
     image("tabs/separator-320")},

    {".buttonTabScrollLeft", "normalSkin", image("tabs/scroll-left-160"), image("tabs/scroll-left-240"),
     image("tabs/scroll-left-320")},
    {".buttonTabScrollRight", "normalSkin", image("tabs/scroll-right-160"), image("tabs/scroll-right-240"),
     image("tabs/scroll-right-320")},

    {"TabControlItemRenderer", "labelStyle", "tabLabel"},
    {"TabControlItemRenderer", "detailLabelStyle", "tabDetailsLabel"},
    {"TabControlItemRenderer", "paddingLeft", 8, 13, 18},
    {"TabControlItemRenderer", "paddingRight", 7, 12, 17},
    {"TabControlItemRenderer", "paddingTop", 13, 19, 26},
    {"TabControlItemRenderer", "paddingBottom", 4, 8, 10},
    {"TabControlItemRenderer", stage::tabletLayout, "paddingTop", 10, 15, 20},
    {"TabControlItemRenderer", stage::tabletLayout, "paddingBottom", 2, 3, 4},
    {"TabControlItemRenderer", "horizontalGap", 5, 8, 10},

    {"BadgeControl", "skinClass", factory<BadgeControlSkin>()},
    {"BadgeControl", "color", stage::look::ground},
    {"BadgeControl", "fontWeight", "bold"},
    {"BadgeControl", "fontSize", 10, 14, 18},
    {"BadgeControl", "paddingTop", -2, -2, -2},
    {"BadgeControl", "backgroundImage", image("tabs/badge-160"), image("tabs/badge-240"), image("tabs/badge-320")},
};

}  // namespace

// The table has static storage, so its rows stay valid after this call.
void addTabStyles(stage::StyleSheet& styles) { styles.add(tabRows); }

}  // namespace ui
