// The drawings of the touch chart, where they differ from those of the chart library.
#pragma once

#include "chart/elements/levels/FibonacciExpansion.h"
#include "chart/elements/lines/HLine.h"
#include "chart/elements/lines/VLine.h"
#include "mobile/chart/tags/HorzLineTagFactory.h"

namespace mobile {

// Its tag has the colour and the width that the line has when it is given its settings.
class MobileHorzLineElement final : public chart::HLine {
public:
    std::shared_ptr<chart::IChartElementSettings> createSettings() const override;

protected:
    std::shared_ptr<chart::Tag> createTag() const override;
};

class MobileVertLineElement final : public chart::VLine {
protected:
    std::shared_ptr<chart::Tag> createTag() const override;
};

// A finger can take the trend line and its ends without selecting the drawing first.
template <class Base>
class MobileFibonacciElement final : public Base {
public:
    std::shared_ptr<chart::IChartElementSettings> createSettings() const override {
        auto settings = chart::requireSettings<chart::FibonacciSettings>(Base::createSettings());
        settings->levelFontName = "VerdanaEmbedded";
        settings->levelFontSize = HorzLineTagFactory::fontSize();
        return settings;
    }

protected:
    bool isTrendLineVisible() const override { return true; }
    bool hitMarkers() const override { return true; }
};

using MobileFibonacciRetracementElement = MobileFibonacciElement<chart::FibonacciRetracement>;
using MobileFibonacciExpansionElement = MobileFibonacciElement<chart::FibonacciExpansion>;

// Registers the classes from which stored drawings are created, and sets the sizes that a finger needs.
void registerChartElements();

}  // namespace mobile
