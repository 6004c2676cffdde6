#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"
#include "ui/skins/ControlStyles.h"
#include "ui/skins/buttons/ChartButtonBarSkin.h"
#include "ui/skins/buttons/DialogButtonSkin.h"
#include "ui/skins/buttons/IconButtonBarSkin.h"
#include "ui/skins/buttons/LoginRegisterGroupSkin.h"
#include "ui/skins/buttons/ToggleRadioGroupSkin.h"
#include "ui/skins/views/StatusBarSkin.h"

namespace ui {

using stage::factory;
using stage::image;

namespace {

constexpr stage::StyleRow barRows[] = {
    {"DialogActionGroup", "backgroundImage", image("bars/dialog-actions-160"), image("bars/dialog-actions-240"),
     image("bars/dialog-actions-320")},
    {"DialogActionGroup", stage::tabletLayout, "backgroundImage", image("bars/dialog-actions-tablet-160"),
     image("bars/dialog-actions-tablet-240"), image("bars/dialog-actions-tablet-320")},

    {"ToggleRadioGroup", "skinClass", factory<ToggleRadioGroupSkin>()},
    {"ToggleRadioGroup", "leftButtonStyle", "sellSideButton"},
    {"ToggleRadioGroup", "rightButtonStyle", "buySideButton"},
    {".sellSideButton", "skinClass", factory<SideButtonSkin>()},
    {".sellSideButton", "color", stage::look::text2},
    {".sellSideButton", "selectedColor", stage::look::text1},
    {".sellSideButton", "fontWeight", "normal"},
    {".sellSideButton", "selectedFontWeight", "bold"},
    {".sellSideButton", "fontSize", 16, 24, 32},
    {".sellSideButton", "normalSkin", image("toggle/side-160"), image("toggle/side-240"), image("toggle/side-320")},
    {".sellSideButton", "pressedSkin", image("toggle/sell-160"), image("toggle/sell-240"),
     image("toggle/sell-320")},
    {".buySideButton", "skinClass", factory<SideButtonSkin>()},
    {".buySideButton", "color", stage::look::text2},
    {".buySideButton", "selectedColor", stage::look::text1},
    {".buySideButton", "fontWeight", "normal"},
    {".buySideButton", "selectedFontWeight", "bold"},
    {".buySideButton", "fontSize", 16, 24, 32},
    {".buySideButton", "normalSkin", image("toggle/side-160"), image("toggle/side-240"), image("toggle/side-320")},
    {".buySideButton", "pressedSkin", image("toggle/buy-160"), image("toggle/buy-240"), image("toggle/buy-320")},
    {".sellSideButton", stage::tabletLayout, "normalSkin", image("toggle/side-in-dialog"),
     image("toggle/side-in-dialog@63"), image("toggle/side-in-dialog@84")},
    {".buySideButton", stage::tabletLayout, "normalSkin", image("toggle/side-in-dialog"),
     image("toggle/side-in-dialog@63"), image("toggle/side-in-dialog@84")},

    {"IconButtonBar", "skinClass", factory<IconButtonBarSkin>()},
    {".iconsButtonBar", "skinClass", factory<IconButtonBarSkin>()},
    {".iconsButtonBar", "borderWidth", 1},
    {".chartIndicatorGroupButtonBar", "skinClass", factory<IconButtonBarSkin>()},
    {".chartIndicatorGroupButtonBar", "borderWidth", 1},
    {"IconButtonBarButton", "controlHeight", 34, 52, 70},
    {"IconButtonBarButton", "padding", 2, 3, 4},
    {"IconButtonBarButton", "gap", 6, 9, 12},
    {"IconButtonBarButton", "color", stage::look::text2},
    {"IconButtonBarButton", "iconSize", 18, 27, 36},
    {"IconButtonBarButton", "iconColor", stage::look::text2},
    {"ChartButtonBarButton", "skinClass", factory<ChartButtonSkin>()},
    {".chartPeriodsButtonBar", "skinClass", factory<ChartButtonBarSkin>()},
    {".navigationButtonBar", "skinClass", factory<NavigationButtonBarSkin>()},
    {".loginRegisterGroup", "skinClass", factory<LoginRegisterGroupSkin>()},

    {"ProgressBar", "backgroundImage", image("bars/progress-ground-160"), image("bars/progress-ground-240"),
     image("bars/progress-ground-320")},
    {"ProgressBar", "progressImage", image("bars/progress-160"), image("bars/progress-240"),
     image("bars/progress-320")},
    {"ProgressBar", stage::tabletLayout, "backgroundImage", image("bars/progress-ground-240"),
     image("bars/progress-ground-240"), image("bars/progress-ground-240@40")},
    {"ProgressBar", stage::tabletLayout, "progressImage", image("bars/progress-240"), image("bars/progress-240"),
     image("bars/progress-240@40")},
    {"ImageSeparator", "backgroundImage", image("bars/line")},

    {"StatusBar", "skinClass", factory<StatusBarSkin>()},
    {"StatusBar", "backgroundImage", image("bars/status-160"), image("bars/status-240"), image("bars/status-320")},
    {"StatusBar", "separatorImage", image("bars/status-separator-160"), image("bars/status-separator-240"),
     image("bars/status-separator-320")},
    {".statusBarActions", "skinClass", factory<ActionButtonSkin>()},
    {".statusBarActions", "backgroundColor", stage::look::ground},
    {".statusBarActions", "fontWeight", "normal"},
    {".statusBarActions", "fontSize", 13, 20, 26},
    {".statusBarActions", "controlHeight", 34, 52, 70},
    {"StatusBar", "color", stage::look::text2},
    {"StatusBar", "fontSize", 13, 20, 26},
    {"StatusBar", "iconConnected", image("icons/connected@20#B3BECC"), image("icons/connected@30#B3BECC"),
     image("icons/connected@40#B3BECC")},
    {"StatusBar", "iconDisconnected", image("icons/disconnected@20#F4C64E"), image("icons/disconnected@30#F4C64E"),
     image("icons/disconnected@40#F4C64E")},
};

}  // namespace

void addBarStyles(stage::StyleSheet& styles) { styles.add(barRows); }

}  // namespace ui
