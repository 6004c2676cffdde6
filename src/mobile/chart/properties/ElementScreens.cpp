/*
 * Registers the styles of the drawing dialogs and then, row by row from `elementScreens`, a dialog
 * for both layouts and a page for the tablet. The kinds of drawing share their controller and view
 * classes, and only the key, log name and view id tell them apart. The list of drawings comes
 * last, with a controller and view for each layout.
 */
#include "mobile/chart/properties/ElementScreens.h"

#include "mobile/chart/properties/ChartElementDialog.h"
#include "mobile/chart/properties/ChartElementDialogController.h"
#include "mobile/chart/properties/ChartElementPageView.h"
#include "mobile/chart/properties/ChartElementPropertiesView.h"
#include "mobile/chart/properties/ElementInstancePopupController.h"
#include "mobile/chart/properties/PhoneElementInstanceView.h"
#include "mobile/chart/properties/PhoneElementInstanceViewController.h"
#include "mobile/chart/properties/PopupElementInstanceView.h"
#include "mobile/shell/Registries.h"
#include "stage/styles/Look.h"
#include "ui/skins/buttons/DialogButtonSkin.h"

namespace mobile {

namespace {

// Sizes come in threes that grow roughly as 1 : 1.5 : 2, such as 36, 54 and 72, so a change to one
// has to be carried over to the other two.
constexpr stage::StyleRow elementDialogRows[] = {
    {".propertyHeading", "fontWeight", "medium"},
    {".propertyHeading", "fontSize", 13, 20, 26},
    {".levelButton", "fontSize", 11, 16, 22},
    {".levelButton", "controlHeight", 36, 54, 72},
    {".levelButton", "skinClass", stage::factory<ui::RadioGroupButtonSkin>()},  // narrow
    {".levelButton", "labelLines", 2},
    {".levelButton", "textAlign", "center"},
    {"StyleComboListItemRenderer", "color", stage::look::you},
    {"StyleComboListItemRenderer", "horizontalGap", 8, 12, 16},
    {"NumberValueItemRenderer", "rowHeight", 40, 60, 80},
    {"NumberValueItemRenderer", "color", stage::look::you},
    {"NumberValueItemRenderer", "fontWeight", "medium"},
};

}  // namespace

void registerElementScreens(const Registries& registries) {
    registries.styles.add(elementDialogRows);
    auto& screens = registries.screens;
    for (const auto& [type, dialog, page] : elementScreens) {
        // `ChartElementDialog` is the phone's view and `ChartElementPropertiesView` the tablet's.
        screens.addPerLayout<ChartElementDialogController, ChartElementDialog, ChartElementPropertiesView>(
            dialog.screen, dialog.logName, {.viewId = dialog.viewId});
        screens.addForTablet<ChartElementDialogController, ChartElementPageView>(page.screen, page.logName,
                                                                                 {.viewId = page.viewId});
    }
    // Both layouts use the same key, and `showLineElementsList` tells them apart by casting the
    // controller. The phone's must therefore derive from `ElementInstanceViewController`, and the
    // tablet's must be an `ElementInstancePopupController`.
    screens.addForPhone<PhoneElementInstanceViewController, PhoneElementInstanceView>(
        Screen::lineElementsList, "elementsView", {.slide = ScreenSlide::page});
    screens.addForTablet<ElementInstancePopupController, PopupElementInstanceView>(Screen::lineElementsList,
                                                                                   "elementsView");
}

}  // namespace mobile
