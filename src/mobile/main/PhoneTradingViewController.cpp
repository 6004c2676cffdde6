#include "mobile/main/PhoneTradingViewController.h"

#include "base/CrashReport.h"
#include "mobile/main/PhoneTradingView.h"
#include "mobile/screens/ViewText.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/TableListController.h"
#include "stage/DataGroup.h"

namespace mobile {

PhoneTradingViewController::~PhoneTradingViewController() = default;

void PhoneTradingViewController::initialize() {
    ViewControllerBase::initialize();
    mList = get<ui::DetailedList>("detailedList");
    createListController();
    mGroup = viewConfig().subscribe(ViewConfig::EVENT_GROUP_CHANGE, [this](base::Event&) { onTableGroupChange(); });
}

void PhoneTradingViewController::createListController() {
    mListController = createObjectListController(*mList);
    registerController(mListController);
}

void PhoneTradingViewController::onInitializeComplete() {
    ViewControllerBase::onInitializeComplete();
    mList->validateNow();
    mList->dataGroup()->setVerticalScrollPosition(mListScrollPosition);
    followRows();
}

void PhoneTradingViewController::finalize() {
    if (mList) mListScrollPosition = mList->dataGroup()->verticalScrollPosition();
    mGroup.end();
    mRows.end();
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
    updateViewText();
}

void PhoneTradingViewController::updateViewText() {
    const auto rows = mList->dataProvider();
    dynamic_cast<PhoneTradingView&>(*view()).setText(rows && rows->empty() ? viewText(mEmptyTextId) : "");
}

}  // namespace mobile
