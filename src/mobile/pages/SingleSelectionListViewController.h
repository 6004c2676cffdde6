// A page with a list from which one item is picked. It dispatches "change" at each pick and stays open: the caller
// reads `selectedItem` and closes it.
#pragma once

#include "base/ObservableList.h"
#include "mobile/pages/TitledChildViewController.h"

namespace mobile {

class SingleSelectionListViewController final : public TitledChildViewController {
public:
    SingleSelectionListViewController() : TitledChildViewController("singleSelectionList") {}

    // Set these before the page is shown. Items have a "label".
    void setViewTitle(std::string title) { mViewTitle = std::move(title); }
    void setDataProvider(std::shared_ptr<base::ObservableList> items) { mItems = std::move(items); }
    const base::ItemRef& selectedItem() const { return mSelectedItem; }
    void setSelectedItem(base::ItemRef item) { mSelectedItem = std::move(item); }

    void initialize() override;
    void finalize() override;

private:
    std::string mViewTitle;
    std::shared_ptr<base::ObservableList> mItems;
    base::ItemRef mSelectedItem;
    base::Subscription mChange;
};

}  // namespace mobile
