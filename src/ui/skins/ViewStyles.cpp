// What stands around pages, and the dialogs that lie over them.
#include "stage/StageStyles.h"
#include "ui/skins/ControlStyles.h"
#include "ui/skins/FXActionBarSkin.h"
#include "ui/skins/NavigatorSkins.h"
#include "ui/skins/PopupDialogViewSkin.h"
#include "ui/skins/TradingDialogSkin.h"

namespace ui {

using stage::anyDensity;
using stage::anyLayout;
using stage::factory;
using stage::image;

namespace {

// Most sizes here follow the densities in the ratio 4 : 3 : 2, as the back button's font sizes 24,
// 18 and 12 and its gaps 4, 3 and 2 do, so a change to one of the three rows usually calls for the
// other two. The padding of .actionBarButton does not: it is what remains of the slot around the
// icon. From 85, 60 and 47, twice 22.5, 15 and 13.5 leave 40, 30 and 20. The back button uses the
// same skin class as .actionBarButton but has its own padding, colours and icons.
constexpr stage::StyleRow navigatorRows[] = {
    {"EntViewNavigator", anyDensity, anyLayout, "skinClass", factory<ViewNavigatorSkin>()},
    {".childNavigator", anyDensity, anyLayout, "skinClass", factory<ChildViewNavigatorSkin>()},
    {"BaseView", anyDensity, anyLayout, "skinClass", factory<ViewSkin>()},

    {"LogoActionBar", anyDensity, anyLayout, "skinClass", factory<FXActionBarSkin>()},
    {"LogoActionBar", 320, anyLayout, "backgroundSkin", image("bars/action-bar-320")},
    {"LogoActionBar", 240, anyLayout, "backgroundSkin", image("bars/action-bar-240")},
    {"LogoActionBar", 160, anyLayout, "backgroundSkin", image("bars/action-bar-160")},
    {"LogoActionBar", 320, anyLayout, "logoSkin", image("bars/logo-320")},
    {"LogoActionBar", 240, anyLayout, "logoSkin", image("bars/logo-240")},
    {"LogoActionBar", 160, anyLayout, "logoSkin", image("bars/logo-160")},
    {"LogoActionBar", anyDensity, anyLayout, "paddingBottom", 1},  // its line stays free
    {"LogoActionBar", 320, anyLayout, "titlePadding", 20},
    {"LogoActionBar", 240, anyLayout, "titlePadding", 15},
    {"LogoActionBar", 160, anyLayout, "titlePadding", 10},

    {".actionBarSeparator", anyDensity, anyLayout, "skinClass", factory<SeparatorSkin>()},
    {".actionBarSeparator", anyDensity, anyLayout, "image", image("bars/separator")},

    {".actionBarButton", anyDensity, anyLayout, "skinClass", factory<ActionBarButtonSkin>()},
    {".actionBarButton", 320, anyLayout, "padding", 22.5},  // an icon alone has a slot of 85, 60 or 47
    {".actionBarButton", 240, anyLayout, "padding", 15},
    {".actionBarButton", 160, anyLayout, "padding", 13.5},

    {".backButton", anyDensity, anyLayout, "skinClass", factory<ActionBarButtonSkin>()},
    {".backButton", anyDensity, anyLayout, "backgroundColor", stage::look::ground},
    {".backButton", anyDensity, anyLayout, "color", stage::look::text2},
    {".backButton", anyDensity, anyLayout, "fontWeight", "normal"},
    {".backButton", 320, anyLayout, "icon", image("icons/back@36#B3BECC")},
    {".backButton", 240, anyLayout, "icon", image("icons/back@27#B3BECC")},
    {".backButton", 160, anyLayout, "icon", image("icons/back@18#B3BECC")},
    {".backButton", 320, anyLayout, "fontSize", 24},
    {".backButton", 240, anyLayout, "fontSize", 18},
    {".backButton", 160, anyLayout, "fontSize", 12},
    {".backButton", 320, anyLayout, "padding", 20},
    {".backButton", 240, anyLayout, "padding", 15},
    {".backButton", 160, anyLayout, "padding", 10},
    {".backButton", 320, anyLayout, "gap", 4},
    {".backButton", 240, anyLayout, "gap", 3},
    {".backButton", 160, anyLayout, "gap", 2},
};

// Two on each side, used by the popup ground alone; the separator line is named without insets. It
// has to be constexpr because the constant table below uses it in its initialiser.
constexpr base::Insets frame{2, 2, 2, 2};

// None of these rows depends on the density, so one image or colour serves all screens. The popup
// takes its ground from an image, while the trading dialog is given a background and a border
// colour instead. The borderless popup gets only its skin class here.
constexpr stage::StyleRow dialogRows[] = {
    {"PopupDialogView", anyDensity, anyLayout, "skinClass", factory<PopupDialogViewSkin>()},
    {"PopupDialogView", anyDensity, anyLayout, "backgroundImage", image("popups/ground", frame)},
    {"PopupDialogView", anyDensity, anyLayout, "separatorImage", image("bars/line")},
    {".borderlessPopup", anyDensity, anyLayout, "skinClass", factory<BorderlessPopupDialogViewSkin>()},

    {"TradingDialogView", anyDensity, anyLayout, "skinClass", factory<TradingDialogSkin>()},
    {"TradingDialogView", anyDensity, anyLayout, "backgroundColor", stage::look::raised},
    {"TradingDialogView", anyDensity, anyLayout, "borderColor", stage::look::edge},
};

}  // namespace

// Both tables are local to this file and reach a sheet only through this function, so a further
// table needs its own add() here. The two have no selector in common.
void addViewStyles(stage::StyleSheet& styles) {
    styles.add(navigatorRows);
    styles.add(dialogRows);
}

}  // namespace ui
