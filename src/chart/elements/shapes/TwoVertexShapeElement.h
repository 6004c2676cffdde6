// A shape that is spanned by two opposite corners and resized by four handles.
#pragma once

#include <array>
#include <optional>

#include "chart/elements/CustomizableElement.h"
#include "chart/elements/ICancellableMove.h"
#include "chart/elements/settings/ShapeSettings.h"

namespace chart {

class TwoVertexShapeElement : public CustomizableElement<TwoVertexShapeSettings>, public ICancellableMove {
public:
    static constexpr double BACKGROUND_ALPHA = 0.35;
    static constexpr ElementPart PART_NONE = 0;

    void setSettings(std::shared_ptr<IChartElementSettings> settings) override;  // normalizes them
    bool isTopLevel() const { return mTopLevel; }  // above the prices whatever the settings say, as during a drag
    void setIsTopLevel(bool topLevel);

    void draw() override;
    bool hit(double x, double y) override;
    ElementPart getHitPart(double x, double y) override { return hitLabel({x, y}) ? PART_LABEL : mHitPart; }
    Cursor getCursorClass(ElementPart part) const override;
    stage::Factory getPropertiesDialogClass() const override;
    void move(int bars, double price, ElementPart part) override;
    void stopMove(double x, double y) override;
    void cancelMove() override { stopMove(0, 0); }  // the shape stays where the drag has left it

protected:
    static constexpr ElementPart PART_OUTLINE = 1;

    // Its place is given in shares of the box. It moves the sides on which it lies.
    struct Handle {
        ElementPart part;
        double x, y;
    };
    using Handles = std::array<Handle, 4>;

    virtual const Handles& handles() const = 0;  // in the order of the hit test
    // The box is in whole pixels and may be far larger than the visible rectangle.
    virtual void render(stage::Graphics& graphics, const base::Rect& box, const base::Rect& visible) const = 0;
    virtual bool hitOutline(base::Point point, const base::Rect& box) const = 0;
    virtual std::optional<base::Point> closestOutlinePoint(base::Point to, const base::Rect& box) const = 0;

    double borderWidth() const;  // one pixel more while it is touched or selected

    ChartElementContainerLayer layer() const override;
    bool hasLabel() const override { return true; }
    bool isLabelVisible() const override { return mSettings->showLabel; }
    void setIsLabelVisible(bool visible) override { mSettings->showLabel = visible; }
    ChartPoint defaultLabelPosition() const override { return {mSettings->startDate, mSettings->startRate}; }
    std::optional<base::Point> getClosestPoint(base::Point to) const override;

private:
    base::Point handlePoint(const Handle& handle) const;
    const Handle* findHandle(ElementPart part) const;
    double handleReach() const;
    ElementPart partAt(base::Point point) const;

    std::optional<base::Rect> mBox;  // of the last draw, in pixels
    ElementPart mHitPart = PART_NONE;
    bool mTopLevel = false;
};

}  // namespace chart
