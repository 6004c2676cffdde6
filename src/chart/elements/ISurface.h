// The place where elements put their display objects: three layers, and the converter of the area.
#pragma once

#include <memory>

namespace stage {
class DisplayObject;
}

namespace chart {

class IConverter;

enum class SurfaceType {
    AREA,     // the element lives in one area
    CONTROL,  // the element is drawn in every area of the chart
};

enum class ChartElementContainerLayer {
    GRID_LEVEL = 0,    // beneath the price series and the indicator outputs
    BOTTOM_LEVEL = 1,  // above them
    TOP_LEVEL = 2,
};

constexpr int level(ChartElementContainerLayer layer) { return static_cast<int>(layer); }

class ISurface {
public:
    virtual ~ISurface() = default;

    // An object that is on the layer already stays where it is.
    virtual void addElement(std::shared_ptr<stage::DisplayObject> object, ChartElementContainerLayer layer) = 0;
    virtual void removeElement(stage::DisplayObject& object, ChartElementContainerLayer layer) = 0;
    virtual void moveToTop(stage::DisplayObject& object, ChartElementContainerLayer layer) = 0;

    virtual IConverter* getConverter() const = 0;
    virtual bool isReady() const = 0;  // there is a converter and it is initialized
};

}  // namespace chart
