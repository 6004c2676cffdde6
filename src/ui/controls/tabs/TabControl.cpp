/*
 * Keeps a row of tab renderers in step with a collection, a selected index and a scroll position.
 * Setters only mark what is out of date; commitProperties() then builds the tabs and marks the
 * selected one, and updateDisplayList() sizes them. The scroll position is the x of the background
 * layer, 0 at the left end and negative further on. A press selects provisionally: stopScroll()
 * confirms it as a tap, while onScrolled() or cancelScroll() puts the earlier index back.
 */
#include "ui/controls/tabs/TabControl.h"

#include <algorithm>
#include <cmath>

#include "stage/Bitmap.h"
#include "stage/HitTest.h"
#include "stage/Stage.h"
#include "ui/controls/tabs/TabControlItemRenderer.h"

namespace ui {

TabControl::TabControl() { addStyleType("TabControl"); }
TabControl::~TabControl() = default;

// ---- data

void TabControl::setDataProvider(std::shared_ptr<base::ObservableList> data) {
    cancelSelectionChange();  // the finger pressed one of the old tabs
    mData = std::move(data);
    if (mData)
        mItemsChange = mData->subscribe(base::collectionChange, this, &TabControl::itemsChanged);
    else
        mItemsChange.end();
    // The index stays, but the new tabs start unselected, so the selection has to be applied
    // again.
    mDataInvalid = mSelectionInvalid = true;
    invalidateProperties();
}

void TabControl::itemsChanged(base::ListEvent& event) {
    if (event.change != base::ListChange::update) return;
    for (auto& tab : mTabs) {
        if (std::ranges::find(event.items, tab->data()) != event.items.end()) tab->show(tab->data());
    }
}

// The index isn't checked against the data: one outside it selects no tab and makes selectedItem()
// null. No "change" is dispatched from here.
void TabControl::setSelectedIndex(int index) {
    if (mSelectedIndex == index) return;
    mSelectedIndex = index;
    mSelectionInvalid = true;
    invalidateProperties();
}

base::ItemRef TabControl::selectedItem() const {
    const bool there = mData && mSelectedIndex >= 0 && mSelectedIndex < static_cast<int>(mData->length());
    return there ? mData->at(static_cast<std::size_t>(mSelectedIndex)) : nullptr;
}

void TabControl::setSelectedItem(const base::ItemRef& item) {
    setSelectedIndex(mData && item ? static_cast<int>(mData->indexOf(item)) : -1);
}

TabControlItemRenderer* TabControl::rendererAt(int index) const {
    return index >= 0 && index < static_cast<int>(mTabs.size()) ? mTabs[static_cast<std::size_t>(index)].get()
                                                                : nullptr;
}

const std::shared_ptr<stage::Bitmap>& TabControl::separatorImage() {
    if (!mSeparatorImage) mSeparatorImage = stage::Bitmap::of(getStyle("separatorImage"));
    return mSeparatorImage;
}

const std::shared_ptr<stage::Bitmap>& TabControl::selectionImage() {
    if (!mSelectionImage) mSelectionImage = stage::Bitmap::of(getStyle("selectionImage"));
    return mSelectionImage;
}

// ---- tabs and selection

void TabControl::commitProperties() {
    SkinnableContainer::commitProperties();
    // Both flags stay set without a layer, so the work is done once there is one.
    if (!mBackgroundLayer) return;
    if (std::exchange(mDataInvalid, false)) buildTabs();
    // While there are no tabs the selection stays marked, and is applied after tabs have been
    // built.
    if (mSelectionInvalid && !mTabs.empty()) commitSelection();
}

void TabControl::buildTabs() {
    // A badge is a child of the layer, not of its tab, so removing the tab alone would leave it
    // behind.
    for (auto& tab : mTabs) {
        tab->removeBadge();
        mBackgroundLayer->removeChild(*tab);
    }
    mTabs.clear();
    for (std::size_t i = 0; mData && i < mData->length(); ++i) {
        auto tab = stage::make<TabControlItemRenderer>();
        tab->setComponent(this);
        tab->setItemIndex(static_cast<int>(i));
        tab->show(mData->at(i));
        mTabs.push_back(tab);
        mBackgroundLayer->addChild(tab);
    }
    invalidateDisplay();
}

void TabControl::commitSelection() {
    mSelectionInvalid = false;
    const auto tell = [this](int index, bool selected) {
        // During a press only the separator is brought up to date. endPress() marks the selection
        // again, so itemSelected() is called in the pass after the release.
        if (mPressed)
            redrawTab(index - 1);
        else
            itemSelected(index, selected);
    };
    // The tabs themselves are asked, since mSelectedIndex already holds the new value. The old tab
    // is deselected first because one selection image serves all tabs and moves from one to the
    // next.
    const auto before = std::ranges::find_if(mTabs, [](auto& tab) { return tab->selected(); });
    if (before != mTabs.end()) {
        (*before)->setSelected(false);
        tell(static_cast<int>(before - mTabs.begin()), false);
    }
    if (auto* tab = rendererAt(mSelectedIndex)) {
        tab->setSelected(true);
        tell(mSelectedIndex, true);
    }
}

// The tab at the left of a chosen one draws no separator.
void TabControl::itemSelected(int index, bool) { redrawTab(index - 1); }

// Index -1, the neighbour of the first tab, finds no renderer and does nothing.
void TabControl::redrawTab(int index) {
    if (auto* tab = rendererAt(index)) tab->invalidateDisplay();
}

// ---- layout and scrolling

void TabControl::updateDisplayList(double width, double height) {
    SkinnableContainer::updateDisplayList(width, height);
    double wanted = 0;
    // Spare width is shared out in whole pixels and the last tab takes the remainder. Tabs of 140,
    // 150 and 160 in a width of 500 leave 50, so each gets 16: they become 156, 166 and 178.
    for (auto& tab : mTabs) wanted += tab->preferredWidth();
    const double share =
        wanted < width && !mTabs.empty() ? std::floor((width - wanted) / static_cast<double>(mTabs.size())) : 0;
    // Never less than the bar, so the lowest scroll position isn't above 0 when all tabs fit.
    mContentWidth = std::max(wanted, width);

    double x = 0;
    for (auto& tab : mTabs) {
        const bool takesRest = share > 0 && tab == mTabs.back();
        const double size = takesRest ? width - x : tab->preferredWidth() + share;
        tab->setLayoutBounds({x, 0, size, height});
        x += size;
    }
    // Narrower content can leave the bar scrolled past its end: if the lowest position rises from
    // -300 to -100, a bar at -300 moves to -100.
    if (horzScrollPosition() < minHorzScrollPosition()) setHorzScrollPosition(minHorzScrollPosition());
    // Only a new width brings the selected tab into view; doing it in every pass would undo the
    // user's scrolling.
    if (std::exchange(mLaidOutWidth, width) != width) ensureVisible(mSelectedIndex);
    updateScrollButtons();
}

double TabControl::horzScrollPosition() const { return mBackgroundLayer ? mBackgroundLayer->x() : 0; }

void TabControl::setHorzScrollPosition(double position) {
    if (!mBackgroundLayer) return;
    mBackgroundLayer->setX(position);
    updateScrollButtons();
}

void TabControl::updateScrollButtons() {
    const bool scrolls = mContentWidth > width();
    if (mScrollLeftButton) mScrollLeftButton->setVisible(scrolls && horzScrollPosition() < 0);
    if (mScrollRightButton)
        mScrollRightButton->setVisible(scrolls && horzScrollPosition() > minHorzScrollPosition());

    // The buttons' visibility must be settled before this, as a hidden button takes no room. The
    // limits are then turned into each tab's own coordinates: with a width of 500, position -100
    // and two buttons of 40 they are 140 and 560 in the layer, and 20 and 440 for a tab at 120.
    const auto room = [](const auto& button) { return button && button->visible() ? button->preferredWidth() : 0; };
    const double left = room(mScrollLeftButton) - horzScrollPosition();
    const double right = width() - room(mScrollRightButton) - horzScrollPosition();
    for (auto& tab : mTabs) tab->showTextsWithin(left - tab->x(), right - tab->x());
}

void TabControl::ensureVisible(int index) {
    const auto* tab = rendererAt(index);
    if (!tab) return;
    // A scroll button lies over the end of the bar unless the bar is scrolled to that end.
    const double leftRoom = mScrollLeftButton ? mScrollLeftButton->preferredWidth() : 0;
    const double rightRoom = mScrollRightButton ? mScrollRightButton->preferredWidth() : 0;
    // The position may lie between lowest, where the tab clears the left button, and highest,
    // where it clears the right one. With a width of 500, content of 800 and buttons of 40, a tab
    // at 600 that is 150 wide gives -560 and -290, so a bar at 0 moves to -290.
    const double lowest = std::min(0.0, leftRoom - tab->x());
    const double highest =
        std::max(std::min(0.0, minHorzScrollPosition()), width() - rightRoom - tab->width() - tab->x());
    if (horzScrollPosition() < lowest)
        setHorzScrollPosition(lowest);
    else if (horzScrollPosition() > highest)
        setHorzScrollPosition(highest);
}

// Where the scroll buttons scroll to: the next tab that is not wholly shown comes to lie beside the other button.
// Called only while the button of that end is shown.
double TabControl::positionAfter() const {
    const double start = mScrollLeftButton ? mScrollLeftButton->preferredWidth() : 0;
    const double end = width() - mScrollRightButton->preferredWidth();
    // A tab already beside the left button doesn't count, so one too wide for the space can't hold
    // up the scrolling. With a width of 500, buttons of 40, tabs of 150 and position 0, the tab at
    // 450 ends past 460 and the result is 40 - 450 = -410, unless the content ends sooner.
    const auto next = std::ranges::find_if(mTabs, [&, position = horzScrollPosition()](auto& tab) {
        return position + tab->x() > start && position + tab->x() + tab->width() > end;
    });
    if (next == mTabs.end()) return minHorzScrollPosition();
    return std::max(minHorzScrollPosition(), start - (*next)->x());
}

double TabControl::positionBefore() const {
    const double start = mScrollLeftButton->preferredWidth();
    const double end = width() - (mScrollRightButton ? mScrollRightButton->preferredWidth() : 0);
    // The mirror image, searched from the right: at -700 with the same sizes, the tab at 600 is
    // the last that starts left of 40, and its right edge is brought to 460 by position -290.
    const auto next = std::find_if(mTabs.rbegin(), mTabs.rend(), [&, position = horzScrollPosition()](auto& tab) {
        return position + tab->x() < start && position + tab->x() + tab->width() < end;
    });
    if (next == mTabs.rend()) return 0;
    return std::min(0.0, end - (*next)->x() - (*next)->width());
}

void TabControl::partAdded(const stage::SkinPartBase& part) {
    SkinnableContainer::partAdded(part);
    if (part == mScrollLeftButton) {
        mScrollLeft = mScrollLeftButton->subscribe(
            stage::click, [this](stage::PointerEvent&) { mScroller.animateScroll(positionBefore()); });
    } else if (part == mScrollRightButton) {
        mScrollRight = mScrollRightButton->subscribe(
            stage::click, [this](stage::PointerEvent&) { mScroller.animateScroll(positionAfter()); });
    } else if (part == mBackgroundLayer) {
        // A new layer is empty, so the tabs must be built into it and the selection applied again.
        mDataInvalid = mSelectionInvalid = true;
    }
}

void TabControl::partRemoved(const stage::SkinPartBase& part) {
    if (part == mScrollLeftButton) mScrollLeft.end();
    if (part == mScrollRightButton) mScrollRight.end();
    SkinnableContainer::partRemoved(part);
}

// ---- the finger

bool TabControl::isScrollControl(const stage::DisplayObject& target) const {
    return (mScrollLeftButton && target.isIn(*mScrollLeftButton)) ||
           (mScrollRightButton && target.isIn(*mScrollRightButton));
}

void TabControl::startScroll(std::optional<base::Point> press) {
    if (press) pressTab(*press);
    dispatch(TabControlEvent(TabControlEvent::SCROLL_START));
}

// -1 beside them.
int TabControl::tabAt(stage::Point point) const {
    // The left edge belongs to a tab and the right edge doesn't, so a point on a shared edge finds
    // only the right-hand tab.
    const double x = point.x - horzScrollPosition();
    const auto under =
        std::ranges::find_if(mTabs, [x](auto& tab) { return x >= tab->x() && x < tab->x() + tab->width(); });
    return under == mTabs.end() ? -1 : static_cast<int>(under - mTabs.begin());
}

// A scroll button is not about the tab beneath it.
std::string TabControl::tapSubject(stage::Point point) const {
    const auto* hit = stage::HitTest::find(*stage(), localToGlobal(point));
    return hit && isScrollControl(*hit) ? "" : std::to_string(tabAt(point));
}

void TabControl::pressTab(base::Point point) {
    const int index = tabAt(globalToLocal(point));
    // Without mPressed the release isn't taken for a tap, so a disabled tab causes no "change".
    if (index < 0 || !rendererAt(index)->enabled()) return;
    // A second press before the first has ended keeps the index from before the first.
    if (!std::exchange(mPressed, true)) mIndexBeforePress = mSelectedIndex;
    if (!mScroller.isScrollable()) return setSelectedIndex(index);
    mPendingIndex = index;  // a quick drag never moves the light
    mPendingTimer = stage()->loop().after(SELECTION_DELAY, [this] {
        // endPress() leaves the timer running, so both conditions are checked again here.
        if (mPressed && mPendingIndex >= 0) setSelectedIndex(mPendingIndex);
        mPendingIndex = -1;
    });
}

// True when it was a tap.
bool TabControl::endPress() {
    if (!std::exchange(mPressed, false)) return false;
    // A tap shorter than SELECTION_DELAY is still pending and takes effect here. The field is set
    // directly because the selection is marked below in any case, even if the index is the same.
    if (mPendingIndex >= 0) mSelectedIndex = mPendingIndex;
    mPendingIndex = mIndexBeforePress = -1;
    mSelectionInvalid = true;  // now the listeners are notified
    invalidateProperties();
    ensureVisible(mSelectedIndex);
    return true;
}

void TabControl::stopScroll() {
    // A listener may release the bar before the last dispatch.
    const auto keepAlive = shared_from_this();
    if (endPress()) dispatch(base::Event(stage::change));
    cancelSelectionChange();  // of a tap that a listener began meanwhile, or of none
    dispatch(TabControlEvent(TabControlEvent::SCROLL_END));
}

void TabControl::cancelSelectionChange() {
    mPendingIndex = -1;
    mPendingTimer.end();
    // Only an unfinished press is undone. If tab 1 was selected and a held finger has moved the
    // light to tab 3, a drag brings back 1; after a tap mPressed is already false and the new
    // index stays.
    if (std::exchange(mPressed, false)) setSelectedIndex(std::exchange(mIndexBeforePress, -1));
}

}  // namespace ui
