// The bars around pages, and dialogs.
#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"
#include "ui/skins/ControlStyles.h"
#include "ui/skins/views/FXActionBarSkin.h"
#include "ui/skins/views/MenuCalloutSkin.h"
#include "ui/skins/views/NavigatorSkins.h"
#include "ui/skins/views/PopupDialogViewSkin.h"
#include "ui/skins/views/TradingDialogSkin.h"

namespace ui {

using stage::anyDensity;
using stage::anyLayout;
using stage::factory;
using stage::image;

namespace {

constexpr stage::StyleRow navigatorRows[] = {
    {"EntViewNavigator", "skinClass", factory<ViewNavigatorSkin>()},
    {".childNavigator", "skinClass", factory<ChildViewNavigatorSkin>()},
    {"BaseView", "skinClass", factory<ViewSkin>()},

    {"LogoActionBar", "skinClass", factory<FXActionBarSkin>()},
    {"LogoActionBar", "backgroundSkin", image("bars/action-bar-160"), image("bars/action-bar-240"),
     image("bars/action-bar-320")},
    {"LogoActionBar", "logoSkin", image("bars/logo-160"), image("bars/logo-240"), image("bars/logo-320")},
    {"LogoActionBar", anyDensity, anyLayout, "paddingBottom", 1},  // its line stays free
    {"LogoActionBar", "titlePadding", 10, 15, 20},

    {".actionBarSeparator", "skinClass", factory<SeparatorSkin>()},
    {".actionBarSeparator", "image", image("bars/separator")},

    {".actionBarButton", "skinClass", factory<ActionBarButtonSkin>()},
    {".actionBarButton", 320, anyLayout, "padding", 22.5},  // an icon alone has a slot of 85, 60 or 47
    {".actionBarButton", 240, anyLayout, "padding", 15},
    {".actionBarButton", 160, anyLayout, "padding", 13.5},

    {".backButton", "skinClass", factory<ActionBarButtonSkin>()},
    {".backButton", "backgroundColor", stage::look::ground},
    {".backButton", "color", stage::look::text2},
    {".backButton", "fontWeight", "normal"},
    {".backButton", "icon", image("icons/back@18#B3BECC"), image("icons/back@27#B3BECC"),
     image("icons/back@36#B3BECC")},
    {".backButton", "fontSize", 12, 18, 24},
    {".backButton", "padding", 10, 15, 20},
    {".backButton", "gap", 2, 3, 4},

    {".actionBarCancelButton", "backgroundColor", stage::look::ground},
    {".actionBarCancelButton", "color", stage::look::text2},
    {".actionBarCancelButton", "fontWeight", "normal"},
    {".actionBarAddButton", "backgroundColor", stage::look::ground},
    {".actionBarIconNextButton", "icon", image("icons/chart-next@18"), image("icons/chart-next@27"),
     image("icons/chart-next@36")},
    {".actionBarIconNextButton", "iconPlacement", "right"},
    {".actionBarIconNextButton", "gap", 4, 6, 8},
};

void addActionBarTextButtons(stage::StyleSheet& styles) {
    namespace look = stage::look;
    for (const auto* name :
         {".actionBarCancelButton", ".actionBarAddButton", ".actionBarIconNextButton", ".actionBarPrimaryButton"}) {
        const stage::StyleRow rows[] = {{name, "skinClass", factory<ActionBarButtonSkin>()},
                                        {name, "fontSize", 12, 18, 24}};
        styles.add(rows);
    }
    for (const auto* name : {".actionBarIconNextButton", ".actionBarPrimaryButton"}) {
        const stage::StyleRow rows[] = {
            {name, "backgroundColor", look::deep}, {name, "pressedColor", look::you},
            {name, "color", look::onDeep},         {name, "pressedTextColor", look::ground},
            {name, "edgeColor", look::you},        {name, "edgeWidth", 2, 3, 4}};
        styles.add(rows);
    }
}

constexpr base::Insets frame{2, 2, 2, 2};

constexpr stage::StyleRow dialogRows[] = {
    {"PopupDialogView", "skinClass", factory<PopupDialogViewSkin>()},
    {"PopupDialogView", "backgroundImage", image("popups/ground", frame)},
    {"PopupDialogView", "separatorImage", image("bars/line")},
    {".borderlessPopup", "skinClass", factory<BorderlessPopupDialogViewSkin>()},

    {"TradingDialogView", "skinClass", factory<TradingDialogSkin>()},
    {"TradingDialogView", "backgroundColor", stage::look::raised},
    {"TradingDialogView", "borderColor", stage::look::edge},
    {"LoadingPopup", "borderWidth", 1},
    {"IdleLogoutWarningView", "borderWidth", 1},
    {".tabletDialogTitle", "fontWeight", "medium"},
    {".tabletDialogTitle", "fontSize", 16, 22, 32},

    {".popupMenuCallout", "skinClass", factory<MenuCalloutSkin>()},
    {".popupMenuCallout", "borderImage", image("popups/ground", frame)},
    {".popupMenuCallout", "arrowLength", MenuCalloutSkin::arrowSize.width},
    {"MenuCalloutArrow", "image", image("popups/menu-arrow")},
};

}  // namespace

void addViewStyles(stage::StyleSheet& styles) {
    styles.add(navigatorRows);
    addActionBarTextButtons(styles);
    styles.add(dialogRows);
}

}  // namespace ui
