// Slides pages: both side by side (push), the new one over the old (cover), or the old one off the new (uncover).
// If the two pages have different bars, the bars move too, and the old screen is shown as a snapshot.
#pragma once

#include <optional>
#include <vector>

#include "stage/DisplayObject.h"
#include "stage/navigation/ViewTransition.h"

namespace stage {

enum class SlideMode { push, cover, uncover };
enum class SlideDirection { left, right, up, down };  // the direction in which the pages move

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
    // The animation that moves all targets by the distance; null if a finger drives them instead.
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
