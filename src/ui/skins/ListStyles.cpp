/*
 * Gives a style sheet the looks of lists, list headers, row renderers, the pager and the data
 * grids. One compile-time table holds the rows, and addListStyles passes it on whole. A row reads
 * selector, density, layout, property, value, where the value may be a skin factory, a picture, a
 * number, a colour from look or a string. Each row here is for any layout, so phones and tablets
 * are served alike and density alone chooses between values. A property that depends on density
 * has three rows, for 320, 240 and 160; when adding one, write all three.
 */
#include "stage/StageStyles.h"
#include "ui/skins/DetailedListHeaderSkin.h"
#include "ui/skins/DetailedListSkin.h"
#include "ui/skins/GridSkins.h"
#include "ui/skins/PagerControlSkin.h"
#include "ui/skins/UiStyles.h"

namespace ui {

namespace {

using stage::anyDensity, stage::anyLayout, stage::factory, stage::image;
namespace look = stage::look;

// Used where a picture serves all densities: the three plain row skins of DetailedList, the normal
// skin of CheckedListItemRenderer and the ground of group rows. Only the fourth inset is set, and
// it stays 1 whatever the density. The pictures for selected rows keep that same 1 in fourth place
// and add a first inset that does change, 4, 3 or 2, which is also the number in the picture's
// name: lists/selected-4 goes with {4, 0, 0, 1}. If the line in lists/row ever changes thickness,
// this constant and the insets of the selected pictures have to be looked at together.
constexpr base::Insets lineBelow{0, 0, 0, 1};

// Rows that must agree are spread over several selectors. Odd, even and plain rows name one
// picture, so stripes appear as soon as one of them is changed alone. MobileColumnRenderer and
// DataGridWidgetHeader share HeadSkin and repeat the same heights and paddings; change both to
// keep the two grids level. Header heights are 56, 44 and 28, as in the names of the header
// pictures, but the footers go 56, 42, 28. So don't compute one density from another: rowHeight 66
// would halve to 33 and is 34, and padding 18 would halve to 9 and is 8.
constexpr stage::StyleRow listRows[] = {
    {"List", anyDensity, anyLayout, "skinClass", factory<ListSkin>()},
    {"AdvancedList", anyDensity, anyLayout, "skinClass", factory<AdvancedListSkin>()},
    {"AdvancedList", anyDensity, anyLayout, "contentBackgroundColor", look::ground},

    {"DetailedList", anyDensity, anyLayout, "skinClass", factory<DetailedListSkin>()},
    {"DetailedList", anyDensity, anyLayout, "rowSkin", image("lists/row", lineBelow)},
    {"DetailedList", anyDensity, anyLayout, "rowSkinOdd", image("lists/row", lineBelow)},
    {"DetailedList", anyDensity, anyLayout, "rowSkinEven", image("lists/row", lineBelow)},
    {"DetailedList", 320, anyLayout, "rowSkinSelected", image("lists/selected-4", {4, 0, 0, 1})},
    {"DetailedList", 240, anyLayout, "rowSkinSelected", image("lists/selected-3", {3, 0, 0, 1})},
    {"DetailedList", 160, anyLayout, "rowSkinSelected", image("lists/selected-2", {2, 0, 0, 1})},
    {"DetailedList", 320, anyLayout, "footerSkin", image("lists/footer-56")},
    {"DetailedList", 240, anyLayout, "footerSkin", image("lists/footer-42")},
    {"DetailedList", 160, anyLayout, "footerSkin", image("lists/footer-28")},
    {"DetailedList", anyDensity, anyLayout, "footerLabelStyle", "footerLabelStyle"},
    {".refreshedList", anyDensity, anyLayout, "skinClass", factory<DynamicListSkin>()},  // by pulling it down
    {"DetailedListItemRenderer", anyDensity, anyLayout, "defaultBackgroundColor", look::ground},
    {"global", anyDensity, anyLayout, "separatorTopColor", look::line},
    {"global", anyDensity, anyLayout, "separatorBottomColor", look::ground},

    {"DetailedListHeader", anyDensity, anyLayout, "skinClass", factory<DetailedListHeaderSkin>()},
    {"DetailedListHeader", anyDensity, anyLayout, "headerLabelStyle", "headerLabelStyle"},
    {"DetailedListHeader", 320, anyLayout, "headerSkin", image("lists/header-56")},
    {"DetailedListHeader", 240, anyLayout, "headerSkin", image("lists/header-44")},
    {"DetailedListHeader", 160, anyLayout, "headerSkin", image("lists/header-28")},
    {"DetailedListHeader", 320, anyLayout, "headerDropDownSkin", image("lists/dropdown", {8, 0, 24, 0})},
    {"DetailedListHeader", 240, anyLayout, "headerDropDownSkin", image("lists/dropdown@36", {6, 0, 19, 0})},
    {"DetailedListHeader", 160, anyLayout, "headerDropDownSkin", image("lists/dropdown@23", {4, 0, 12, 0})},
    {"DetailedListHeader", 320, anyLayout, "iconAscendingSelected", image("lists/ascending")},
    {"DetailedListHeader", 240, anyLayout, "iconAscendingSelected", image("lists/ascending@5")},
    {"DetailedListHeader", 160, anyLayout, "iconAscendingSelected", image("lists/ascending@4")},
    {"DetailedListHeader", 320, anyLayout, "iconDescendingSelected", image("lists/descending")},
    {"DetailedListHeader", 240, anyLayout, "iconDescendingSelected", image("lists/descending@5")},
    {"DetailedListHeader", 160, anyLayout, "iconDescendingSelected", image("lists/descending@4")},

    {"AdvancedListGroupItemRenderer", anyDensity, anyLayout, "backgroundSkin", image("lists/group", lineBelow)},
    {"AdvancedListGroupItemRenderer", anyDensity, anyLayout, "fontWeight", "medium"},
    {"AdvancedListGroupItemRenderer", 320, anyLayout, "expandSkin", image("icons/right@30#B3BECC")},
    {"AdvancedListGroupItemRenderer", 240, anyLayout, "expandSkin", image("icons/right@22#B3BECC")},
    {"AdvancedListGroupItemRenderer", 160, anyLayout, "expandSkin", image("icons/right@15#B3BECC")},
    {"AdvancedListGroupItemRenderer", 320, anyLayout, "collapseSkin", image("icons/drop@30#B3BECC")},
    {"AdvancedListGroupItemRenderer", 240, anyLayout, "collapseSkin", image("icons/drop@22#B3BECC")},
    {"AdvancedListGroupItemRenderer", 160, anyLayout, "collapseSkin", image("icons/drop@15#B3BECC")},
    {"AdvancedListGroupItemRenderer", 320, anyLayout, "rowHeight", 66},
    {"AdvancedListGroupItemRenderer", 240, anyLayout, "rowHeight", 50},
    {"AdvancedListGroupItemRenderer", 160, anyLayout, "rowHeight", 34},

    {"CheckedList", 320, anyLayout, "iconChecked", image("lists/checked")},
    {"CheckedList", 240, anyLayout, "iconChecked", image("lists/checked@24")},
    {"CheckedList", 160, anyLayout, "iconChecked", image("lists/checked@16")},
    {"CheckedList", 320, anyLayout, "iconUnchecked", image("lists/unchecked-32")},
    {"CheckedList", 240, anyLayout, "iconUnchecked", image("lists/unchecked-24")},
    {"CheckedList", 160, anyLayout, "iconUnchecked", image("lists/unchecked-16")},
    {"CheckedList", 320, anyLayout, "iconExpand", image("icons/right@40#B3BECC")},
    {"CheckedList", 240, anyLayout, "iconExpand", image("icons/right@30#B3BECC")},
    {"CheckedList", 160, anyLayout, "iconExpand", image("icons/right@20#B3BECC")},
    {"CheckedList", 320, anyLayout, "iconFlagNormal", image("icons/flag@40#B3BECC")},
    {"CheckedList", 240, anyLayout, "iconFlagNormal", image("icons/flag@30#B3BECC")},
    {"CheckedList", 160, anyLayout, "iconFlagNormal", image("icons/flag@20#B3BECC")},
    {"CheckedList", 320, anyLayout, "iconFlagSelected", image("icons/flagged@40#5AA6FF")},
    {"CheckedList", 240, anyLayout, "iconFlagSelected", image("icons/flagged@30#5AA6FF")},
    {"CheckedList", 160, anyLayout, "iconFlagSelected", image("icons/flagged@20#5AA6FF")},
    {"CheckedListItemRenderer", anyDensity, anyLayout, "skinNormal", image("lists/row", lineBelow)},
    {"CheckedListItemRenderer", 320, anyLayout, "skinSelected", image("lists/selected-4", {4, 0, 0, 1})},
    {"CheckedListItemRenderer", 240, anyLayout, "skinSelected", image("lists/selected-3", {3, 0, 0, 1})},
    {"CheckedListItemRenderer", 160, anyLayout, "skinSelected", image("lists/selected-2", {2, 0, 0, 1})},
    {"CheckedListItemRenderer", anyDensity, anyLayout, "backgroundColor", look::ground},
    {"CheckedListItemRenderer", anyDensity, anyLayout, "disabledColor", look::raised},
    {"CheckedListItemRenderer", 320, anyLayout, "horizontalGap", 20},
    {"CheckedListItemRenderer", 240, anyLayout, "horizontalGap", 15},
    {"CheckedListItemRenderer", 160, anyLayout, "horizontalGap", 10},
    {"CheckedListItemRenderer", 320, anyLayout, "paddingTop", 12},
    {"CheckedListItemRenderer", 240, anyLayout, "paddingTop", 9},
    {"CheckedListItemRenderer", 160, anyLayout, "paddingTop", 6},
    {"CheckedListItemRenderer", 320, anyLayout, "paddingBottom", 12},
    {"CheckedListItemRenderer", 240, anyLayout, "paddingBottom", 9},
    {"CheckedListItemRenderer", 160, anyLayout, "paddingBottom", 6},

    {"PagerControl", anyDensity, anyLayout, "skinClass", factory<PagerControlSkin>()},
    {"PagerControlItemRenderer", 320, anyLayout, "skinIndicatorEmpty", image("lists/step-empty")},
    {"PagerControlItemRenderer", 240, anyLayout, "skinIndicatorEmpty", image("lists/step-empty@36")},
    {"PagerControlItemRenderer", 160, anyLayout, "skinIndicatorEmpty", image("lists/step-empty@24")},
    {"PagerControlItemRenderer", 320, anyLayout, "skinIndicatorFilled", image("lists/step-current")},
    {"PagerControlItemRenderer", 240, anyLayout, "skinIndicatorFilled", image("lists/step-current@36")},
    {"PagerControlItemRenderer", 160, anyLayout, "skinIndicatorFilled", image("lists/step-current@24")},
    {"PagerControlItemRenderer", 320, anyLayout, "skinIndicatorChecked", image("lists/step-done")},
    {"PagerControlItemRenderer", 240, anyLayout, "skinIndicatorChecked", image("lists/step-done@36")},
    {"PagerControlItemRenderer", 160, anyLayout, "skinIndicatorChecked", image("lists/step-done@24")},
    {"PagerControlItemRenderer", 320, anyLayout, "skinBarEmpty", image("lists/bar-empty")},
    {"PagerControlItemRenderer", 240, anyLayout, "skinBarEmpty", image("lists/bar-empty@3")},
    {"PagerControlItemRenderer", 160, anyLayout, "skinBarEmpty", image("lists/bar-empty@2")},
    {"PagerControlItemRenderer", 320, anyLayout, "skinBarFilled", image("lists/bar-filled")},
    {"PagerControlItemRenderer", 240, anyLayout, "skinBarFilled", image("lists/bar-filled@3")},
    {"PagerControlItemRenderer", 160, anyLayout, "skinBarFilled", image("lists/bar-filled@2")},
    {"PagerControlItemRenderer", anyDensity, anyLayout, "backgroundColor", look::ground},
    {"PagerControlItemRenderer", anyDensity, anyLayout, "color", look::text3},
    {"PagerControlItemRenderer", anyDensity, anyLayout, "colorFilled", look::onDeep},
    {"PagerControlItemRenderer", anyDensity, anyLayout, "fontWeight", "medium"},
    {"PagerControlItemRenderer", anyDensity, anyLayout, "textAlign", "center"},

    {"MobileDataGrid", anyDensity, anyLayout, "skinClass", factory<MobileDataGridSkin>()},
    {"MobileDataGridHeader", anyDensity, anyLayout, "skinClass", factory<MobileDataGridHeaderSkin>()},
    {"MobileColumnRenderer", anyDensity, anyLayout, "skinClass", factory<HeadSkin>()},
    {"DataGridWidget", anyDensity, anyLayout, "skinClass", factory<DataGridWidgetSkin>()},
    {"DataGridWidgetHeader", anyDensity, anyLayout, "skinClass", factory<HeadSkin>()},
    {"MobileColumnRenderer", anyDensity, anyLayout, "color", look::text3},
    {"MobileColumnRenderer", 320, anyLayout, "fontSize", 20},
    {"MobileColumnRenderer", 240, anyLayout, "fontSize", 15},
    {"MobileColumnRenderer", 160, anyLayout, "fontSize", 11},
    {"MobileColumnRenderer", 320, anyLayout, "controlHeight", 56},
    {"MobileColumnRenderer", 240, anyLayout, "controlHeight", 44},
    {"MobileColumnRenderer", 160, anyLayout, "controlHeight", 28},
    {"MobileColumnRenderer", 320, anyLayout, "padding", 18},
    {"MobileColumnRenderer", 240, anyLayout, "padding", 13},
    {"MobileColumnRenderer", 160, anyLayout, "padding", 8},
    {"DataGridWidgetHeader", 320, anyLayout, "controlHeight", 56},
    {"DataGridWidgetHeader", 240, anyLayout, "controlHeight", 44},
    {"DataGridWidgetHeader", 160, anyLayout, "controlHeight", 28},
    {"DataGridWidgetHeader", 320, anyLayout, "padding", 18},
    {"DataGridWidgetHeader", 240, anyLayout, "padding", 13},
    {"DataGridWidgetHeader", 160, anyLayout, "padding", 8},

    {".accountCalloutTitle", 320, anyLayout, "fontSize", 30},
    {".accountCalloutTitle", 240, anyLayout, "fontSize", 22},
    {".accountCalloutTitle", 160, anyLayout, "fontSize", 15},
    {".accountCalloutTitle", anyDensity, anyLayout, "fontWeight", "medium"},
};

}  // namespace

// The table above has internal linkage, so other source files reach its rows through this
// function, which therefore stays outside the unnamed namespace. Being constexpr, the table is
// complete before any code runs, and the call is possible even during the start-up of static
// objects. In return each new row must be a constant expression, its factory and image calls
// included. Rows are handed over in the order written. Nothing here remembers an earlier call, so
// call it once for a sheet.
void addListStyles(stage::StyleSheet& styles) { styles.add(listRows); }

}  // namespace ui
