#include "chart/elements/PropertiesDialogsManager.h"

#include <map>

#include "base/Context.h"
#include "chart/elements/ChartElement.h"
#include "chart/elements/IElementCanvas.h"
#include "chart/elements/IElementChart.h"
#include "chart/elements/IPropertiesDialog.h"
#include "chart/host/ChartStateEvent.h"
#include "stage/Component.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"

namespace chart {

namespace {

struct RegisteredPropertiesDialogs {
    std::map<const ElementType*, stage::Factory> byType;
};

void openPropertiesDialog(stage::Factory dialogClass, ChartElement& element, IElementCanvas& canvas,
                          bool creation) {
    auto& control = canvas.elementArea().elementChart().controlComponent();
    if (!control.stage()) return;
    element.beforeEdit();
    const auto popup = dialogClass.make();
    auto& dialog = dynamic_cast<IPropertiesDialog&>(*popup);
    dialog.setElement(element.shared_from_this());
    dialog.setCanvas(canvas);
    dialog.setCreation(creation);
    auto& popups = control.stage()->popups();
    popups.add(popup, &control, true);
    popups.center(*popup);
}

}  // namespace

void PropertiesDialogsManager::showPropertiesDialog(ChartElement& element, IElementCanvas& canvas, bool creation) {
    const auto keepAlive = canvas.canvasComponent().shared_from_this();
    if (const auto dialogClass = element.getPropertiesDialogClass())
        openPropertiesDialog(dialogClass, element, canvas, creation);
    keepAlive->dispatch(ChartStateEvent(ChartStateEvent::STATE_CHANGED, ChartState::DEFAULT));
}

void PropertiesDialogsManager::registerDialog(const ElementType& type, stage::Factory dialog) {
    base::Context::current().get<RegisteredPropertiesDialogs>().byType[&type] = dialog;
}

stage::Factory PropertiesDialogsManager::dialogFor(const ElementType& type) {
    const auto& dialogs = base::Context::current().get<RegisteredPropertiesDialogs>().byType;
    const auto found = dialogs.find(&type);
    return found == dialogs.end() ? stage::Factory() : found->second;
}

}  // namespace chart
