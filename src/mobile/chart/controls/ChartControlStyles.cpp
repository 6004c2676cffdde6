/*
 * Supplies the sizes and colours of the chart menu and the shortcut toolbar as a table that is
 * added to a style sheet in one call.
 */
#include "mobile/chart/controls/ChartControlStyles.h"

#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"

namespace mobile {
namespace {

namespace look = stage::look;

// Selectors and keys are plain strings that have to match the names used in code, such as
// "rowHeight" or the type that ChartMenuItemRenderer adds to itself; the compiler does not notice
// a mismatch. Likewise "buttonStyle" names the .chartShortcutButton rows below it. Many sizes have
// three variants in the ratio 2 : 3 : 4, as in 40, 60, 80. With a cornerRadius of 0, the renderer
// skips its rounded fill.
constexpr stage::StyleRow chartControlRows[] = {
    {"ChartMenuItemRenderer", "rowHeight", 40, 60, 80},
    {"ChartMenuItemRenderer", "fontSize", 13, 20, 26},
    {"ChartMenuItemRenderer", "paddingLeft", 10, 15, 20},
    {"ChartMenuItemRenderer", "paddingRight", 10, 15, 20},
    {"ChartMenuItemRenderer", "gap", 10, 15, 20},
    {"ChartMenuItemRenderer", "iconSize", 20, 30, 40},
    {"ChartMenuItemRenderer", "iconColor", look::text2},
    {"ChartMenuItemRenderer", "borderColor", look::line},
    {"ChartMenuItemRenderer", "selectionColor", look::press},
    {"ChartMenuItemRenderer", "cornerRadius", 0, 0, 4},

    {".chartMenuButton", "controlHeight", 36, 54, 72},
    {".chartMenuButton", "gap", 6, 9, 12},
    {".chartMenuButton", "iconSize", 20, 30, 40},
    {".chartMenuButton", "iconColor", look::text1},
    {".chartMenuSection", "color", look::text2},
    {".chartMenuSection", "fontSize", 11, 16, 22},

    {".chartShortcutsButtonBar", "buttonStyle", "chartShortcutButton"},
    {".chartShortcutButton", "controlHeight", 28, 42, 56},
    {".chartShortcutButton", "iconSize", 18, 24, 32},
    {".chartShortcutButton", "padding", 5.5, 10, 13.5},
    {".chartShortcutButton", "backgroundColor", look::raised},
    {".chartShortcutButton", "selectedBackgroundColor", look::key},
};

}  // namespace

void addChartControlStyles(stage::StyleSheet& styles) { styles.add(chartControlRows); }

}  // namespace mobile
