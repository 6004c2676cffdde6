// A drawing that can show its name in a label. The trader can drag the label anywhere; a thin connector joins it
// to the nearest point of the drawing. The label keeps its date and rate until the chart's period changes.
#pragma once

#include <optional>

#include "base/CivilTime.h"
#include "chart/elements/ChartElement.h"
#include "chart/elements/SurfaceShape.h"
#include "prices/Period.h"

namespace chart {

// A place on a chart. The date is on the server's clock.
struct ChartPoint {
    base::CivilTime date;
    double rate = 0;
};

class LabeledChartElement : public ChartElement {
public:
    static constexpr ElementPart PART_LABEL = 100;
    static constexpr int MENU_ITEM_SHOW_LABEL = 100, MENU_ITEM_HIDE_LABEL = 101;

    void setIsCreating(bool creating) override;
    void draw() override;  // a subclass draws itself first, because the connector is added to its graphics
    bool hit(double x, double y) override { return hitLabel({x, y}); }
    ElementPart getHitPart(double x, double y) override { return hitLabel({x, y}) ? PART_LABEL : noPart; }
    void move(int bars, double price, ElementPart part) override;
    void stopMove(double x, double y) override;
    void beforeRemove(IElementArea& area) override;

protected:
    // A subclass that offers a label overrides all of these.
    virtual bool hasLabel() const { return false; }
    virtual bool isLabelVisible() const { return false; }
    virtual void setIsLabelVisible(bool /*visible*/) {}
    virtual ChartPoint defaultLabelPosition() const { return {}; }
    virtual stage::Graphics* labelGraphics() { return nullptr; }
    // In pixels. Without such a point the label is hidden.
    virtual std::optional<base::Point> getClosestPoint(base::Point /*to*/) const { return {}; }

    virtual std::string labelText() const { return getName(); }
    virtual void onShowLabel(bool show);  // the menu items
    void show(bool visible) override;
    void buildContextMenu(ContextMenuWrapper& menu) override;

    bool hitLabel(base::Point point) const;
    void attachLabel();  // puts the label that was just created on the surface
    void removeLabel();

private:
    void resetLabelPosition(const IConverter& converter);
    void connectLabel(const base::Rect& box);

    std::optional<SurfaceShape> mLabelShape;
    std::optional<ChartPoint> mLabelPosition;  // of its top left corner
    int mLabelMoveBars = 0;                    // the drag in progress
    double mLabelMoveRate = 0;
    std::optional<prices::Period> mPeriod;  // for which the position holds
};

}  // namespace chart
