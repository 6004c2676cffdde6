// The logic of a tab that shows a table: it binds the table's list to its view, and follows the selected account.
//
// It outlives its view: when the tab is shown again, the list stands where the trader left it.
#pragma once

#include "base/ObservableList.h"
#include "mobile/screens/ViewControllerBase.h"

namespace ui {
class DetailedList;
}

namespace mobile {

class TableListController;

class PhoneTradingViewController : public ViewControllerBase {
public:
    // The text stands in the place of the rows while there are none.
    PhoneTradingViewController(std::string_view viewId, std::string_view emptyTextId)
        : ViewControllerBase(viewId), mEmptyTextId(emptyTextId) {}
    ~PhoneTradingViewController() override;

    void initialize() override;
    void onInitializeComplete() override;
    void finalize() override;

protected:
    virtual std::shared_ptr<TableListController> createObjectListController(ui::DetailedList& list) = 0;

private:
    void createListController();
    void onTableGroupChange();
    void followRows();
    void updateViewText();

    const std::string_view mEmptyTextId;
    ui::DetailedList* mList = nullptr;  // of the bound view
    std::shared_ptr<TableListController> mListController;
    double mListScrollPosition = 0;
    base::Subscription mGroup, mRows;
};

}  // namespace mobile
