// The details pages of a list's rows. A tap opens one; a swipe on it goes to the previous or next row in the list's
// current order, wrapping around at the ends.
#pragma once

#include <functional>

#include "base/ObservableList.h"
#include "model/rows/Row.h"
#include "stage/navigation/ViewClass.h"
#include "ui/controls/tabs/ISwipeNavigationTarget.h"
#include "ui/controls/tabs/SwipeNavigation.h"

namespace model {
class ITableView;
class Table;
class TableViewManager;
}  // namespace model
namespace stage {
class ViewNavigator;
class ViewTransition;
}  // namespace stage

namespace mobile {

class PhoneRowDetailsView;
class RowDetailsViewController;

class RowDetailsPages final : public ui::ISwipeNavigationTarget {
public:
    using MakeController = std::function<std::shared_ptr<RowDetailsViewController>()>;

    RowDetailsPages(stage::ViewNavigator& navigator, stage::ViewClass viewClass, MakeController makeController,
                    model::Table& table);
    ~RowDetailsPages() override;

    void open(const model::RowRef& row);

    bool startNavigate(int step, std::shared_ptr<ui::SwipeViewTransition> transition) override;
    void cancelNavigate() override;
    bool canStartNavigationAt(base::Point point) const override;

private:
    PhoneRowDetailsView* page() const;  // null while another page is on top
    void navigateToRow(const model::RowRef& row, std::shared_ptr<stage::ViewTransition> transition, bool replace);

    stage::ViewNavigator& mNavigator;
    const stage::ViewClass mViewClass;
    const MakeController mMakeController;
    model::TableViewManager& mViews;
    const std::shared_ptr<model::ITableView> mView;  // keeps the rows up to date, also while the list is not shown
    const std::shared_ptr<base::ObservableList> mRows;
    model::RowRef mLastRow;          // shown before the last swipe
    std::ptrdiff_t mLastIndex = -1;  // the index that row had
    ui::SwipeNavigation mSwipes;
};

}  // namespace mobile
