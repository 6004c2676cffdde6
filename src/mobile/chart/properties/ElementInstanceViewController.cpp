/*
 * Connects the list on the screen with the stored drawings of one symbol. `setChart` has to come
 * first, since `initialize` reads the records. Editing opens the drawing's dialog in the same
 * navigator, and deleting takes the ticked rows out of the list before their drawings leave the
 * store.
 */
#include "mobile/chart/properties/ElementInstanceViewController.h"

#include "chart/control/ChartControl.h"
#include "mobile/chart/properties/ChartElementDialogController.h"
#include "mobile/chart/properties/ElementDialogs.h"
#include "mobile/chart/properties/ElementInstanceListController.h"
#include "mobile/screens/IViewFactory.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/lists/CheckedList.h"
#include "ui/lists/EditModeEvent.h"

namespace mobile {

void ElementInstanceViewController::setChart(chart::ChartControl& chart,
                                             std::shared_ptr<ChartViewElementsConfig> config) {
    mChartControl = std::static_pointer_cast<chart::ChartControl>(chart.shared_from_this());
    mConfig = std::move(config);
    // Uses `mConfig`, as `config` has been moved from. A second call replaces the drawings, but
    // the rows change only with the next `rebuild`.
    mDrawings.emplace(mConfig, chart.instrument() ? chart.instrument()->getName() : "");
}

std::shared_ptr<ui::EditableListController> ElementInstanceViewController::createListController() {
    return mListController = std::make_shared<ElementInstanceListController>(*get<ui::CheckedList>("list"));
}

void ElementInstanceViewController::initialize() {
    EditableListViewControllerBase::initialize();
    rebuild();
    mEditingElement = false;
    mEditItem = view()->subscribe(ui::EditModeEvent::EDIT_ITEM, [this](base::Event&) { editSelected(); });
}

void ElementInstanceViewController::finalize() {
    mEditItem.end();
    // The null checks in `rebuild`, `editSelected` and `removeSelected` rely on this reset.
    mListController.reset();
    EditableListViewControllerBase::finalize();
}

void ElementInstanceViewController::rebuild() {
    if (mListController) mListController->rebuild(mDrawings->records());
}

void ElementInstanceViewController::editSelected() {
    const auto* record = mListController ? mListController->selectedElement() : nullptr;
    // A drawing that is not on the chart cannot be opened, and a second tap must not open a second
    // dialog.
    if (!record || !record->element || mEditingElement) return;
    const auto dialog = createElementDialogController(record->element, record->settings, true);
    if (!dialog) return;
    // Set only once there is a dialog; otherwise a kind without one would block further taps.
    mEditingElement = true;
    dialog->setChart(*mChartControl, mConfig);
    closePagesAfter(*dialog);
    navigator()->setTransitionsEnabled(true);
    viewFactory().showDialog(dialog, navigator());
}

// The navigator outlives the dialog, which is one of its pages.
void ElementInstanceViewController::closePagesAfter(ui::IFXDialogController& dialog) {
    mDialogComplete = dialog.subscribe(ui::complete, [this, &dialog, pages = navigator()](base::Event&) {
        if (dialog.result() != ui::FXDialogResult::OK) return;
        // With a depth of 2 this closes the list and the page below it; with 0 the list stays.
        for (int i = 0; i < mViewDepth; ++i) pages->pop(viewFactory().closeDialogTransition());
    });
}

void ElementInstanceViewController::removeSelected() {
    if (!mListController) return;
    for (const auto& record : mListController->removeSelected()) mDrawings->remove(record.settings, record.element);
    // On the phone this leads to `commitProperties`, which hides Delete once no row is ticked.
    view()->invalidateProperties();
}

}  // namespace mobile
