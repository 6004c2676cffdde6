// The element surface of a canvas. The canvas adds its own shapes as further children, between the layers.
#pragma once

#include <array>

#include "chart/elements/ISurface.h"
#include "stage/DisplayObject.h"

namespace chart {

class ChartElementContainer final : public stage::DisplayObject, public ISurface {
public:
    // With auto-visibility the container is hidden while all its layers are empty.
    explicit ChartElementContainer(bool autoVisibility = false);

    void addElement(std::shared_ptr<DisplayObject> object, ChartElementContainerLayer layer) override;
    void removeElement(DisplayObject& object, ChartElementContainerLayer layer) override;
    void moveToTop(DisplayObject& object, ChartElementContainerLayer layer) override;

    IConverter* getConverter() const override { return mConverter.get(); }
    void setConverter(std::shared_ptr<IConverter> converter) { mConverter = std::move(converter); }
    bool isReady() const override;

    void setGridLevel();  // moves the grid layer beneath all other children
    DisplayObject& layer(ChartElementContainerLayer layer) const { return *mLayers[level(layer)]; }

private:
    void updateVisibility();

    std::array<std::shared_ptr<DisplayObject>, 3> mLayers;
    std::shared_ptr<IConverter> mConverter;
    bool mAutoVisibility;
};

}  // namespace chart
