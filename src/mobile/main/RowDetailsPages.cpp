#include "mobile/main/RowDetailsPages.h"

#include <algorithm>

#include "base/CrashReport.h"
#include "mobile/accounts/DropDownBar.h"
#include "mobile/chart/screen/ChartContainer.h"
#include "mobile/details/PhoneRowDetailsView.h"
#include "mobile/details/RowDetailsViewController.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "model/view/ITableView.h"
#include "model/view/TableViewManager.h"
#include "stage/Stage.h"
#include "stage/navigation/SlideViewTransition.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/controls/tabs/SwipeViewTransition.h"

namespace mobile {

RowDetailsPages::RowDetailsPages(stage::ViewNavigator& navigator, stage::ViewClass viewClass,
                                 MakeController makeController, model::Table& table)
    : mNavigator(navigator),
      mViewClass(viewClass),
      mMakeController(std::move(makeController)),
      mViews(table.dataModel().viewManager()),
      mView(mViews.getSharedView(table)),
      mRows(mView->rows()) {
    mSwipes.initialize(*this, *mNavigator.stage());
}

RowDetailsPages::~RowDetailsPages() {
    mSwipes.finalize();
    mViews.releaseSharedView(mView);
}

PhoneRowDetailsView* RowDetailsPages::page() const {
    return dynamic_cast<PhoneRowDetailsView*>(mNavigator.activeView());
}

void RowDetailsPages::open(const model::RowRef& row) {
    base::CrashReport::log("Open details view");
    mNavigator.setTransitionsEnabled(true);
    navigateToRow(row, std::make_shared<stage::SlideViewTransition>(), false);
}

void RowDetailsPages::navigateToRow(const model::RowRef& row, std::shared_ptr<stage::ViewTransition> transition,
                                    bool replace) {
    auto controller = mMakeController();
    controller->setRow(row);
    if (replace)
        mNavigator.replace(mViewClass, std::move(controller), std::move(transition));
    else
        mNavigator.push(mViewClass, std::move(controller), std::move(transition));
}

bool RowDetailsPages::canStartNavigationAt(base::Point point) const {
    const auto* shown = page();
    if (!shown || mRows->length() < 2) return false;
    if (const auto& chart = shown->chartContainer(); chart && point.y >= chart->localToGlobal({0, 0}).y)
        return false;
    const auto& account = *shown->accountBar;
    return !account.stage() || point.y > account.localToGlobal({0, account.height()}).y;
}

bool RowDetailsPages::startNavigate(int step, std::shared_ptr<ui::SwipeViewTransition> transition) {
    if (mNavigator.isAskedToChange())
        return false;  // the page is going: the next one would take the place of the main screen
    const auto* shown = page();
    const auto* controller = shown ? dynamic_cast<RowDetailsViewController*>(shown->controller()) : nullptr;
    const auto count = static_cast<std::ptrdiff_t>(mRows->length());
    const auto index = controller ? mRows->indexOf(controller->row().get()) : -1;
    if (index < 0 || count < 2) return false;
    base::CrashReport::log("Open details view using swipe navigation");
    mLastRow = controller->row();
    mLastIndex = index;
    const auto& next = mRows->at(static_cast<std::size_t>((index + step + count) % count));
    navigateToRow(std::dynamic_pointer_cast<model::Row>(next), std::move(transition), true);
    return true;
}

// If the row was removed meanwhile, the one that took its place is shown.
void RowDetailsPages::cancelNavigate() {
    base::CrashReport::log("Cancel swipe navigation");
    // The row of the page that came into view may have been removed. Its page then closes, and this object with it.
    if (mRows->empty() || mNavigator.isAskedToChange()) return;
    if (mRows->indexOf(mLastRow.get()) < 0) {
        const auto last = static_cast<std::ptrdiff_t>(mRows->length()) - 1;
        const auto index = static_cast<std::size_t>(std::clamp<std::ptrdiff_t>(mLastIndex, 0, last));
        mLastRow = std::dynamic_pointer_cast<model::Row>(mRows->at(index));
    }
    mNavigator.setTransitionsEnabled(false);
    navigateToRow(mLastRow, nullptr, true);
    mNavigator.validateNow();
    mNavigator.setTransitionsEnabled(true);
}

}  // namespace mobile
