/*
 * Holds the stage's default look as two constant tables and hands them to a style sheet. Each row
 * ties one property of a selector to a constant: a skin factory, a text, a number or a colour,
 * given once or as three sizes. Nothing is resolved here: the sheet keeps a view of the tables and
 * picks the rows for the current device at its first lookup after a change. A lookup under one
 * selector sees that selector's rows alone, so ".primary" holds just its own properties, and the
 * sheet does not combine them with those of "Button".
 */
#include "stage/skins/StageStyles.h"

#include "stage/skins/CalloutSkin.h"
#include "stage/skins/PlainNavigatorSkins.h"
#include "stage/skins/PlainSkins.h"
#include "stage/skins/PlainTextInputSkin.h"
#include "stage/skins/PlainToggleSkins.h"

namespace stage {

namespace {
// Order matters only between rows of equal rank for the same selector and property. Three sizes
// outrank a single value, and a layout adds one more rank: at density 320 the "CheckBox" rows give
// fontSize 26 on a tablet and 24 on a phone. A plain single-value row placed after one with three
// sizes therefore has no effect. "Button" has no fontSize of its own on a phone, as its only such
// row is for tablets. The "cursorWidth" row applies at density 320 alone; elsewhere the lookup
// yields an absent value, so its reader needs a fallback.
constexpr StyleRow stageRows[] = {
    {"global", "color", look::text1},
    {"global", "fontFamily", "Roboto"},
    {"global", "fontSize", 13, 20, 26},
    {"global", "focusColor", look::you},
    {"global", "selectionColor", look::key},
    {"global", "separatorColor", look::line},

    {"Button", "skinClass", factory<PlainButtonSkin>()},
    {"Button", "fontWeight", "medium"},
    {"Button", "backgroundColor", look::key},
    {"Button", "pressedColor", look::press},
    {"Button", "controlHeight", 40, 56, 80},
    {"Button", "padding", 12, 18, 24},
    {"Button", "gap", 8},
    {".primary", "backgroundColor", look::deep},
    {".primary", "pressedColor", look::you},
    {".primary", "color", look::onDeep},
    {".primary", "pressedTextColor", look::ground},
    {".primary", "edgeColor", look::you},
    {".primary", "edgeWidth", 2, 3, 4},
    {"Button", tabletLayout, "fontSize", 14, 20, 28},

    {"ToggleButton", "skinClass", factory<PlainToggleButtonSkin>()},
    {"ToggleButton", "selectedBackgroundColor", look::raised},
    {"ToggleButton", "selectedTextColor", look::you},
    {"ToggleButton", "selectionWidth", 2, 3, 4},

    {"ButtonBar", "skinClass", factory<PlainButtonBarSkin>()},
    {"ButtonBarButton", "backgroundColor", look::ground},
    {"ButtonBarButton", "controlHeight", 36, 54, 72},
    {"ButtonBarButton", "fontSize", 12, 18, 24},
    {"ButtonBarButton", "padding", 6, 9, 12},

    {"CheckBox", "skinClass", factory<PlainCheckBoxSkin>()},
    {"CheckBox", "backgroundColor", look::ground},
    {"CheckBox", "edgeColor", look::edge},
    {"CheckBox", "fontWeight", "normal"},
    {"CheckBox", "fontSize", 12, 18, 24},
    {"CheckBox", tabletLayout, "fontSize", 13, 18, 26},
    {"CheckBox", "controlHeight", 28, 42, 56},
    {"CheckBox", "boxSize", 16, 24, 32},
    {"CheckBox", "gap", 4, 7, 10},

    {"ToggleSwitch", "skinClass", factory<PlainToggleSwitchSkin>()},
    {"ToggleSwitch", "color", look::text2},
    {"ToggleSwitch", "selectedColor", look::deep},
    {"ToggleSwitch", "selectedTextColor", look::onDeep},
    {"ToggleSwitch", "thumbColor", look::text2},
    {"ToggleSwitch", "fontSize", 11, 16, 22},
    {"ToggleSwitch", "controlHeight", 21, 32, 42},
    {"ToggleSwitch", "trackWidth", 60, 90, 120},
    {"ToggleSwitch", "thumbWidth", 22, 33, 44},

    {"TextInput", "skinClass", factory<PlainTextInputSkin>()},
    {"TextInput", "color", look::you},
    {"TextInput", "edgeColor", look::edge},
    {"TextInput", "fontWeight", "medium"},
    {"TextInput", "fontSize", 15, 22, 30},
    {"TextInput", "controlHeight", 36, 54, 72},
    {"TextInput", "measuredWidth", 142, 214, 285},
    {"TextInput", "padding", 8, 12, 16},
    {"TextInput", "lineWidth", 1, 2, 2},
    {"TextInput", "lineEnd", 7, 11, 14},
    {"EditedText", "selectionColor", look::deep},
    {"EditedText", "selectedTextColor", look::onDeep},
    {"EditedText", "cursorColor", look::you},
    {"EditedText", "promptColor", look::text3},
    {"EditedText", 320, anyLayout, "cursorWidth", 2},

    {"BusyIndicator", "squareColor", look::press},
    {"BusyIndicator", "litColor", look::you},
    {"BusyIndicator", "squareSize", 6, 9, 12},

    {"Scroller", "skinClass", factory<PlainScrollerSkin>()},
    {"Scroller", "markColor", look::edge},
    {"Scroller", "markWidth", 2, 3, 4},
    {"List", "skinClass", factory<PlainListSkin>()},
    {"SkinnableContainer", "skinClass", factory<PlainContainerSkin>()},

    {"VDividedBox", "dividerThickness", 10, 15, 20},
    {"BoxDivider", "backgroundColor", look::line},
    {"BoxDivider", "knobColor", look::edge},
    {"BoxDivider", "knobWidth", 28, 42, 56},
    {"BoxDivider", "knobHeight", 2},

    {"LabelItemRenderer", "pressedColor", look::press},
    {"LabelItemRenderer", "rowHeight", 36, 54, 72},
    {"LabelItemRenderer", "paddingLeft", 10, 15, 20},
    {"LabelItemRenderer", "paddingRight", 10, 15, 20},
    {"LabelItemRenderer", "selectionWidth", 2, 3, 4},

    {"IconItemRenderer", "gap", 10, 15, 20},
    {"IconItemRenderer", "verticalPadding", 6, 9, 12},
    {".message", "color", look::text3},
    {".message", "fontSize", 11, 15, 20},
};

// Pages, their bars and popups.
constexpr StyleRow pageRows[] = {
    {"View", "backgroundColor", look::ground},
    {"View", "backgroundAlpha", 1},
    {"ViewNavigator", "skinClass", factory<PlainNavigatorSkin>()},

    {"ActionBar", "skinClass", factory<PlainActionBarSkin>()},
    {"ActionBar", "backgroundColor", look::ground},
    {"ActionBar", "fontWeight", "medium"},
    {"ActionBar", "fontSize", 14, 21, 28},
    {"ActionBar", tabletLayout, "fontSize", 16, 21, 32},
    {"ActionBar", "controlHeight", 42, 63, 84},
    {"ActionBar", "padding", 10, 15, 20},

    {".actionBarButton", "backgroundColor", look::ground},
    {".actionBarButton", "color", look::text2},
    {".actionBarButton", "fontWeight", "normal"},
    {".actionBarButton", "fontSize", 12, 18, 24},
    {".actionBarButton", "controlHeight", 41, 62, 83},
    {".actionBarButton", "padding", 10, 15, 20},

    {".application", "skinClass", factory<PlainApplicationSkin>()},
    {".application", "veilColor", look::ground},
    {".application", "veilAlpha", 0.76},
    {".popup", "backgroundColor", look::raised},
    {".popup", "edgeColor", look::edge},

    {"Callout", "skinClass", factory<CalloutSkin>()},
    {"Callout", "backgroundColor", look::raised},
    {"Callout", "nestedBackgroundColor", look::key},
    {"Callout", "edgeColor", look::edge},
    {"Callout", "arrowLength", 9, 14, 18},
    {"Callout", "gap", 3, 4, 6},
    {"Callout", "screenMargin", 8, 12, 16},
};
}  // namespace

// The sheet stores spans, so the tables must outlive it; at namespace scope they last for the
// whole run. Tables added later win over these at equal rank, so overriding a default means adding
// rows afterwards in a form at least as specific. Replacing the "Button" controlHeight of 40, 56,
// 80, for instance, takes three sizes again, since one plain number would lose.
void addStageStyles(StyleSheet& styles) {
    styles.add(stageRows);
    // Both calls dispatch a change, and a listener that reads the sheet during the first does not
    // find pageRows yet. The tables share no selector, so swapping the calls would not alter a
    // resolved value.
    styles.add(pageRows);
}

}  // namespace stage
