// What the chart expects of everything that is drawn in an area apart from the series, the grid and the axes.
// Operations that most elements do not need have a neutral default.
//
// Pixels are those of the area's canvas. A move is a whole number of bars and a price difference, positive upwards,
// both since the previous step of the drag. Each step calls `calculatePartPoint` for every part point, then
// `movePartPoint` for every one, then `move`, then `draw`.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "base/drawing/Geometry.h"
#include "chart/elements/ElementPart.h"
#include "chart/elements/ElementState.h"
#include "chart/elements/ElementType.h"
#include "chart/elements/ISurface.h"
#include "chart/elements/settings/SnappingType.h"
#include "chart/host/ChartCursors.h"
#include "stage/styles/Factory.h"

namespace prices {
class IHistory;
}

namespace chart {

struct ContextMenu;
class IElementArea;

class IChartElement {
public:
    virtual ~IChartElement() = default;

    virtual const ElementType& type() const { return ElementType::UNKNOWN; }
    virtual std::string getName() const = 0;
    virtual void setName(std::string name) = 0;

    // Life cycle. `setSurface` and `beforeAdd` are repeated whenever the area gets another history.
    virtual SurfaceType surfaceType() const { return SurfaceType::AREA; }
    virtual void setSurface(std::shared_ptr<ISurface> surface) = 0;
    virtual void beforeAdd(IElementArea& area) = 0;
    virtual void beforeRemove(IElementArea& area) = 0;
    virtual void shift(int /*count*/) {}  // older bars were put in front of the history
    virtual bool removable() const { return true; }

    virtual void draw() {}
    virtual bool isVisible() const = 0;  // it is shown and can be hit

    // Pointing. `getHitPart` answers for the latest call of `hit`.
    virtual bool trackMouseOver() const { return true; }
    virtual bool hit(double /*x*/, double /*y*/) { return false; }
    virtual ElementPart getHitPart(double /*x*/, double /*y*/) { return noPart; }
    // In pixels. Of several elements under a finger, the nearest counts among those that return a distance.
    virtual std::optional<double> distanceTo(double /*x*/, double /*y*/) const { return std::nullopt; }
    virtual ChartElementContainerLayer getPartLayer(ElementPart) const {
        return ChartElementContainerLayer::GRID_LEVEL;
    }
    virtual void mouseClick(double /*x*/, double /*y*/, ElementPart) {}
    virtual Cursor getCursorClass(ElementPart part) const = 0;
    virtual base::Point getCursorOffset(const Cursor& cursor) const = 0;

    virtual bool selectable() const = 0;
    virtual bool selected() const = 0;
    virtual void select(bool on) = 0;
    virtual ElementState state() const = 0;
    virtual void setState(ElementState state) = 0;

    // Dragging. Part points are logical: for drawings x is a date in milliseconds and y a price.
    virtual bool canMove(ElementPart) const { return true; }
    virtual std::vector<base::Point> getPartPoints(ElementPart) const { return {}; }
    virtual Snapping getPartSnapping(ElementPart, int /*index*/) const { return {}; }
    virtual void calculatePartPoint(int /*bars*/, double /*price*/, ElementPart, base::Point& /*point*/,
                                    int /*index*/, Snapping = {}) {}
    virtual void movePartPoint(ElementPart, int /*index*/, base::Point /*point*/, Snapping = {}) {}
    virtual void move(int /*bars*/, double /*price*/, ElementPart) {}
    virtual void moveScreen(double /*dx*/, double /*dy*/, ElementPart) {}  // in pixels, at every pointer move
    virtual void stopMove(double /*x*/, double /*y*/) {}

    // Editing.
    virtual stage::Factory getPropertiesDialogClass() const { return {}; }
    virtual void beforeEdit() {}
    virtual std::shared_ptr<ContextMenu> chartContextMenu() = 0;
};

class IChartHistoryElement : public IChartElement {
public:
    virtual const std::shared_ptr<prices::IHistory>& elementHistory() const = 0;
    virtual void setElementHistory(std::shared_ptr<prices::IHistory> history) = 0;
};

}  // namespace chart
