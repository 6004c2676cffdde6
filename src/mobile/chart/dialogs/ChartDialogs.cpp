/*
 * Provides the property windows for ellipses and rectangles and makes them known to the chart
 * library. Both windows share one base that supplies the pages and the width; they differ in the
 * name prefix and the titles. The library receives factories and not finished windows. The style
 * table covers these windows and also the alerts of AlertFactory.
 */
#include "mobile/chart/dialogs/ChartDialogs.h"

#include "chart/elements/PropertiesDialogsManager.h"
#include "chart/elements/shapes/EllipseElement.h"
#include "chart/elements/shapes/RectangleElement.h"
#include "chart/host/ChartsBundle.h"
#include "chart/host/ChartsDialogResourceId.h"
#include "mobile/chart/dialogs/ElementPropertiesDialog.h"
#include "mobile/chart/dialogs/ShapeParametersPage.h"
#include "mobile/chart/dialogs/ShapePositionPage.h"
#include "stage/styles/ByDevice.h"
#include "stage/styles/Look.h"
#include "stage/styles/StyleSheet.h"
#include "ui/skins/buttons/ChartButtonBarSkin.h"
#include "ui/skins/buttons/FixedImageButtonSkin.h"

namespace mobile {

namespace {

using chart::ChartsDialogResourceId;
using stage::image;
namespace look = stage::look;

// Combines the two pages that a shape needs, its parameters and its position. The name prefix goes
// to the parameters page alone. The constructor is protected, so a window for a particular shape
// has to derive from this class and supply the prefix and titles.
class ShapePropertiesDialog : public ElementPropertiesDialog {
protected:
    ShapePropertiesDialog(std::string namePrefix, std::string_view titleNewId, std::string_view titleEditId)
        : ElementPropertiesDialog(
              {stage::make<ShapeParametersPage>(std::move(namePrefix)), stage::make<ShapePositionPage>()},
              chart::ChartsBundle::text(titleNewId), chart::ChartsBundle::text(titleEditId)) {
        // The three widths are 158 times 2, 3 and 4, the same steps as in many rows of the table
        // below.
        setWidth(stage::byDensity(316, 474, 632));
    }
};

// The title for a new element comes before the one for editing. Both are string views, so the
// compiler would accept them in the wrong order.
struct EllipsePropertiesDialog final : ShapePropertiesDialog {
    EllipsePropertiesDialog()
        : ShapePropertiesDialog(chart::EllipseElement::NAME_PREFIX(), ChartsDialogResourceId::TitleAddEllipse,
                                ChartsDialogResourceId::TitleEllipseProperties) {}
};

// A window for a further shape follows this pattern: pass the prefix of its element and two
// titles, then register a factory in installChartDialogs.
struct RectanglePropertiesDialog final : ShapePropertiesDialog {
    RectanglePropertiesDialog()
        : ShapePropertiesDialog(chart::RectangleElement::NAME_PREFIX(), ChartsDialogResourceId::TitleAddRectangle,
                                ChartsDialogResourceId::TitleRectangleProperties) {}
};

// A selector with a dot matches a style name, as "lButton" set by ChartAlert; one without a dot
// matches a type, as "Dialog" added by the Dialog constructor. The keys iconError, iconWarning and
// iconQuestion are the strings that AlertFactory passes on, so they must be renamed in both places
// together. Images come in sizes with the same steps as the numbers: the close icon has 16, 24 and
// 32 where its button is 26, 39 and 52 wide.
constexpr stage::StyleRow chartDialogRows[] = {
    {"TitleWindow", "backgroundColor", look::ground},
    {"TitleWindow", "titleColor", look::raised},
    {"TitleWindow", "borderColor", look::edge},
    {"TitleWindow", "titleHeight", 30, 43, 56},
    {"TitleWindow", "padding", 7, 10, 14},
    {"TitleWindow", "closeButtonWidth", 26, 39, 52},
    {"TitleWindow", "closeButtonHeight", 26, 39, 52},
    {".windowTitle", "fontSize", 13, 20, 26},
    {".windowTitle", "fontWeight", "medium"},
    {".windowTitle", "color", look::text1},
    {".windowCloseButton", "backgroundColor", look::raised},
    {".windowCloseButton", "icon", image("icons/close@16"), image("icons/close@24"), image("icons/close@32")},
    {"Dialog", "cursorResizeSN", image("cursors/resize-sn")},
    {"Dialog", "cursorResizeEW", image("cursors/resize-ew")},
    {"Dialog", "cursorResizeNWSE", image("cursors/resize-nwse")},
    {"Dialog", "cursorResizeNESW", image("cursors/resize-nesw")},

    {".chartsAlert", "iconError", image("icons/alert-error@24#F4654F"), image("icons/alert-error@36#F4654F"),
     image("icons/alert-error@48#F4654F")},
    {".chartsAlert", "iconWarning", image("icons/alert-warning@24#F4C64E"), image("icons/alert-warning@36#F4C64E"),
     image("icons/alert-warning@48#F4C64E")},
    {".chartsAlert", "iconQuestion", image("icons/alert-question@24#5AA6FF"),
     image("icons/alert-question@36#5AA6FF"), image("icons/alert-question@48#5AA6FF")},

    {".lButton", "fontSize", 11, 16, 22},
    {".lButton", "controlHeight", 30, 45, 60},
    {".bButton", "fontSize", 11, 16, 22},
    {".bButton", "controlHeight", 30, 45, 60},
    {".bButton", "backgroundColor", look::deep},
    {".bButton", "pressedColor", look::you},
    {".bButton", "color", look::onDeep},

    {"TabNavigatorEx", "tabHeight", 30, 45, 60},
    {"TabNavigatorEx", "paddingTop", 7, 10, 14},
    {".tab", "skinClass", stage::factory<ui::ChartButtonBarSkin>()},

    {".dialogHeading", "fontSize", 12, 18, 24},
    {".dialogHeading", "color", look::text1},
    {".dialogCaption", "fontSize", 11, 16, 22},
    {".dialogCaption", "color", look::text2},
    {".dialogError", "fontSize", 10, 15, 20},
    {".dialogError", "color", look::down},
    {".dialogDateInput", "fontSize", 12, 18, 24},
    {".dialogDateButton", "skinClass", stage::factory<ui::FixedImageButtonSkin>()},
    {".dialogDateButton", "skinWidth", 24, 36, 48},
    {".dialogDateButton", "skinHeight", 24, 36, 48},
    {".dialogDateButton", "normalSkin", image("icons/drop@24#B3BECC"), image("icons/drop@36#B3BECC"),
     image("icons/drop@48#B3BECC")},
};

}  // namespace

// The registration is static and thus not tied to the given style sheet. The styles are added
// first, so they are in place before a window can be made.
void installChartDialogs(stage::StyleSheet& styles) {
    using chart::PropertiesDialogsManager;
    styles.add(chartDialogRows);
    PropertiesDialogsManager::registerDialog(chart::ElementType::ELLIPSE,
                                             stage::factory<EllipsePropertiesDialog>());
    PropertiesDialogsManager::registerDialog(chart::ElementType::RECTANGLE,
                                             stage::factory<RectanglePropertiesDialog>());
}

}  // namespace mobile
