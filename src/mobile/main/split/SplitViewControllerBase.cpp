#include "mobile/main/split/SplitViewControllerBase.h"

#include "base/CrashReport.h"
#include "base/DeviceClass.h"
#include "base/LocalizedText.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/details/DetailsViewEvent.h"
#include "mobile/details/RowDetailsView.h"
#include "mobile/details/RowDetailsViewController.h"
#include "mobile/main/split/EmptyView.h"
#include "mobile/main/split/TabletTradingView.h"
#include "mobile/tables/NoRowsText.h"
#include "mobile/tables/TableListController.h"
#include "net/session/ITradingSession.h"
#include "stage/navigation/CrossFadeViewTransition.h"
#include "stage/navigation/FlipViewTransition.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

using config::OptionId, config::Options;

SplitViewControllerBase::SplitViewControllerBase(std::string_view viewId, stage::ViewClass detailsViewClass)
    : ViewControllerBase(viewId), mDetailsViewClass(detailsViewClass) {
    // The settings cover the page, and the pane is kept with the formats that it was opened with.
    mOptions = Options::addOptionChangedListener([this](config::OptionChangeEvent& event) {
        const std::string_view option = event.optionId();
        if (option == OptionId::DateFormat || option == OptionId::HalfPipFormat) mReopenDetails = true;
    });
}

SplitViewControllerBase::~SplitViewControllerBase() = default;

TabletTradingView& SplitViewControllerBase::tradingView() const {
    return dynamic_cast<TabletTradingView&>(*view());
}
const base::ObservableList& SplitViewControllerBase::rows() const { return *mListController->rows(); }

// ---- life cycle

void SplitViewControllerBase::initialize() {
    ViewControllerBase::initialize();
    auto& view = tradingView();
    mListController = createObjectListController(*view.detailedList);
    registerController(mListController);
    mSubscriptions += view.detailedList->subscribe(stage::change, [this](base::Event&) { updateSelection(); });
    mSubscriptions +=
        view.subscribe(DetailsViewEvent::SELECTION_CHANGE, [this](base::Event&) { onRowPickedInPage(); });
    if (!view.detailsNavigator->activeView()) mActiveDetails.reset();
}

void SplitViewControllerBase::onInitializeComplete() {
    ViewControllerBase::onInitializeComplete();
    if (mActiveDetails) connectToList(*mActiveDetails);
    followRows();
}

// While the tab was not in view, the row of its page may have been removed, or the last row of its list.
void SplitViewControllerBase::loadSettings() {
    const bool isRowGone = mActiveDetails && !findAgain(mActiveDetails->item());
    if (isRowGone || (mLostRow && rows().empty())) return recalcSelection();
    selectRow(defaultSelectedItem());
}

void SplitViewControllerBase::finalize() {
    mLifetime.cancelCallbacks();
    mRecalcScheduled = false;
    for (auto* each : {&mRowChanges, &mTableStatus, &mSessionStatus}) each->end();
    mSubscriptions.clear();
    ViewControllerBase::finalize();
    mListController.reset();
}

// ---- the list

base::ItemRef SplitViewControllerBase::defaultSelectedItem() const {
    return rows().empty() ? nullptr : rows().at(0);
}

void SplitViewControllerBase::followRows() {
    mRowChanges = mListController->rows()->subscribe(base::collectionChange, [this](base::ListEvent& event) {
        using enum base::ListChange;
        if (event.change == add || event.change == remove || event.change == reset) recalcSelectionLater();
    });
    const auto onStatus = [this](auto&) {
        if (mLostRow || rows().empty()) recalcSelectionLater();
    };
    mTableStatus = mListController->table().subscribe(model::tableStatusChange, onStatus);
    if (const auto& session = environment()->session())
        mSessionStatus = session->subscribe(net::statusUpdate, onStatus);
}

// While a reconnecting session loads its tables again, a missing row may still exist.
bool SplitViewControllerBase::areRowsKnown() const {
    const auto& session = environment()->session();
    return !session || ui::isTableCurrent(*session, mListController->table());
}

void SplitViewControllerBase::rebuildList() {
    mRowChanges.end();
    unregisterController(*mListController);
    mListController->finalize();
    mListController = createObjectListController(*tradingView().detailedList);
    registerController(mListController);
    mListController->initialize();
    followRows();
    mSelectsDefault = true;
    reopenDetails();
}

void SplitViewControllerBase::reopenDetails() {
    mReopenDetails = true;
    recalcSelectionLater();
}

void SplitViewControllerBase::recalcSelectionLater() {
    if (!std::exchange(mRecalcScheduled, true)) view()->callLater(mLifetime.guard([this] { recalcSelection(); }));
}

void SplitViewControllerBase::recalcSelection() {
    mRecalcScheduled = false;
    if (!view()->stage()) return;  // it is about to be finalized
    tradingView().detailedList->validateNow();
    const bool selectsDefault = std::exchange(mSelectsDefault, false);
    if (const auto selected = mListController->selectedItem()) return selectRow(selected);
    if (mActiveDetails) mLostRow = mActiveDetails->item();
    if (mLostRow && !selectsDefault && !areRowsKnown()) {
        mWereRowsReloaded = true;
        return showText(emptyText());
    }
    if (!mLostRow || selectsDefault || rows().empty()) {
        mLostRow.reset();
        return selectRow(SplitViewControllerBase::defaultSelectedItem());
    }
    if (const auto row = findAgain(mLostRow)) return selectRow(row);
    sayThatRowIsGone();
}

void SplitViewControllerBase::selectRow(base::ItemRef row) {
    mListController->setSelectedItem(std::move(row));
    updateSelection();
    tradingView().setListEmpty(rows().empty());
}

void SplitViewControllerBase::onRowPickedInPage() {
    if (mActiveDetails) mListController->setSelectedItem(mActiveDetails->item());
}

// ---- the pane

void SplitViewControllerBase::connectToList(RowDetailsViewController& details) {
    details.setListTableView(mListController->tableView());
}

void SplitViewControllerBase::updateSelection() {
    const auto row = mListController->selectedItem();
    const bool reopen = std::exchange(mReopenDetails, false);
    if (!row) {
        if (!mLostRow) showText(emptyText());
    } else if (reopen || !mActiveDetails || row != mActiveDetails->item()) {
        showDetails(row);
    }
}

void SplitViewControllerBase::showDetails(const base::ItemRef& row) {
    base::CrashReport::log("Open new details view");
    mLostRow.reset();
    mWereRowsReloaded = false;
    tradingView().setRowMissing(false);
    const bool animated = mActiveDetails && mActiveDetails->item() != row;
    mActiveDetails = createDetailsViewController();
    mActiveDetails->setEnvironment(environment());
    mActiveDetails->setItem(row);
    connectToList(*mActiveDetails);
    onDetailsOpened(row);
    showPage(mDetailsViewClass, mActiveDetails, animated);
}

std::string SplitViewControllerBase::emptyText() const {
    return noRowsText(environment()->session().get(), mListController->table(), loadEmptyViewMessage());
}

void SplitViewControllerBase::sayThatRowIsGone() {
    // From an incomplete table it may just be missing.
    const bool isGone = !mWereRowsReloaded || mListController->table().status() == model::TableStatus::Ready;
    showText((isGone ? describeRemoval(mLostRow) : emptyText()) + "\n" +
             base::localizedText("MsgChooseAnotherRow"));
    tradingView().setRowMissing(true);
}

// In place of the details.
void SplitViewControllerBase::showText(std::string text) {
    const bool isShown = !mActiveDetails && tradingView().detailsNavigator->activeView() && text == mShownText;
    tradingView().setRowMissing(false);
    if (isShown) return;
    base::CrashReport::log("Show no details");
    mShownText = std::move(text);
    mActiveDetails.reset();
    // A maximized chart hides the tabs, and the empty page has no way to restore them.
    if (auto* page = dynamic_cast<RowDetailsView*>(tradingView().detailsNavigator->activeView()))
        page->setChartMaximized(false);
    showPage(stage::viewClass<EmptyView>(), EmptyView::dataOf(mShownText), false);
}

void SplitViewControllerBase::showPage(stage::ViewClass viewClass, stage::ViewData data, bool animated) {
    auto& pane = *tradingView().detailsNavigator;
    if (!pane.activeView()) return pane.setFirstView(viewClass, std::move(data));
    Transition transition;
    if (animated && base::DeviceClass::current().isPortrait() && !tradingView().isDetailsExpanded())
        transition = std::make_shared<stage::FlipViewTransition>();
    else if (animated)
        transition = std::make_shared<stage::CrossFadeViewTransition>();
    pane.setTransitionsEnabled(animated);
    pane.replace(viewClass, std::move(data), std::move(transition));
    // Ends a running transition, so that the old row's buttons do not outlast it.
    pane.callLater([&pane] { pane.validateNow(); });
}

}  // namespace mobile
