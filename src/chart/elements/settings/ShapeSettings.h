// The settings of rectangles, ellipses and arrows. Dates are on the server's clock.
#pragma once

#include "chart/elements/settings/ElementSettings.h"

namespace chart {

class ShapeBaseSettings : public ElementSettings {
public:
    base::Colour borderColor = 0;
    double borderWidth = 1;
    indicators::LineStyle borderStyle = indicators::LineStyle::Solid;
    bool showBackground = false;  // the shape is filled
    base::Colour backgroundColor = 0;
    bool showLabel = false;
    bool showInBackground = true;  // it lies beneath the price series

protected:
    using ElementSettings::ElementSettings;
    Fields fields() override;
};

class ArrowSettings : public ShapeBaseSettings {
public:
    static constexpr std::string_view UP = "up", DOWN = "down", RIGHT = "right", LEFT = "left";

    ArrowSettings();

    // The size of new arrows. The host sets it for its screen density.
    static double DefaultSize();
    static void setDefaultSize(double size);

    base::CivilTime startDate;  // of the tip
    double startRate = 0;
    double size = DefaultSize();  // the length in pixels
    std::string direction{RIGHT};

protected:
    Fields fields() override;
};

class TwoVertexShapeSettings : public ShapeBaseSettings {
public:
    void normalize();  // makes the start the earlier and higher corner

    base::CivilTime startDate, endDate;
    double startRate = 0, endRate = 0;

protected:
    using ShapeBaseSettings::ShapeBaseSettings;
    Fields fields() override;
};

class RectangleSettings : public TwoVertexShapeSettings {
public:
    RectangleSettings() : TwoVertexShapeSettings("chartsRect") {}
};

class OHLCRectangleSettings : public RectangleSettings {
public:
    OHLCRectangleType elementType = OHLCRectangleType::CLOSE;

protected:
    Fields fields() override;
};

class EllipseSettings : public TwoVertexShapeSettings {
public:
    EllipseSettings() : TwoVertexShapeSettings("chartsEllipse") {}
};

}  // namespace chart
