#include "stage/StageStyles.h"
#include "ui/skins/DetailedListHeaderSkin.h"
#include "ui/skins/DetailedListSkin.h"
#include "ui/skins/UiStyles.h"

namespace ui {

namespace {

using stage::anyDensity, stage::anyLayout, stage::factory, stage::image;
namespace look = stage::look;

constexpr base::Insets lineBelow{0, 0, 0, 1};

constexpr stage::StyleRow listRows[] = {
    {"List", anyDensity, anyLayout, "skinClass", factory<ListSkin>()},
    {"AdvancedList", anyDensity, anyLayout, "skinClass", factory<AdvancedListSkin>()},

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
};

}  // namespace

void addListStyles(stage::StyleSheet& styles) { styles.add(listRows); }

}  // namespace ui
