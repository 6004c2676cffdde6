// A bar that shows one of several items. Dragging its grip or a tap opens a list of the others below it. Content
// wider than the bar scrolls by finger or by a button at each end.
//
// "change" is raised when another item is selected, and when the list opens or closes.
#pragma once

#include <vector>

#include "base/ObservableList.h"
#include "mobile/accounts/IItemRendererFactory.h"
#include "stage/Animation.h"
#include "stage/controls/Button.h"
#include "ui/controls/ISimpleViewport.h"
#include "ui/controls/SimpleScroller.h"

namespace mobile {

class DropDownBar final : public stage::Component, public ui::ISimpleViewport {
public:
    static constexpr std::chrono::milliseconds TAP_DELAY{200};
    static constexpr double TAP_OFFSET = 10;

    DropDownBar();
    ~DropDownBar() override;

    const std::shared_ptr<base::ObservableList>& dataProvider() const { return mData; }
    void setDataProvider(std::shared_ptr<base::ObservableList> data);
    const base::ItemRef& selectedItem() const { return mSelectedItem; }
    void setSelectedItem(base::ItemRef item);
    void setTopRendererFactory(std::shared_ptr<IItemRendererFactory> factory);
    void setRendererFactory(std::shared_ptr<IItemRendererFactory> factory) { mRowFactory = std::move(factory); }

    bool isExpandable() const { return mData && mData->length() > 1; }
    bool isExpanded() const { return mExpanded; }
    void expand(bool expand);                                  // at once, without sliding
    double expandedHeight() const { return mExpandedHeight; }  // how far the list is pulled out
    void setExpandedHeight(double height);
    double barHeight() const { return mBarHeight; }  // without the list, as last measured

    double horzScrollPosition() const override { return mScrollPosition; }
    void setHorzScrollPosition(double position) override;
    double minHorzScrollPosition() const override;
    double contentWidth() const override;
    bool isScrollControl(const stage::DisplayObject& target) const override;
    bool canStartScroll(base::Point) const override { return !mPress || !mPress->pulls; }
    void startScroll(std::optional<base::Point>) override {}
    void onScrolled() override {}
    void stopScroll() override {}
    void cancelScroll() override {}

protected:
    void createChildren() override;
    void commitProperties() override;
    void measure() override;
    void updateDisplayList(double width, double height) override;
    bool isHit(stage::Point point) const override { return backgroundBox().contains(point); }

private:
    using Renderer = std::shared_ptr<stage::ItemRenderer>;
    struct Press {
        base::Point point;
        std::chrono::milliseconds time;
        bool opens;  // the list was closed when the press began
        bool pulls;  // the press began on the grip
    };

    void addRenderer(const Renderer& renderer, int index, const base::ItemRef& item);
    void buildTopRenderer();
    void buildRows();
    void placeRows(double width);
    void drawBar(double width, double height);
    void updateScrollButtons();

    void press(stage::PointerEvent& event);
    void move(const stage::PointerEvent& event);
    void release(const stage::PointerEvent& event);
    void slideList(double height);

    std::shared_ptr<base::ObservableList> mData;
    base::ItemRef mSelectedItem;
    std::shared_ptr<IItemRendererFactory> mTopFactory, mRowFactory;
    Renderer mTop;
    std::vector<Renderer> mRows;  // while the list is open
    std::shared_ptr<stage::Button> mScrollLeft, mScrollRight;
    std::shared_ptr<stage::Bitmap> mGrip;  // where there is a list
    bool mTopInvalid = false, mRowsInvalid = false, mGripInvalid = false, mExpanded = false;
    double mBarHeight = 0, mScrollPosition = 0;
    double mScrollableWidth = 0;                     // in which the trader has scrolled
    double mExpandedHeight = 0, mDroppedHeight = 0;  // not-a-number: as high as the list is
    double mGripX = 0;

    std::optional<Press> mPress;
    base::ItemRef mPendingItem;
    std::unique_ptr<stage::Animation> mSlide;
    base::Subscription mMove, mRelease;
    ui::SimpleScroller mScroller{*this, *this};
};

}  // namespace mobile
