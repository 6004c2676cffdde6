/*
 * Supplies the look of the main screen's bars and buttons, and ties the screen to its controller
 * and view. The registerMain function adds the style rows to the shared registry and registers one
 * pair of classes for the phone and one for the tablet.
 */
#include "mobile/main/MainScreens.h"

#include "mobile/main/PhoneMainView.h"
#include "mobile/main/PhoneMainViewController.h"
#include "mobile/shell/Registries.h"
#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"
#include "ui/skins/buttons/FixedImageButtonSkin.h"
#include "ui/skins/views/NavigatorSkins.h"

namespace mobile {

namespace {

using stage::image;

// A row names a selector, a property and either one value or three that grow with the screen's
// density, as the logout icons @20, @30 and @40 do. Images and skin sizes of a scroll button have
// to be changed together: widths 24, 36 and 48 belong to its three pictures. The last row repeats
// a font size for the tablet layout, where 12, 18 and 24 become 16, 18 and 32.
constexpr stage::StyleRow mainRows[] = {
    {".actionBarIconLogoutButton", "skinClass", stage::factory<ui::ActionBarButtonSkin>()},
    {".actionBarIconLogoutButton", "backgroundColor", stage::look::ground},
    {".actionBarIconLogoutButton", "icon", image("icons/logout@20#B3BECC"), image("icons/logout@30#B3BECC"),
     image("icons/logout@40#B3BECC")},

    {".actionBarAccountButton", "skinClass", stage::factory<ui::ActionBarButtonSkin>()},
    {".actionBarAccountButton", "backgroundColor", stage::look::ground},
    {".actionBarAccountButton", "icon", image("icons/account@20#B3BECC"), image("icons/account@30#B3BECC"),
     image("icons/account@40#B3BECC")},
    {".accountBar", "backgroundColor", stage::look::ground},
    {".accountBar", "borderImage", image("bars/account-line")},
    {"AccountBarRenderer", "backgroundColor", stage::look::ground},
    {"AccountBarRenderer", "shadowTopColor", stage::look::ground},

    {".buttonAccountScrollLeft", "skinClass", stage::factory<ui::FixedImageButtonSkin>()},
    {".buttonAccountScrollLeft", "skinWidth", 24, 36, 48},
    {".buttonAccountScrollLeft", "skinHeight", 50, 60, 100},
    {".buttonAccountScrollLeft", "normalSkin", image("bars/account-left-160"), image("bars/account-left-240"),
     image("bars/account-left-320")},
    {".buttonAccountScrollRight", "skinClass", stage::factory<ui::FixedImageButtonSkin>()},
    {".buttonAccountScrollRight", "skinWidth", 24, 36, 48},
    {".buttonAccountScrollRight", "skinHeight", 50, 60, 100},
    {".buttonAccountScrollRight", "normalSkin", image("bars/account-right-160"), image("bars/account-right-240"),
     image("bars/account-right-320")},

    {"TabControlItemRenderer", "iconExit", image("icons/logout@20#B3BECC"), image("icons/logout@30#B3BECC"),
     image("icons/logout@40#B3BECC")},

    {".listEmptyLabel", "color", stage::look::text3},
    {".listEmptyLabel", "fontSize", 12, 18, 24},
    {".listEmptyLabel", stage::tabletLayout, "fontSize", 16, 18, 32},
};

}  // namespace

void registerMain(const Registries& registries) {
    // The rows are a constant with static storage, so they stay valid for as long as the registry
    // may refer to them.
    registries.styles.add(mainRows);
    // Both registrations use the same screen id, so code that opens the main screen needn't know
    // the kind of device.
    registries.screens.addForPhone<PhoneMainViewController, PhoneMainView>(Screen::mainPortraitView, "Main",
                                                                           {.replaces = true});
    registries.screens.addForTablet<MainPortraitViewController, TabletMainView>(Screen::mainPortraitView, "Main",
                                                                                {.replaces = true});
}

}  // namespace mobile
