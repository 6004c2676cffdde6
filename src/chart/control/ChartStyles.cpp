/*
 * Keeps the default look of the chart's legends, canvases, areas and dividers in one constant
 * table and adds it to the style sheet that the caller passes in.
 */
#include "chart/control/ChartStyles.h"

#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"

namespace chart {

namespace {
namespace look = stage::look;

// A row has a selector, a property and one or three values. One row also names a layout:
// `labelPaddingLeft` of the main canvas is 8, 8, 30 in general, but 4, 8, 10 for `tabletLayout`.
constexpr stage::StyleRow chartStyleRows[] = {
    {"IndicatorColors", "scheme", "dark"},

    {".chartLegend", "fontSize", 10, 12, 18},
    {".chartLegend", "fontWeight", 400},
    {".chartLegend", "color", look::text1},
    {".chartLegend", "backgroundAlpha", 0.76},  // of the chart's background, behind each line

    {".chartMainCanvas", "labelPaddingLeft", 8, 8, 30},
    {".chartMainCanvas", stage::tabletLayout, "labelPaddingLeft", 4, 8, 10},
    {".chartMainCanvas", "labelPaddingTop", 41, 56, 90},
    {".chartIndicatorCanvas", "labelPaddingLeft", 4, 6, 11},
    {".chartIndicatorCanvas", "labelPaddingTop", 1, 2, 4},
    {"ChartArea", "paddingTop", 5, 8, 10},

    {".chartsAreaDividerBox", "dividerThickness", 6, 9, 12},
    {"ChartBoxDivider", "backgroundColor", look::raised},
    {"ChartBoxDivider", "knobHeight", 2, 3, 4},
    {"ChartBoxDivider", "outsideAffordance", 11, 16, 22},
};
}  // namespace

void addChartStyles(stage::StyleSheet& sheet) { sheet.add(chartStyleRows); }

}  // namespace chart
