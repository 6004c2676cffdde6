// Areas stacked from top to bottom with a divider between neighbours; dragging one moves height from one to the
// other.
//
// The share of an area is its percent height among the visible ones, so a lone area fills the box.
#pragma once

#include "stage/Component.h"
#include "stage/Events.h"
#include "stage/controls/BoxDivider.h"

namespace stage {

class VDividedBox : public Component {
public:
    VDividedBox();

    void setDividerFactory(Factory divider);  // of BoxDividers; before the first area
    void addArea(std::shared_ptr<Component> area);
    void removeArea(Component& area) { removeChild(area); }
    std::vector<Component*> areas() const;         // hidden ones, too
    std::vector<Component*> visibleAreas() const;  // in order of place; those that take part in the layout

protected:
    void measure() override;
    void updateDisplayList(double width, double height) override;
    void childrenChanged() override;

private:
    friend class BoxDivider;
    void dragDivider(BoxDivider& divider, double distance);  // since the press
    void dividerPressed();
    void matchDividers(std::size_t count);

    Factory mDividerFactory = factory<BoxDivider>();
    std::vector<std::shared_ptr<BoxDivider>> mDividers;
    std::vector<double> mHeightsAtPress;
};

// On the box, at each step of a drag.
inline constexpr base::EventType<base::Event> dividerDrag{"dividerDrag"};

}  // namespace stage
