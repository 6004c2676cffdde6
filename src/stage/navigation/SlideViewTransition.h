// Slides pages: both side by side (push), the new one over the old (cover), or the old one away from over the new
// (uncover). Where the bars differ between the two, they move along, and what must stay visible of the old screen
// is a picture of it.
#pragma once

#include <optional>
#include <vector>

#include "stage/DisplayObject.h"
#include "stage/navigation/ViewTransition.h"

namespace stage {

enum class SlideMode { push, cover, uncover };
enum class SlideDirection { left, right, up, down };  // the way that the pages go

class SlideViewTransition : public ViewTransition {
public:
    explicit SlideViewTransition(SlideMode mode = SlideMode::push, SlideDirection direction = SlideDirection::left)
        : mMode(mode), mDirection(direction) {}

    SlideMode mode() const { return mMode; }
    void setMode(SlideMode mode) { mMode = mode; }
    SlideDirection direction() const { return mDirection; }
    void setDirection(SlideDirection direction) { mDirection = direction; }

    void captureStartValues() override;
    void prepareForPlay() override;

protected:
    using Targets = std::vector<std::shared_ptr<DisplayObject>>;

    std::unique_ptr<Animation> createViewEffect() override;
    std::unique_ptr<Animation> createConsolidatedEffect() override;
    void cleanUp() override;

    bool isVertical() const { return mDirection == SlideDirection::up || mDirection == SlideDirection::down; }
    virtual double distance(const Component& room, double less = 0) const;  // signed
    // What moves all of them by the distance; none where something else than time does.
    virtual std::unique_ptr<Animation> slide(const Targets& targets, double distance);

private:
    void shift(DisplayObject& object, double distance) const;

    void paintAsPicture(View& view);
    Point placeInTarget(const DisplayObject& object) const;
    void returnStartView(View& view);
    std::shared_ptr<DisplayObject> addLayer(bool withTabs);
    void moveBar(Component& bar);

    SlideMode mMode;
    SlideDirection mDirection;

    // As it was before the new page came.
    double mHeight = 0;
    Point mStartPlace;
    std::optional<Snapshot> mActionBar, mTabBar, mScreen, mContent;
};

}  // namespace stage
