// What this folder brings into the application.
#include "mobile/Folders.h"
#include "mobile/login/ChooseSessionDialogController.h"
#include "mobile/login/ChooseSessionPopup.h"
#include "mobile/login/EULAView.h"
#include "mobile/login/EULAViewController.h"
#include "mobile/login/EnterPINDialogController.h"
#include "mobile/login/EnterPINPopup.h"
#include "mobile/login/LoginDialogController.h"
#include "mobile/login/LoginViewWithRates.h"
#include "mobile/screens/ScreenRegistry.h"
#include "stage/StageStyles.h"

namespace mobile {

using stage::anyDensity;
using stage::anyLayout;
using stage::image;

namespace {

constexpr stage::StyleRow loginRows[] = {
    {".fieldCaption", anyDensity, anyLayout, "color", stage::look::text2},
    {".fieldCaption", 320, anyLayout, "fontSize", 24},
    {".fieldCaption", 240, anyLayout, "fontSize", 18},
    {".fieldCaption", 160, anyLayout, "fontSize", 12},
    {".editButton", anyDensity, anyLayout, "backgroundColor", stage::look::ground},
    {".editButton", 320, anyLayout, "icon", image("icons/edit@32#B3BECC")},
    {".editButton", 240, anyLayout, "icon", image("icons/edit@24#B3BECC")},
    {".editButton", 160, anyLayout, "icon", image("icons/edit@16#B3BECC")},
    {".cancelLogin", 320, anyLayout, "controlHeight", 56},
    {".cancelLogin", 240, anyLayout, "controlHeight", 42},
    {".cancelLogin", 160, anyLayout, "controlHeight", 28},
    {".cancelLogin", 320, anyLayout, "fontSize", 22},
    {".cancelLogin", 240, anyLayout, "fontSize", 16},
    {".cancelLogin", 160, anyLayout, "fontSize", 11},
    {"EULAView", 320, anyLayout, "pageMargin", 20},
    {"EULAView", 240, anyLayout, "pageMargin", 15},
    {"EULAView", 160, anyLayout, "pageMargin", 10},
};

}  // namespace

void enterLogin(ScreenRegistry& screens, stage::StyleSheet& styles) {
    styles.add(loginRows);
    screens.enter<EULAViewController, EULAView>(Screen::eula);
    screens.enter<LoginDialogController, phone::LoginViewWithRates>(Screen::login);
    screens.enter<ChooseSessionDialogController, ChooseSessionPopup>(Screen::selectSession);
    screens.enter<EnterPINDialogController, phone::EnterPINPopup>(Screen::enterPIN);
}

}  // namespace mobile
