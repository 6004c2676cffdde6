// The base of the drawings that the trader edits: a labelled element with a settings object, whose name it shares,
// and one shape, which lies on the layer that the settings choose.
#pragma once

#include <memory>
#include <utility>

#include "chart/elements/ICustomizableChartElement.h"
#include "chart/elements/LabeledChartElement.h"
#include "chart/elements/settings/ElementSettings.h"

namespace chart {

template <class Settings>
class CustomizableElement : public LabeledChartElement, public ICustomizableChartElement {
public:
    std::shared_ptr<IChartElementSettings> settings() const override { return mSettings; }

    void setSettings(std::shared_ptr<IChartElementSettings> settings) override {
        // Must come first, since the layer and the name below are both read from the new settings.
        mSettings = requireSettings<Settings>(settings);
        updateLayer();
        setName(mSettings->name);
    }

    // Writes the name to the settings and to the base class, which keep separate copies. Before
    // settings are set, just the base has it, and setSettings then replaces it with the name in
    // the settings.
    void setName(std::string name) override {
        if (mSettings) mSettings->name = name;
        LabeledChartElement::setName(std::move(name));
    }

    bool showInBackground() const override { return mSettings && mSettings->showInBackground; }

    // Needs settings to be present, whereas the getter answers false without them.
    void setShowInBackground(bool background) override {
        mSettings->showInBackground = background;
        updateLayer();
    }

    void setSurface(std::shared_ptr<ISurface> surface) override {
        LabeledChartElement::setSurface(std::move(surface));
        // Uses the member, because the parameter has been moved from.
        mShape.place(mSurface, layer());
    }

    void beforeRemove(IElementArea& area) override {
        LabeledChartElement::beforeRemove(area);
        mShape.remove();
    }

protected:
    // A subclass can override this to choose another layer; placing the shape and updating its
    // layer both ask here.
    virtual ChartElementContainerLayer layer() const {
        return showInBackground() ? ChartElementContainerLayer::GRID_LEVEL
                                  : ChartElementContainerLayer::BOTTOM_LEVEL;
    }
    void updateLayer() { mShape.setLayer(layer()); }

    void show(bool visible) override {
        LabeledChartElement::show(visible);
        mShape->setVisible(visible);
    }
    // The label is drawn into the graphics of the shape, so it shares the shape's layer and
    // visibility.
    stage::Graphics* labelGraphics() override { return &mShape->graphics(); }

    // Null until setSettings is called.
    std::shared_ptr<Settings> mSettings;
    SurfaceShape mShape;
};

}  // namespace chart
