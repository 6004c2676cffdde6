// A scroller with pull-down refresh. Releasing it after pulling far enough dispatches "pullDownRefresh", and the
// content stays lowered by the height of an indicator until `refreshComplete`.
//
// Without a factory for the indicator it is a plain scroller.
#pragma once

#include <optional>
#include <string_view>

#include "stage/controls/Scroller.h"

namespace ui {

namespace RefreshItemState {
inline constexpr std::string_view PullDownToRefresh = "pullDownToRefresh", ReleaseToRefresh = "releaseToRefresh",
                                  Refreshing = "refreshing", Refreshed = "refreshed";
}

// The indicator above the pulled content; it is a component as well.
class IRefreshItemRenderer {
public:
    virtual ~IRefreshItemRenderer() = default;

    stage::Component& component() { return dynamic_cast<stage::Component&>(*this); }
    virtual std::string_view state() const = 0;
    virtual void setState(std::string_view state) = 0;  // one of RefreshItemState; often unchanged
};

struct RefreshEvent : base::Event {
    static const base::EventType<RefreshEvent> REFRESH;

    RefreshEvent() : Event(REFRESH, true, true) {}
};
inline constexpr base::EventType<RefreshEvent> RefreshEvent::REFRESH{"pullDownRefresh"};

class PullDownRefreshScroller final : public stage::Scroller {
public:
    PullDownRefreshScroller();
    ~PullDownRefreshScroller() override;

    stage::Factory refreshItemRenderer() const { return mFactory; }
    void setRefreshItemRenderer(stage::Factory factory) { mFactory = factory; }
    void refreshComplete();

    void setViewport(std::shared_ptr<stage::Group> viewport) override;

protected:
    void performThrow(double velocityX, double velocityY) override;
    bool canScroll(bool vertical) const override;  // content shorter than the view can be pulled too
    void updateDisplayList(double width, double height) override;

private:
    void begin();
    void end();
    void scrolled();
    void place();
    void finalizeItem();
    bool isRefreshing() const { return mItem && mItem->state() == RefreshItemState::Refreshing; }

    stage::Factory mFactory;
    std::shared_ptr<IRefreshItemRenderer> mItem;  // from the start of a drag until the indicator is hidden again
    bool mLocked = false;                         // the throw must not close the gap above the content
    double mWantedPosition = 0;                   // where the owner has scrolled to meanwhile
    std::optional<stage::Rect> mSavedClip;
    std::unique_ptr<stage::Animation> mReturn;
    base::Subscription mStart, mEnd, mScroll;
};

}  // namespace ui
