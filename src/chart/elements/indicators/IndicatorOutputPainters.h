// The chart elements that draw the lines, labels and levels of an indicator. They belong to their IndicatorElement
// and are unknown to the elements manager.
#pragma once

#include <memory>

#include "chart/elements/ChartElement.h"
#include "indicators/elements/IIndicatorOutputElement.h"

namespace chart {

class ITagFactory;

class IIndicatorOutputElementPainter {
public:
    virtual ~IIndicatorOutputElementPainter() = default;

    virtual ChartElement& chartElement() = 0;
    virtual const indicators::IIndicatorOutputElement& indicatorElement() const = 0;

    // Takes over the current values, and draws if one of them has changed or with `force`.
    virtual void update(bool force) = 0;
};

std::shared_ptr<IIndicatorOutputElementPainter> createOutputPainter(const indicators::IndicatorElementRef& element,
                                                                    bool showInBackground,
                                                                    std::shared_ptr<ITagFactory> levelTagFactory);

}  // namespace chart
