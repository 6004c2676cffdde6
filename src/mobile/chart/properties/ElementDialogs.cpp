/*
 * Finds the screens of a drawing's type in `elementScreens`, has the view factory make one of
 * them, and gives its controller the data before it is shown. A dialog of its own and a page
 * inside the list of drawings share this lookup and differ only in the screen key. The list is
 * made under a single key, and the class of the controller that comes back decides how it is
 * shown.
 */
#include "mobile/chart/properties/ElementDialogs.h"

#include "base/DeviceClass.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/ICustomizableChartElement.h"
#include "mobile/chart/properties/ChartElementDialogController.h"
#include "mobile/chart/properties/ElementInstancePopupController.h"
#include "mobile/chart/properties/ElementScreens.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/TradingApplication.h"

namespace mobile {

std::shared_ptr<ChartElementDialogController> createElementDialogController(
    chart::ElementRef element, std::shared_ptr<chart::IChartElementSettings> settings, bool asPage) {
    // Types are compared by address, so `type()` has to return the very object that the table
    // points to; an equal copy would not be found.
    const auto screens = std::ranges::find(elementScreens, &element->type(), &ElementScreens::type);
    if (screens == std::end(elementScreens)) return nullptr;
    // `asPage` changes nothing on a phone, where the ordinary dialog is a page already.
    const bool hasOwnPage = asPage && !base::DeviceClass::current().isPhone();
    const auto dialog =
        std::dynamic_pointer_cast<ChartElementDialogController>(TradingApplication::instance().viewFactory().make(
            hasOwnPage ? screens->tabletPage.screen : screens->dialog.screen));
    dialog->setElement(std::move(element));
    dialog->setSettings(std::move(settings));
    return dialog;
}

void showElementProperties(const chart::ElementRef& element, chart::ChartControl& chart,
                           std::shared_ptr<ChartViewElementsConfig> viewConfig, bool isCreationMode) {
    const auto* customizable = dynamic_cast<const chart::ICustomizableChartElement*>(element.get());
    const auto dialog =
        customizable ? createElementDialogController(element, customizable->settings(), false) : nullptr;
    if (!dialog) return;
    dialog->setCreationMode(isCreationMode);
    dialog->setChart(chart, std::move(viewConfig));
    TradingApplication::instance().viewFactory().showDialog(dialog);
}

void showLineElementsList(chart::ChartControl& chart, std::shared_ptr<ChartViewElementsConfig> viewConfig,
                          int depth) {
    auto& factory = TradingApplication::instance().viewFactory();
    const auto screen = factory.make(Screen::lineElementsList);
    // `depth` is not passed on to the popup: its list keeps a depth of 0, so no page is closed
    // after a drawing's dialog ends there.
    if (const auto popup = std::dynamic_pointer_cast<ElementInstancePopupController>(screen)) {
        popup->list().setChart(chart, std::move(viewConfig));
        return factory.showDialog(popup);
    }
    auto& list = dynamic_cast<ElementInstanceViewController&>(*screen);  // a page, which is already pushed
    list.setChart(chart, std::move(viewConfig));
    list.setViewDepth(depth);
}

}  // namespace mobile
