// A tab of the tablet that shows a table: the details of the selected row above the list.
//
// In landscape, with expanded details or with an empty list, the details take the whole height and at most the
// list's header remains above them.
#pragma once

#include "mobile/pages/TradingViewBase.h"
#include "stage/navigation/ViewNavigator.h"
#include "ui/controls/tabs/ITabSwipeFilter.h"
#include "ui/lists/DetailedList.h"

namespace mobile {

class TabletTradingView : public TradingViewBase, public ui::ITabSwipeFilter {
public:
    static constexpr base::EventType<base::Event> EXPANDED_CHANGE{"detailsExpandedChange"};  // bubbles

    TabletTradingView();

    const std::shared_ptr<stage::ViewNavigator> detailsNavigator;
    const std::shared_ptr<ui::DetailedList> detailedList;

    bool isDetailsExpanded() const { return mDetailsExpanded; }
    void setDetailsExpanded(bool expanded);
    bool isDetailsMaximized() const { return mDetailsMaximized; }  // hides the list's header too
    void setDetailsMaximized(bool maximized) { setFlag(mDetailsMaximized, maximized); }
    bool isListEmpty() const { return mListEmpty; }
    void setListEmpty(bool empty) { setFlag(mListEmpty, empty); }
    void setRowMissing(bool missing) { setFlag(mRowMissing, missing); }  // shows the list, so that one is selected
    bool showHeaderInLandscape() const { return mShowHeaderInLandscape; }
    void setShowHeaderInLandscape(bool show) { setFlag(mShowHeaderInLandscape, show); }

    bool allowsTabSwipeAt(base::Point point) const override;

protected:
    void createChildren() override;
    void updateDisplayList(double width, double height) override;

private:
    void setFlag(bool& flag, bool value);
    double headerStripHeight(bool portrait) const;
    const stage::Component* typingControl() const;  // null unless the keyboard is shown
    double keyboardOverlap() const;

    bool mDetailsExpanded = false, mDetailsMaximized = false, mListEmpty = false, mRowMissing = false,
         mShowHeaderInLandscape = true;
};

}  // namespace mobile
