#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"
#include "ui/skins/UiStyles.h"
#include "ui/skins/lists/DetailedListHeaderSkin.h"
#include "ui/skins/lists/DetailedListSkin.h"
#include "ui/skins/lists/GridSkins.h"
#include "ui/skins/lists/PagerControlSkin.h"

namespace ui {

namespace {

using stage::anyDensity, stage::anyLayout, stage::factory, stage::image;
namespace look = stage::look;

constexpr base::Insets lineBelow{0, 0, 0, 1};

constexpr stage::StyleRow listRows[] = {
    {"List", "skinClass", factory<ListSkin>()},
    {"AdvancedList", "skinClass", factory<AdvancedListSkin>()},
    {"AdvancedList", "contentBackgroundColor", look::ground},

    {"DetailedList", "skinClass", factory<DetailedListSkin>()},
    {"DetailedList", "rowSkin", image("lists/row", lineBelow)},
    {"DetailedList", "rowSkinOdd", image("lists/row", lineBelow)},
    {"DetailedList", "rowSkinEven", image("lists/row", lineBelow)},
    {"DetailedList", "rowSkinSelected", image("lists/selected-2", {2, 0, 0, 1}),
     image("lists/selected-3", {3, 0, 0, 1}), image("lists/selected-4", {4, 0, 0, 1})},
    {"DetailedList", "footerSkin", image("lists/footer-28"), image("lists/footer-42"), image("lists/footer-56")},
    {"DetailedList", "footerLabelStyle", "footerLabelStyle"},
    {".refreshedList", anyDensity, anyLayout, "skinClass", factory<DynamicListSkin>()},  // by pulling it down
    {"DetailedListItemRenderer", "defaultBackgroundColor", look::ground},
    {"global", "separatorTopColor", look::line},
    {"global", "separatorBottomColor", look::ground},

    {"DetailedListHeader", "skinClass", factory<DetailedListHeaderSkin>()},
    {"DetailedListHeader", "headerLabelStyle", "headerLabelStyle"},
    {"DetailedListHeader", "headerSkin", image("lists/header-28"), image("lists/header-44"),
     image("lists/header-56")},
    {"DetailedListHeader", "headerDropDownSkin", image("lists/dropdown@23", {4, 0, 12, 0}),
     image("lists/dropdown@36", {6, 0, 19, 0}), image("lists/dropdown", {8, 0, 24, 0})},
    {"DetailedListHeader", "iconAscendingSelected", image("lists/ascending@4"), image("lists/ascending@5"),
     image("lists/ascending")},
    {"DetailedListHeader", "iconDescendingSelected", image("lists/descending@4"), image("lists/descending@5"),
     image("lists/descending")},

    {"AdvancedListGroupItemRenderer", "backgroundSkin", image("lists/group", lineBelow)},
    {"AdvancedListGroupItemRenderer", "fontWeight", "medium"},
    {"AdvancedListGroupItemRenderer", "expandSkin", image("icons/expand@16#B3BECC"),
     image("icons/expand@24#B3BECC"), image("icons/expand@32#B3BECC")},
    {"AdvancedListGroupItemRenderer", "collapseSkin", image("icons/collapse@16#B3BECC"),
     image("icons/collapse@24#B3BECC"), image("icons/collapse@32#B3BECC")},
    {"AdvancedListGroupItemRenderer", "rowHeight", 34, 50, 66},

    {"CheckedList", "iconChecked", image("lists/checked@16"), image("lists/checked@24"), image("lists/checked")},
    {"CheckedList", "iconUnchecked", image("lists/unchecked-16"), image("lists/unchecked-24"),
     image("lists/unchecked-32")},
    {"CheckedList", "iconExpand", image("icons/right@20#B3BECC"), image("icons/right@30#B3BECC"),
     image("icons/right@40#B3BECC")},
    {"CheckedList", "iconFlagNormal", image("icons/flag@20#B3BECC"), image("icons/flag@30#B3BECC"),
     image("icons/flag@40#B3BECC")},
    {"CheckedList", "iconFlagSelected", image("icons/flagged@20#5AA6FF"), image("icons/flagged@30#5AA6FF"),
     image("icons/flagged@40#5AA6FF")},
    {"CheckedListItemRenderer", "rowHeight", 40, 60, 80},
    {"CheckedListItemRenderer", "skinNormal", image("lists/row", lineBelow)},
    {"CheckedListItemRenderer", "skinSelected", image("lists/selected-2", {2, 0, 0, 1}),
     image("lists/selected-3", {3, 0, 0, 1}), image("lists/selected-4", {4, 0, 0, 1})},
    {"CheckedListItemRenderer", "backgroundColor", look::ground},
    {"CheckedListItemRenderer", "disabledColor", look::raised},
    {"CheckedListItemRenderer", "horizontalGap", 10, 15, 20},
    {"CheckedListItemRenderer", "paddingTop", 6, 9, 12},
    {"CheckedListItemRenderer", "paddingBottom", 6, 9, 12},

    {"PagerControl", "skinClass", factory<PagerControlSkin>()},
    {"PagerControlItemRenderer", "skinIndicatorEmpty", image("lists/step-empty@24"), image("lists/step-empty@36"),
     image("lists/step-empty")},
    {"PagerControlItemRenderer", "skinIndicatorFilled", image("lists/step-current@24"),
     image("lists/step-current@36"), image("lists/step-current")},
    {"PagerControlItemRenderer", "skinIndicatorChecked", image("lists/step-done@24"), image("lists/step-done@36"),
     image("lists/step-done")},
    {"PagerControlItemRenderer", "skinBarEmpty", image("lists/bar-empty@2"), image("lists/bar-empty@3"),
     image("lists/bar-empty")},
    {"PagerControlItemRenderer", "skinBarFilled", image("lists/bar-filled@2"), image("lists/bar-filled@3"),
     image("lists/bar-filled")},
    {"PagerControlItemRenderer", "backgroundColor", look::ground},
    {"PagerControlItemRenderer", "color", look::text3},
    {"PagerControlItemRenderer", "colorFilled", look::onDeep},
    {"PagerControlItemRenderer", "fontWeight", "medium"},
    {"PagerControlItemRenderer", "textAlign", "center"},

    {"MobileDataGrid", "skinClass", factory<MobileDataGridSkin>()},
    {"MobileDataGridHeader", "skinClass", factory<MobileDataGridHeaderSkin>()},
    {"MobileColumnRenderer", "skinClass", factory<HeadSkin>()},
    {"DataGridWidget", "skinClass", factory<DataGridWidgetSkin>()},
    {"DataGridWidgetHeader", "skinClass", factory<HeadSkin>()},
    {"MobileColumnRenderer", "color", look::text3},
    {"MobileColumnRenderer", "fontSize", 11, 15, 20},
    {"MobileColumnRenderer", "controlHeight", 28, 44, 56},
    {"MobileColumnRenderer", "padding", 8, 13, 18},
    {"DataGridWidgetHeader", "controlHeight", 28, 44, 56},
    {"DataGridWidgetHeader", "padding", 8, 13, 18},

    {".accountCalloutTitle", "fontSize", 15, 22, 30},
    {".accountCalloutTitle", "fontWeight", "medium"},
};

}  // namespace

void addListStyles(stage::StyleSheet& styles) { styles.add(listRows); }

}  // namespace ui
