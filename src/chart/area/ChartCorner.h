// The small outline where two axis stripes of an area meet.
#pragma once

#include <string>

#include "stage/Component.h"

namespace chart {

// Takes its size from its location and draws its outline from that size, redrawing when an option
// changes.
class ChartCorner final : public stage::Component {
public:
    static constexpr std::string_view LOCATION_TOPLEFT = "topleft", LOCATION_TOPRIGHT = "topright",
                                      LOCATION_BOTTOMLEFT = "bottomleft", LOCATION_BOTTOMRIGHT = "bottomright";

    explicit ChartCorner(std::string_view location = LOCATION_TOPRIGHT);

    const std::string& cornerLocation() const { return mLocation; }
    // Setting the present location again does nothing; a new one sends a "cornerLocation" event
    // once it is stored.
    void setCornerLocation(std::string_view location);

protected:
    void measure() override;
    void updateDisplayList(double width, double height) override;

private:
    std::string mLocation;
    base::Subscription mOptionChange;
};

}  // namespace chart
