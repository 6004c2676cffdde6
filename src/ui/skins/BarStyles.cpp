#include "stage/StageStyles.h"
#include "ui/skins/ChartButtonBarSkin.h"
#include "ui/skins/ControlStyles.h"
#include "ui/skins/IconButtonBarSkin.h"
#include "ui/skins/LoginRegisterGroupSkin.h"
#include "ui/skins/StatusBarSkin.h"
#include "ui/skins/ToggleRadioGroupSkin.h"

namespace ui {

using stage::anyDensity;
using stage::anyLayout;
using stage::factory;
using stage::image;

namespace {

constexpr stage::StyleRow barRows[] = {
    {"DialogActionGroup", 320, anyLayout, "backgroundImage", image("bars/dialog-actions-320")},
    {"DialogActionGroup", 240, anyLayout, "backgroundImage", image("bars/dialog-actions-240")},
    {"DialogActionGroup", 160, anyLayout, "backgroundImage", image("bars/dialog-actions-160")},

    {"ToggleRadioGroup", anyDensity, anyLayout, "skinClass", factory<ToggleRadioGroupSkin>()},
    {"ToggleRadioGroup", anyDensity, anyLayout, "leftButtonStyle", "sellSideButton"},
    {"ToggleRadioGroup", anyDensity, anyLayout, "rightButtonStyle", "buySideButton"},
    {".sellSideButton", anyDensity, anyLayout, "skinClass", factory<SideButtonSkin>()},
    {".sellSideButton", anyDensity, anyLayout, "color", stage::look::text2},
    {".sellSideButton", anyDensity, anyLayout, "selectedColor", stage::look::text1},
    {".sellSideButton", anyDensity, anyLayout, "fontWeight", "normal"},
    {".sellSideButton", anyDensity, anyLayout, "selectedFontWeight", "bold"},
    {".sellSideButton", 320, anyLayout, "fontSize", 32},
    {".sellSideButton", 240, anyLayout, "fontSize", 24},
    {".sellSideButton", 160, anyLayout, "fontSize", 16},
    {".sellSideButton", 320, anyLayout, "normalSkin", image("toggle/side-320")},
    {".sellSideButton", 240, anyLayout, "normalSkin", image("toggle/side-240")},
    {".sellSideButton", 160, anyLayout, "normalSkin", image("toggle/side-160")},
    {".sellSideButton", 320, anyLayout, "pressedSkin", image("toggle/sell-320")},
    {".sellSideButton", 240, anyLayout, "pressedSkin", image("toggle/sell-240")},
    {".sellSideButton", 160, anyLayout, "pressedSkin", image("toggle/sell-160")},
    {".buySideButton", anyDensity, anyLayout, "skinClass", factory<SideButtonSkin>()},
    {".buySideButton", anyDensity, anyLayout, "color", stage::look::text2},
    {".buySideButton", anyDensity, anyLayout, "selectedColor", stage::look::text1},
    {".buySideButton", anyDensity, anyLayout, "fontWeight", "normal"},
    {".buySideButton", anyDensity, anyLayout, "selectedFontWeight", "bold"},
    {".buySideButton", 320, anyLayout, "fontSize", 32},
    {".buySideButton", 240, anyLayout, "fontSize", 24},
    {".buySideButton", 160, anyLayout, "fontSize", 16},
    {".buySideButton", 320, anyLayout, "normalSkin", image("toggle/side-320")},
    {".buySideButton", 240, anyLayout, "normalSkin", image("toggle/side-240")},
    {".buySideButton", 160, anyLayout, "normalSkin", image("toggle/side-160")},
    {".buySideButton", 320, anyLayout, "pressedSkin", image("toggle/buy-320")},
    {".buySideButton", 240, anyLayout, "pressedSkin", image("toggle/buy-240")},
    {".buySideButton", 160, anyLayout, "pressedSkin", image("toggle/buy-160")},

    {"IconButtonBar", anyDensity, anyLayout, "skinClass", factory<IconButtonBarSkin>()},
    {"ChartButtonBarButton", anyDensity, anyLayout, "skinClass", factory<ChartButtonSkin>()},
    {".chartPeriodsButtonBar", anyDensity, anyLayout, "skinClass", factory<ChartButtonBarSkin>()},
    {".chartIndicatorGroupButtonBar", anyDensity, anyLayout, "skinClass", factory<ChartButtonBarSkin>()},
    {".navigationButtonBar", anyDensity, anyLayout, "skinClass", factory<NavigationButtonBarSkin>()},
    {".loginRegisterGroup", anyDensity, anyLayout, "skinClass", factory<LoginRegisterGroupSkin>()},

    {"ProgressBar", 320, anyLayout, "backgroundImage", image("bars/progress-ground-320")},
    {"ProgressBar", 240, anyLayout, "backgroundImage", image("bars/progress-ground-240")},
    {"ProgressBar", 160, anyLayout, "backgroundImage", image("bars/progress-ground-160")},
    {"ProgressBar", 320, anyLayout, "progressImage", image("bars/progress-320")},
    {"ProgressBar", 240, anyLayout, "progressImage", image("bars/progress-240")},
    {"ProgressBar", 160, anyLayout, "progressImage", image("bars/progress-160")},
    {"ImageSeparator", anyDensity, anyLayout, "backgroundImage", image("bars/line")},

    {"StatusBar", anyDensity, anyLayout, "skinClass", factory<StatusBarSkin>()},
    {"StatusBar", anyDensity, anyLayout, "backgroundImage", image("bars/status")},
    {"StatusBar", anyDensity, anyLayout, "separatorImage", image("bars/status-separator")},
};

}  // namespace

void addBarStyles(stage::StyleSheet& styles) { styles.add(barRows); }

}  // namespace ui
