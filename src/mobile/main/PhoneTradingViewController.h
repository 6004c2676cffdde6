// The controller of a tab that shows a table: it binds the table's list to its view, follows the selected account,
// and opens the details page of a tapped row.
//
// It outlives its view, so the list keeps its scroll position when the tab is shown again.
#pragma once

#include "base/ObservableList.h"
#include "mobile/pages/ViewControllerBase.h"
#include "model/rows/Row.h"
#include "stage/navigation/ViewClass.h"

namespace ui {
class DetailedList;
}

namespace mobile {

class RowDetailsPages;
class RowDetailsViewController;
class TableListController;

class PhoneTradingViewController : public ViewControllerBase {
public:
    // The text is shown in place of the rows when the table is loaded and has none.
    PhoneTradingViewController(std::string_view viewId, std::string_view emptyTextId,
                               stage::ViewClass rowDetailsViewClass);
    ~PhoneTradingViewController() override;

    // Where the pages of rows are shown; it outlives this controller.
    void setDetailsNavigator(stage::ViewNavigator* navigator) { mDetailsNavigator = navigator; }

    void initialize() override;
    void onInitializeComplete() override;
    void finalize() override;

protected:
    virtual std::shared_ptr<TableListController> createObjectListController(ui::DetailedList& list) = 0;
    virtual std::shared_ptr<RowDetailsViewController> createRowViewController() = 0;
    virtual void viewRow(const model::RowRef& row);
    ui::DetailedList& listControl() const { return *mList; }  // while it is bound

private:
    void createListController();
    void onTableGroupChange();
    void followRows();
    void updateViewText();

    const std::string_view mEmptyTextId;
    const stage::ViewClass mDetailsViewClass;
    stage::ViewNavigator* mDetailsNavigator = nullptr;
    std::unique_ptr<RowDetailsPages> mDetailsPages;  // while one of them is open
    ui::DetailedList* mList = nullptr;               // of the bound view
    std::shared_ptr<TableListController> mListController;
    double mListScrollPosition = 0;
    base::Subscription mGroup, mRows, mSelection, mDetailsLength, mTableStatus, mSessionStatus;
};

}  // namespace mobile
