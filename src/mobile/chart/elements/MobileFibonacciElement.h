// Fibonacci tools whose trend line and end points a finger can take without selecting the drawing first.
#pragma once

#include "chart/elements/levels/FibonacciExpansion.h"
#include "mobile/chart/tags/HorzLineTagFactory.h"

namespace mobile {

template <class Base>
class MobileFibonacciElement final : public Base {
public:
    std::shared_ptr<chart::IChartElementSettings> createSettings() const override {
        auto settings = chart::requireSettings<chart::FibonacciSettings>(Base::createSettings());
        settings->levelFontName = HorzLineTagFactory::fontName;
        settings->levelFontSize = HorzLineTagFactory::fontSize();
        return settings;
    }

protected:
    bool isTrendLineVisible() const override { return true; }
    bool hitMarkers() const override { return true; }
};

using MobileFibonacciRetracementElement = MobileFibonacciElement<chart::FibonacciRetracement>;
using MobileFibonacciExpansionElement = MobileFibonacciElement<chart::FibonacciExpansion>;

}  // namespace mobile
