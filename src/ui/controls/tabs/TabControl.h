// A bar of tabs, of which one is chosen. Tabs that don't fit scroll under the finger or by a button at each end.
//
// Items have a "label" and optionally "detailsText" (a second line) with its "detailsAlpha", "badgeLabel" and
// "icon" (the name of the tab style that holds the image). A tab can be selected only if its "enabled" is true.
// Only updates of items are followed; to add or remove tabs, set another collection.
//
// "change" is dispatched after every tap on a tab, also on the selected one. A drag leaves the selection unchanged.
#pragma once

#include <vector>

#include "base/ObservableList.h"
#include "stage/SkinnableContainer.h"
#include "stage/controls/Button.h"
#include "ui/controls/ISimpleViewport.h"
#include "ui/controls/SimpleScroller.h"
#include "ui/controls/tabs/TabControlEvent.h"
#include "ui/lists/TextStyleRegistry.h"

namespace stage {
class Bitmap;
}

namespace ui {

class TabControlItemRenderer;

class TabControl : public stage::SkinnableContainer, public ISimpleViewport {
public:
    static constexpr std::chrono::milliseconds SELECTION_DELAY{100};

    TabControl();
    ~TabControl() override;

    const std::shared_ptr<base::ObservableList>& dataProvider() const { return mData; }
    void setDataProvider(std::shared_ptr<base::ObservableList> data);  // the selected index stays
    int selectedIndex() const { return mSelectedIndex; }               // -1 for none
    void setSelectedIndex(int index);
    base::ItemRef selectedItem() const;
    void setSelectedItem(const base::ItemRef& item);
    void ensureVisible(int index);  // scrolls at once, no further than it must

    // For the tabs, which share one image of each kind.
    const std::shared_ptr<stage::Bitmap>& separatorImage();
    const std::shared_ptr<stage::Bitmap>& selectionImage();
    double badgePaddingTop() const { return getStyle("badgePaddingTop").number(); }
    TextStyleRegistry& styleRegistry() { return mStyles; }
    stage::Component* backgroundLayer() const { return mBackgroundLayer.get(); }
    TabControlItemRenderer* rendererAt(int index) const;  // none outside the bar
    std::string tapSubject(stage::Point point) const override;

    double horzScrollPosition() const override;
    void setHorzScrollPosition(double position) override;
    double minHorzScrollPosition() const override { return width() - mContentWidth; }
    double contentWidth() const override { return mContentWidth; }
    bool isScrollControl(const stage::DisplayObject& target) const override;
    bool canStartScroll(base::Point) const override { return true; }
    void startScroll(std::optional<base::Point> press) override;
    void onScrolled() override { cancelSelectionChange(); }
    void stopScroll() override;
    void cancelScroll() override { cancelSelectionChange(); }

protected:
    // Called when a tab is selected or deselected, but not while a finger is down.
    virtual void itemSelected(int index, bool selected);

    void partAdded(const stage::SkinPartBase& part) override;
    void partRemoved(const stage::SkinPartBase& part) override;
    void commitProperties() override;
    void updateDisplayList(double width, double height) override;
    bool isHit(stage::Point point) const override { return backgroundBox().contains(point); }

    stage::SkinPart<stage::Component> mBackgroundLayer{*this, "backgroundLayer", stage::Required};
    stage::SkinPart<stage::Button> mScrollLeftButton{*this, "scrollLeftButton", stage::Optional};
    stage::SkinPart<stage::Button> mScrollRightButton{*this, "scrollRightButton", stage::Optional};

private:
    int tabAt(stage::Point point) const;
    void buildTabs();
    void commitSelection();
    void redrawTab(int index);
    void itemsChanged(base::ListEvent& event);
    void pressTab(base::Point point);
    bool endPress();
    void cancelSelectionChange();
    void updateScrollButtons();
    double positionBefore() const;
    double positionAfter() const;

    std::shared_ptr<base::ObservableList> mData;
    std::vector<std::shared_ptr<TabControlItemRenderer>> mTabs;
    TextStyleRegistry mStyles{*this};
    std::shared_ptr<stage::Bitmap> mSeparatorImage, mSelectionImage;
    int mSelectedIndex = -1;
    double mContentWidth = 0, mLaidOutWidth = 0;
    bool mDataInvalid = false, mSelectionInvalid = false;

    bool mPressed = false;
    int mIndexBeforePress = -1, mPendingIndex = -1;
    base::Subscription mItemsChange, mPendingTimer, mScrollLeft, mScrollRight;
    SimpleScroller mScroller{*this, *this};
};

}  // namespace ui
