// An element whose whole state is a settings object. Only such elements are stored and edited.
#pragma once

#include <memory>

namespace chart {

class IChartElementSettings;

class ICustomizableChartElement {
public:
    virtual ~ICustomizableChartElement() = default;

    // A new object of the element's own kind. No defaults are loaded into it.
    virtual std::shared_ptr<IChartElementSettings> createSettings() const = 0;

    // The element shares the object with its stored record and changes it during a drag. Set it before the element
    // is added to a chart. Settings of another kind are a programming error.
    virtual std::shared_ptr<IChartElementSettings> settings() const = 0;
    virtual void setSettings(std::shared_ptr<IChartElementSettings> settings) = 0;
};

}  // namespace chart
