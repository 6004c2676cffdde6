// The surfaces of all areas of a chart, for elements that are drawn in every area.
#pragma once

#include <memory>

namespace chart {

class ISurface;

class IControlSurfaceChangedListener {
public:
    virtual ~IControlSurfaceChangedListener() = default;

    virtual void onAdded(const std::shared_ptr<ISurface>& surface) = 0;
    virtual void onRemoved(const std::shared_ptr<ISurface>& surface) = 0;
};

class IControlSurface {
public:
    virtual ~IControlSurface() = default;

    virtual void addSurface(std::shared_ptr<ISurface> surface) = 0;
    virtual void removeSurface(std::shared_ptr<ISurface> surface) = 0;
    virtual int getCount() const = 0;
    virtual std::shared_ptr<ISurface> getSurface(int index) const = 0;  // null outside the count

    // A listener must remove itself before it is destroyed.
    virtual void addListener(IControlSurfaceChangedListener* listener) = 0;
    virtual void removeListener(IControlSurfaceChangedListener* listener) = 0;
};

// An element whose surface type is CONTROL. It gets the control surface before anything else when it is added.
class IControlChartElement {
public:
    virtual ~IControlChartElement() = default;

    virtual void setControlSurface(const std::shared_ptr<IControlSurface>& surface) = 0;
};

}  // namespace chart
