// A straight line between two points of the chart, with its extensions, end markers and hit test.
#pragma once

#include <optional>

#include "chart/elements/CustomizableElement.h"
#include "chart/elements/lines/ChartPointCache.h"
#include "chart/elements/settings/LineSettings.h"
#include "chart/paint/LinePattern.h"

namespace chart {

using LineElementBase = CustomizableElement<LineSettingsBase>;

class Line : public LineElementBase {
public:
    // Whether a point is near a segment or one of its ends, by the distances of ChartElementTraits. All in pixels.
    static bool hitLineElement(base::Point point, base::Point start, base::Point end, bool startExtended = false,
                               bool endExtended = false);

    void setSettings(std::shared_ptr<IChartElementSettings> settings) override;
    void setElementHistory(std::shared_ptr<prices::IHistory> history) override;
    void shift(int /*count*/) override { mPointCache.clear(); }
    void setState(ElementState state) override;
    void draw() override;
    bool hit(double x, double y) override;  // a line that is not drawn is not hit
    ElementPart getHitPart(double x, double y) override;
    void move(int bars, double price, ElementPart part) override;

protected:
    struct Segment {
        base::Point start, end;
    };
    static constexpr int POINT_START = 0, POINT_END = 1;

    virtual ChartPoint start() const = 0;
    virtual ChartPoint end() const = 0;
    virtual bool isStartExtended() const { return false; }
    virtual bool isEndExtended() const { return false; }
    virtual double lineAlpha() const { return 1; }
    virtual indicators::LineStyle extensionStyle() const { return indicators::LineStyle::Dot; }

    virtual void render(const IConverter& converter);  // draws into the shape, which has been cleared
    virtual Segment convertToScreen(const IConverter& converter);
    virtual void drawBullets(stage::Graphics& graphics, const Segment& segment);

    base::Point toScreen(ChartPoint point, int slot, const IConverter& converter);  // not rounded
    void setLinePeriodAlign(prices::TickPeriodAlign align) { mLinePeriodAlign = align; }
    double width() const;  // one pixel more while it is touched or selected
    void drawSegment(stage::Graphics& graphics, const Segment& segment) const;
    void drawLineBullet(stage::Graphics& graphics, base::Point point, bool centerX = true,
                        bool centerY = true) const;

    ChartPoint defaultLabelPosition() const override { return start(); }
    std::optional<base::Point> getClosestPoint(base::Point to) const override;

private:
    void drawExtension(const Segment& extension, const IConverter& converter);

    ChartPointCache mPointCache;
    prices::TickPeriodAlign mLinePeriodAlign = prices::TickPeriodAlign::Middle;
    std::optional<Segment> mDrawn;  // clipped, unless the line is extended; none while it is out of view
};

}  // namespace chart
