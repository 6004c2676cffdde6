#include "mobile/Folders.h"
#include "mobile/main/PhoneMainView.h"
#include "mobile/main/PhoneMainViewController.h"
#include "mobile/screens/ScreenRegistry.h"
#include "stage/StageStyles.h"
#include "ui/skins/FixedImageButtonSkin.h"
#include "ui/skins/NavigatorSkins.h"

namespace mobile {

namespace {

using stage::anyDensity;
using stage::anyLayout;
using stage::image;

constexpr stage::StyleRow mainRows[] = {
    {".actionBarIconLogoutButton", anyDensity, anyLayout, "skinClass", stage::factory<ui::ActionBarButtonSkin>()},
    {".actionBarIconLogoutButton", anyDensity, anyLayout, "backgroundColor", stage::look::ground},
    {".actionBarIconLogoutButton", 320, anyLayout, "icon", image("icons/logout@40#B3BECC")},
    {".actionBarIconLogoutButton", 240, anyLayout, "icon", image("icons/logout@30#B3BECC")},
    {".actionBarIconLogoutButton", 160, anyLayout, "icon", image("icons/logout@20#B3BECC")},

    {".accountBar", anyDensity, anyLayout, "backgroundColor", stage::look::ground},
    {".accountBar", anyDensity, anyLayout, "borderImage", image("bars/account-line")},
    {"AccountBarRenderer", anyDensity, anyLayout, "backgroundColor", stage::look::ground},
    {"AccountBarRenderer", anyDensity, anyLayout, "shadowTopColor", stage::look::ground},

    {".buttonAccountScrollLeft", anyDensity, anyLayout, "skinClass", stage::factory<ui::FixedImageButtonSkin>()},
    {".buttonAccountScrollLeft", 320, anyLayout, "skinWidth", 48},
    {".buttonAccountScrollLeft", 320, anyLayout, "skinHeight", 100},
    {".buttonAccountScrollLeft", 320, anyLayout, "normalSkin", image("bars/account-left-320")},
    {".buttonAccountScrollLeft", 240, anyLayout, "skinWidth", 36},
    {".buttonAccountScrollLeft", 240, anyLayout, "skinHeight", 60},
    {".buttonAccountScrollLeft", 240, anyLayout, "normalSkin", image("bars/account-left-240")},
    {".buttonAccountScrollLeft", 160, anyLayout, "skinWidth", 24},
    {".buttonAccountScrollLeft", 160, anyLayout, "skinHeight", 50},
    {".buttonAccountScrollLeft", 160, anyLayout, "normalSkin", image("bars/account-left-160")},
    {".buttonAccountScrollRight", anyDensity, anyLayout, "skinClass", stage::factory<ui::FixedImageButtonSkin>()},
    {".buttonAccountScrollRight", 320, anyLayout, "skinWidth", 48},
    {".buttonAccountScrollRight", 320, anyLayout, "skinHeight", 100},
    {".buttonAccountScrollRight", 320, anyLayout, "normalSkin", image("bars/account-right-320")},
    {".buttonAccountScrollRight", 240, anyLayout, "skinWidth", 36},
    {".buttonAccountScrollRight", 240, anyLayout, "skinHeight", 60},
    {".buttonAccountScrollRight", 240, anyLayout, "normalSkin", image("bars/account-right-240")},
    {".buttonAccountScrollRight", 160, anyLayout, "skinWidth", 24},
    {".buttonAccountScrollRight", 160, anyLayout, "skinHeight", 50},
    {".buttonAccountScrollRight", 160, anyLayout, "normalSkin", image("bars/account-right-160")},

    {"TabControlItemRenderer", 320, anyLayout, "iconExit", image("icons/logout@40#B3BECC")},
    {"TabControlItemRenderer", 240, anyLayout, "iconExit", image("icons/logout@30#B3BECC")},
    {"TabControlItemRenderer", 160, anyLayout, "iconExit", image("icons/logout@20#B3BECC")},

    {".listEmptyLabel", anyDensity, anyLayout, "color", stage::look::text3},
    {".listEmptyLabel", 320, anyLayout, "fontSize", 24},
    {".listEmptyLabel", 240, anyLayout, "fontSize", 18},
    {".listEmptyLabel", 160, anyLayout, "fontSize", 12},
};

}  // namespace

void enterMain(ScreenRegistry& screens, stage::StyleSheet& styles) {
    styles.add(mainRows);
    screens.enter<PhoneMainViewController, PhoneMainView>(Screen::mainPortraitView);
}

}  // namespace mobile
