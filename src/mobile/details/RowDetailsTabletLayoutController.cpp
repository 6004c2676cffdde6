/*
 * Keeps the combo box on the tablet's details page in step with the chart's size, the device's
 * orientation and the controller's current row. Chart events and stage resizes lead to one
 * refresh, which closes the list and then either empties it or refills it from the shared table
 * view. A pick goes to the view controller's `selectRow`, after which the page raises a
 * DetailsViewEvent. The first refresh comes from `loadSettings`; `initialize` only sets the label
 * functions and subscribes.
 */
#include "mobile/details/RowDetailsTabletLayoutController.h"

#include "base/DeviceClass.h"
#include "base/StringUtils.h"
#include "mobile/chart/screen/ChartContainerEvent.h"
#include "mobile/details/DetailsViewEvent.h"
#include "mobile/details/RowDetailsViewController.h"
#include "mobile/details/TabletRowDetailsView.h"
#include "mobile/tables/TradingListItemRenderer.h"
#include "model/view/ITableView.h"
#include "stage/Stage.h"
#include "ui/lists/IDetailedListSettings.h"
#include "ui/lists/IListItemLabelFormatter.h"

namespace mobile {

TabletRowDetailsView& RowDetailsTabletLayoutController::tabletView() const {
    return dynamic_cast<TabletRowDetailsView&>(view());
}

void RowDetailsTabletLayoutController::initialize() {
    RowDetailsLayoutController::initialize();
    auto& selector = *tabletView().rowSelector;
    selector.setLabelFunction([this](const base::ItemRef& row) { return getRowSelectorLabel(row); });
    selector.setSelectedLabelFunction([this](const base::ItemRef& row) { return getRowSelectorActiveLabel(row); });
    const auto update = [this](base::Event&) { updateRowSelector(); };
    for (const auto& type : {ChartContainerEvent::CHART_MAXIMIZE, ChartContainerEvent::CHART_RESTORE,
                             ChartContainerEvent::CHART_EXPAND_TOP, ChartContainerEvent::CHART_COLLAPSE_TOP})
        mSubscriptions += view().subscribe(type, update);
    if (auto* stage = view().stage()) mSubscriptions += stage->subscribe(stage::resize, update);
}

void RowDetailsTabletLayoutController::finalize() {
    mSubscriptions.clear();
    mSelection.end();
    auto& selector = *tabletView().rowSelector;
    selector.closeList();
    selector.setItems(nullptr);
    // Both label functions capture `this`, so the selector must not keep them once this controller
    // is finalized.
    selector.setLabelFunction(nullptr);
    selector.setSelectedLabelFunction(nullptr);
    RowDetailsLayoutController::finalize();
}

void RowDetailsTabletLayoutController::updateRowSelector() {
    auto& page = tabletView();
    page.setRowSelectorVisible(page.isChartMaximized() || !base::DeviceClass::current().isPortrait());
    auto& selector = *page.rowSelector;
    // Ended before the items and the selection are set, so that a change event raised by those
    // calls can't reach `onRowSelected` and pass for the trader's pick. If the selector is hidden
    // or there is no table view, no new subscription follows.
    mSelection.end();
    selector.closeList();
    if (!page.isRowSelectorVisible() || !viewController().tableView()) return selector.setItems(nullptr);
    selector.setItems(viewController().tableView()->rows());
    selector.setSelectedItem(viewController().row());
    mSelection = selector.subscribe(stage::change, [this](base::Event&) { onRowSelected(); });
}

void RowDetailsTabletLayoutController::onRowSelected() {
    const auto row = std::dynamic_pointer_cast<model::Row>(tabletView().rowSelector->selectedItem());
    // Picking the row that is already shown skips `selectRow`, and so the rebuilding of buttons
    // and chart, but the event below is still raised.
    if (row && row != viewController().row()) viewController().selectRow(row);
    view().dispatch(DetailsViewEvent(true));
}

std::string RowDetailsTabletLayoutController::describe(const base::ItemRef& row,
                                                       const std::vector<ui::ListItemDetail>& fields) const {
    auto& formatter = *view().rowRenderer->settings()->labelFormatter();
    formatter.cacheValues(row);
    std::string text;
    for (const auto& field : fields) {
        // Tests the text so far, not the index, so an empty first field leaves no comma in front:
        // "", "A", "B" gives "A, B".
        if (!text.empty()) text += ", ";
        text += base::StringUtils::trim(formatter.format(row, field));
    }
    return text;
}

}  // namespace mobile
