// A drawing of horizontal lines at given ratios between its points, with a text for each level.
#pragma once

#include <memory>
#include <optional>
#include <vector>

#include "chart/elements/CustomizableElement.h"
#include "chart/elements/settings/FibonacciSettings.h"
#include "stage/text/TextField.h"

namespace chart {

class MultyLevelElement : public CustomizableElement<MultyLevelElementSettings> {
public:
    static constexpr ElementPart HITPART_NONE = 0, HITPART_WHOLE = 1, HITPART_START = 2, HITPART_END = 3,
                                 HITPART_WAVE = 5;

    void setState(ElementState state) override;
    void draw() override;
    bool hit(double x, double y) override;
    ElementPart getHitPart(double x, double y) override;
    Cursor getCursorClass(ElementPart part) const override;
    void move(int bars, double price, ElementPart part) override;

protected:
    // A level in pixels, without extensions. `y` is not rounded, so that of several levels on one pixel only the
    // highest shows its text.
    struct LevelLine {
        double left, right, y;
    };

    virtual void locatePoints(const IConverter& converter);
    virtual LevelLine getHorzLevelLocation(const ElementLevel& level) const;
    virtual double getLevelPrice(const ElementLevel& level) const;
    virtual bool isStartExtended() const { return false; }  // the levels reach the left edge
    virtual bool isEndExtended() const { return false; }
    virtual std::string levelText(const ElementLevel& level) const;
    virtual std::string getLevelLabelText(const ElementLevel& level) const { return level.format(3); }

    virtual bool isTrendLineVisible() const { return false; }
    virtual bool isTrendLineTopLevel() const { return false; }  // above the levels
    virtual void drawTrendLine(stage::Graphics&, const IConverter&) const {}
    virtual bool isSelectionBolded() const { return false; }  // the levels widen like the trend line

    virtual bool hitMarkers() const { return state() == ElementState::SELECTED; }
    virtual ElementPart partAt(base::Point point) const;
    bool hitMarker(base::Point point, base::Point marker) const;

    static LevelLine levelBetween(double x1, double x2, double y);

    bool hasLabel() const override { return true; }
    bool isLabelVisible() const override { return mSettings->showLabel; }
    void setIsLabelVisible(bool visible) override { mSettings->showLabel = visible; }
    ChartPoint defaultLabelPosition() const override { return {mSettings->startDate, mSettings->startRate}; }
    std::optional<base::Point> getClosestPoint(base::Point to) const override;

    base::Point mStartScreen, mEndScreen;  // of the last draw

private:
    void drawLevels(stage::Graphics& graphics, const IConverter& converter) const;
    void placeLevelTexts(stage::Graphics& graphics, const IConverter& converter);
    stage::TextField& levelField(std::size_t index);
    std::vector<LevelLine> visibleLevelLines() const;

    std::vector<std::shared_ptr<stage::TextField>> mLabels;
    ElementPart mHitPart = HITPART_NONE;
};

}  // namespace chart
