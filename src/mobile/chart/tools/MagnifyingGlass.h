// A round window above the finger that shows the chart around a tracked point enlarged, so that the trader sees
// what the finger covers. It floats over the application and takes no touches. Points are those of the stage.
#pragma once

#include <memory>
#include <optional>

#include "stage/Component.h"

namespace mobile {

class MagnifyingGlass final : public stage::Component {
public:
    static constexpr double SCALE = 1.8;

    MagnifyingGlass();

    // Shows the window, unless the trader has switched it off. Clears the upper limit.
    void startTracking(stage::Component& source, base::Point point);
    void trackMove(base::Point point);  // ignores a movement of a few pixels
    void stopTracking();

    // The window's top edge stays at or below it; the window then slides beside the tracked point.
    void setMinPositionY(std::optional<double> limit);

protected:
    void measure() override;
    void updateDisplayList(double width, double height) override;
    bool isHit(base::Point) const override { return false; }  // or the popup layer would take the finger

private:
    double diameter() const { return getStyle("size").number(); }
    base::Colour schemeColour(std::string_view style) const;
    void place();
    void drawEnlargedSource(base::Point center, double radius);

    std::weak_ptr<stage::DisplayObject> mSource;
    base::Point mTrackedPoint;
    std::optional<double> mMinPositionY;
};

}  // namespace mobile
