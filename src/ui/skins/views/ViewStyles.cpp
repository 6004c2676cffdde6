// The bars around pages, and dialogs.
#include <array>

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

// Where a row lists three values they run from density 160 up to 320. The padding rows of
// .actionBarButton name their density instead and start at the top: 22.5 is for 320 and 13.5 for
// 160. A row with anyDensity and anyLayout holds everywhere, so the paddingBottom of 1 does not
// grow with the density.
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

// Makes the rows that text buttons in the action bar share, so that a change of skin or font size
// is made once. The callers pass literals, whose characters outlive the rows.
constexpr auto textButton(std::string_view name) {
    return std::array{stage::StyleRow(name, "skinClass", factory<ActionBarButtonSkin>()),
                      stage::StyleRow(name, "fontSize", 12, 18, 24)};
}
// An array of four arrays with two rows each. The elements must have one type, which holds because
// textButton returns the same number of rows for every name.
constexpr std::array textButtons{textButton(".actionBarCancelButton"), textButton(".actionBarAddButton"),
                                 textButton(".actionBarIconNextButton"), textButton(".actionBarPrimaryButton")};

// Makes the rows that set the main buttons apart from the plain text buttons: their own colours at
// rest and while pressed, and an edge.
constexpr auto mainButton(std::string_view name) {
    namespace look = stage::look;
    // The colours for the pressed state have styles of their own, pressedColor for the ground and
    // pressedTextColor for the text, so both pairs must be kept readable when one colour changes.
    return std::array{stage::StyleRow(name, "backgroundColor", look::deep),
                      stage::StyleRow(name, "pressedColor", look::you),
                      stage::StyleRow(name, "color", look::onDeep),
                      stage::StyleRow(name, "pressedTextColor", look::ground),
                      stage::StyleRow(name, "edgeColor", look::you),
                      stage::StyleRow(name, "edgeWidth", 2, 3, 4)};
}
// Both names are in textButtons as well, which gives them their skin and font size. The cancel and
// add buttons are not listed here; they take their backgroundColor from navigatorRows.
constexpr std::array mainButtons{mainButton(".actionBarIconNextButton"), mainButton(".actionBarPrimaryButton")};

// Shared by the popup dialog and the menu callout, which use the same image and so need the same
// insets.
constexpr base::Insets frame{2, 2, 2, 2};

// TradingDialogView sets no borderWidth, so TradingDialogSkin falls back to 2 and draws its
// shadow. A width of 1 is below its limit for the shadow and leaves the border alone. The
// arrowLength is read from MenuCalloutSkin, so it follows when the arrow's size changes there.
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

// A table has no effect until it is added here.
void addViewStyles(stage::StyleSheet& styles) {
    styles.add(navigatorRows);
    // The helper arrays are nested and go in one selector at a time: four calls here and two in
    // the next loop. A name added to either array needs no change here.
    for (const auto& rows : textButtons) styles.add(rows);
    for (const auto& rows : mainButtons) styles.add(rows);
    styles.add(dialogRows);
}

}  // namespace ui
