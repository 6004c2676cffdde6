// Positions the texts of a list: those of its rows, its column heads and its footer.
#pragma once

#include <memory>
#include <vector>

#include "base/drawing/Geometry.h"

namespace ui {

class IDetailedListItemRenderer;
class StyleableTextLabel;

using StyleableTextLabels = std::vector<std::shared_ptr<StyleableTextLabel>>;

class IListHeaderLayout {
public:
    virtual ~IListHeaderLayout() = default;

    // Sets the left edge of each; one label for each column. It hides those that have no room.
    virtual void layoutHeaderLabels(const StyleableTextLabels& labels, double width) = 0;
};

class IListItemLayout : public IListHeaderLayout {
public:
    // Places labels and separators. When not `fullLayout`, only texts and styles can have changed.
    virtual void layoutLabels(IDetailedListItemRenderer& renderer, bool fullLayout) = 0;
    virtual void layoutFooterLabels(const StyleableTextLabels& labels, double width) = 0;  // their left edges
    virtual base::Size measureItem(IDetailedListItemRenderer& renderer) = 0;
};

}  // namespace ui
