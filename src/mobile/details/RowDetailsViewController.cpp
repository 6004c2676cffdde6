/*
 * Runs a page about one row: it connects the row to the renderer, listens to the rows of its table
 * and passes commands to the subclass. `setRow` must come before `initialize`; after that
 * `selectRow` moves the renderer, buttons and chart to another row. The optional layout controller
 * starts in `onInitializeComplete`, when the page already has its row and buttons, and is
 * finalized before the table view it may use is released.
 */
#include "mobile/details/RowDetailsViewController.h"

#include "base/Lifetime.h"
#include "mobile/details/ChartContainerCommandEvent.h"
#include "mobile/details/RowDetailsLayoutController.h"
#include "mobile/details/RowDetailsView.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/screens/PageGuard.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/RowDetailsController.h"
#include "mobile/tables/TradingListItemRenderer.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/tables/Table.h"
#include "model/view/TableViewManager.h"
#include "ui/format/RateFormatter.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

RowDetailsView& RowDetailsLayoutController::view() const { return mController.detailsView(); }

// The cast to a reference throws std::bad_cast for a view of another type, and `view()` must not
// be null.
RowDetailsView& RowDetailsViewController::detailsView() const { return dynamic_cast<RowDetailsView&>(*view()); }

// ---- its life

void RowDetailsViewController::initialize() {
    ViewControllerBase::initialize();
    auto& page = detailsView();
    mRowController = createController();
    mRowController->setTableView(mListTableView);
    mRowController->setRow(mRow);
    mRowController->setRenderer(page.rowRenderer);
    registerController(mRowController);
    mCommand = page.subscribe(ChartContainerCommandEvent::COMMAND,
                              [this](ChartContainerCommandEvent& event) { giveCommand(event.commandId); });
    // Without a row there is no table to listen to, and `tableView()` stays null. The shared view
    // obtained here is given back in `finalize`.
    if (mRow) {
        mRowChange = mRow->table().rows().subscribe(*this);
        mTableView = dataModel().viewManager().getSharedView(mRow->table());
    }
    page.setControlButtons(buildControlButtons());
    setupRowContent();
    mChart.initialize();
}

void RowDetailsViewController::onInitializeComplete() {
    ViewControllerBase::onInitializeComplete();
    mLayoutController = createLayoutController();
    if (mLayoutController) mLayoutController->initialize();
}

void RowDetailsViewController::loadSettings() {
    ViewControllerBase::loadSettings();
    mChart.loadSettings();
    if (mLayoutController) mLayoutController->loadSettings();
}

void RowDetailsViewController::activate() {
    ViewControllerBase::activate();
    mChart.activate();
}

void RowDetailsViewController::finalize() {
    mChart.finalize();
    // The member is cleared before the call, so nothing reached from the layout controller's
    // `finalize` can find it through this controller.
    if (const auto layout = std::exchange(mLayoutController, nullptr)) layout->finalize();
    if (const auto shared = std::exchange(mTableView, nullptr)) dataModel().viewManager().releaseSharedView(shared);
    mRowChange.end();
    mCommand.end();
    ViewControllerBase::finalize();
    // Released only after the base class has finalized, since the row controller was registered
    // there.
    mRowController.reset();
}

// ---- ways off the page

bool RowDetailsViewController::isFirstToLeave() { return isActive() && PageGuard::isFirstInFrame(); }

// `isFirstToLeave` tests `isActive()` first, so an inactive page doesn't consult the PageGuard.
// Commands pass the same test, which makes leaving and opening a dialog compete with each other.
void RowDetailsViewController::leave() {
    if (isFirstToLeave()) popView();
}

void RowDetailsViewController::giveCommand(std::string_view commandId) {
    if (isFirstToLeave()) executeCommand(commandId);
}

void RowDetailsViewController::selectRow(model::RowRef row) {
    // The chart refers to this controller, so it must leave the row while `row()` still returns
    // the old one, and show the new one only after `mRow` has changed. The row subscription and
    // the shared table view aren't renewed, which is why the new row must come from the same
    // table.
    mChart.leaveRow();
    mRow = std::move(row);
    mRowController->setRow(mRow);
    updateContent();
    detailsView().setControlButtons(buildControlButtons());
    mChart.showRow();
    setupRowContent();
}

// ---- for the pages of the tables

void RowDetailsViewController::setControlButtonText(std::string_view id, std::string text) const {
    detailsView().setControlButtonText(id, std::move(text));
}

bool RowDetailsViewController::isFeatureEnabled(model::Feature feature) const {
    // Needs a row, as it reads the row's offer id without a test; `formatRate` below returns an
    // empty text instead.
    const model::FeatureContext context(viewConfig().selectedAccountId(), mRow->getInt("offerId"));
    return dataModel().properties().featureAccess()->check(feature, context) == model::FeatureStatus::Enabled;
}

std::string RowDetailsViewController::formatRate(double rate) const {
    if (!mRow) return {};
    return environment()->rateFormatter()->format(rate, mRow->ratePrecision(), mRow->getNumber("pipFraction"));
}

void RowDetailsViewController::showDialog(const std::shared_ptr<ui::IFXDialogController>& dialog) {
    viewFactory().showDialog(dialog, navigator());
}

}  // namespace mobile
