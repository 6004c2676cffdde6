#include "mobile/main/PhoneTradingViewController.h"

#include "base/CrashReport.h"
#include "base/LocalizedText.h"
#include "mobile/details/RowDetailsViewController.h"
#include "mobile/main/PhoneTradingView.h"
#include "mobile/main/RowDetailsPages.h"
#include "mobile/screens/PageGuard.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/NoRowsText.h"
#include "mobile/tables/TableListController.h"
#include "stage/controls/DataGroup.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {

PhoneTradingViewController::PhoneTradingViewController(std::string_view viewId, std::string_view emptyTextId,
                                                       stage::ViewClass rowDetailsViewClass)
    : ViewControllerBase(viewId), mEmptyTextId(emptyTextId), mDetailsViewClass(rowDetailsViewClass) {}

PhoneTradingViewController::~PhoneTradingViewController() = default;

void PhoneTradingViewController::initialize() {
    ViewControllerBase::initialize();
    mList = get<ui::DetailedList>("detailedList");
    createListController();
    mSelection = mList->subscribe(stage::change, [this](base::Event&) {
        const auto row = std::dynamic_pointer_cast<model::Row>(mList->selectedItem());
        if (row && PageGuard::isFirstInFrame()) viewRow(row);
    });
    mGroup = viewConfig().subscribe(ViewConfig::EVENT_GROUP_CHANGE, [this](base::Event&) { onTableGroupChange(); });
}

void PhoneTradingViewController::createListController() {
    mListController = createObjectListController(*mList);
    registerController(mListController);
}

void PhoneTradingViewController::onInitializeComplete() {
    ViewControllerBase::onInitializeComplete();
    // A list without a size takes all the room that its rows need, and creates a view for each.
    if (const auto* parent = mList->parent()->asComponent(); parent && mList->height() == 0)
        mList->setLayoutBounds({0, 0, parent->width(), parent->height()});
    mList->validateNow();
    mList->dataGroup()->setVerticalScrollPosition(mListScrollPosition);
    followRows();
}

void PhoneTradingViewController::finalize() {
    if (mList) mListScrollPosition = mList->dataGroup()->verticalScrollPosition();
    for (auto* subscription : {&mGroup, &mRows, &mSelection, &mTableStatus, &mSessionStatus}) subscription->end();
    ViewControllerBase::finalize();
    mListController.reset();
    mList = nullptr;
}

void PhoneTradingViewController::onTableGroupChange() {
    if (!viewConfig().tableGroup()) return;  // the session ends
    base::CrashReport::log("Adjust list for the new selected account");
    mListController->finalize();
    unregisterController(*mListController);
    createListController();
    mListController->initialize();
    followRows();
}

void PhoneTradingViewController::followRows() {
    mRows.end();
    if (const auto rows = mList->dataProvider()) {
        mRows = rows->subscribe(base::collectionChange, [this](base::ListEvent& event) {
            using enum base::ListChange;
            if (event.change == add || event.change == remove || event.change == reset) updateViewText();
        });
    }
    const auto update = [this](auto&) { updateViewText(); };
    mTableStatus = mListController->table().subscribe(model::tableStatusChange, update);
    if (const auto& session = environment()->session())
        mSessionStatus = session->subscribe(net::statusUpdate, update);
    updateViewText();
}

void PhoneTradingViewController::updateViewText() {
    const auto rows = mList->dataProvider();
    const auto text =
        noRowsText(environment()->session().get(), mListController->table(), base::localizedText(mEmptyTextId));
    dynamic_cast<PhoneTradingView&>(*view()).setText(rows && rows->empty() ? text : "");
}

// ---- the pages of its rows

void PhoneTradingViewController::viewRow(const model::RowRef& row) {
    if (!mDetailsNavigator) return;
    if (!mDetailsPages) {
        const auto make = [this] {
            auto controller = createRowViewController();
            controller->setEnvironment(environment());
            return controller;
        };
        mDetailsPages = std::make_unique<RowDetailsPages>(*mDetailsNavigator, mDetailsViewClass, make,
                                                          mListController->table());
        mDetailsLength = mDetailsNavigator->subscribe(stage::lengthChanged,
                                                      [this, before = mDetailsNavigator->length()](base::Event&) {
                                                          if (mDetailsNavigator->length() > before) return;
                                                          mDetailsPages.reset();
                                                          mDetailsLength.end();
                                                      });
    }
    mDetailsPages->open(row);
}

}  // namespace mobile
