// Keeps the details pane of a TabletTradingView on the row that is selected in its list.
//
// When the selected row is removed, the pane says so and stays without a row until the trader selects one: his next
// tap may already be on its way to a button. After a reconnect it shows the same row again. An empty list shows a
// text in place of the details.
#pragma once

#include "base/Item.h"
#include "base/Lifetime.h"
#include "base/Subscriptions.h"
#include "mobile/pages/ViewControllerBase.h"
#include "stage/navigation/ViewClass.h"

namespace base {
class ObservableList;
}
namespace ui {
class DetailedList;
}

namespace mobile {

class RowDetailsViewController;
class TableListController;
class TabletTradingView;

class SplitViewControllerBase : public ViewControllerBase {
public:
    SplitViewControllerBase(std::string_view viewId, stage::ViewClass detailsViewClass);
    ~SplitViewControllerBase() override;

    stage::ViewClass detailsViewClass() const { return mDetailsViewClass; }
    void setDetailsViewClass(stage::ViewClass viewClass) { mDetailsViewClass = viewClass; }

    void initialize() override;
    void onInitializeComplete() override;
    void loadSettings() override;
    void finalize() override;

protected:
    virtual std::shared_ptr<TableListController> createObjectListController(ui::DetailedList& list) = 0;
    virtual std::shared_ptr<RowDetailsViewController> createDetailsViewController() = 0;
    virtual std::string loadEmptyViewMessage() const { return {}; }
    virtual base::ItemRef defaultSelectedItem() const;                        // the first row, or null
    virtual base::ItemRef findAgain(const base::ItemRef& row) const = 0;      // the listed row with its id
    virtual std::string describeRemoval(const base::ItemRef& row) const = 0;  // of the row that the pane showed
    // Gives a page what it shares with the list. Called again when the list is bound anew under a kept page.
    virtual void connectToList(RowDetailsViewController& details);
    virtual void onDetailsOpened(const base::ItemRef& /*row*/) {}

    void selectRow(base::ItemRef row);  // in the list and in the pane
    void rebuildList();
    void reopenDetails();  // replaces the page, also if the selected row stays the same

    // While it is bound.
    TabletTradingView& tradingView() const;
    TableListController& listController() const { return *mListController; }
    const base::ObservableList& rows() const;
    RowDetailsViewController* activeDetailsController() const { return mActiveDetails.get(); }  // may be null

private:
    void followRows();
    void recalcSelectionLater();
    void recalcSelection();
    void updateSelection();
    void showDetails(const base::ItemRef& row);
    void showText(std::string text);
    void sayThatRowIsGone();
    std::string emptyText() const;
    bool areRowsKnown() const;
    void showPage(stage::ViewClass viewClass, stage::ViewData data, bool animated);
    void onRowPickedInPage();

    stage::ViewClass mDetailsViewClass;
    std::shared_ptr<TableListController> mListController;
    std::shared_ptr<RowDetailsViewController> mActiveDetails;  // null while the pane shows no row
    base::ItemRef mLostRow;                                    // left the list while the pane showed it
    std::string mShownText;
    bool mRecalcScheduled = false, mReopenDetails = false, mSelectsDefault = false;
    bool mWereRowsReloaded = false;  // since the last details
    base::Subscription mRowChanges, mTableStatus, mSessionStatus, mOptions;
    base::Subscriptions mSubscriptions;
    base::Lifetime mLifetime;
};

}  // namespace mobile
