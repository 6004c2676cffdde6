// Configures the rows of a DataGroup. Implemented by List and every other host of one.
#pragma once

#include "stage/controls/ItemRenderer.h"
#include "stage/styles/Factory.h"

namespace stage {

class RowOwner {
public:
    virtual ~RowOwner() = default;

    virtual Factory rendererFor(const base::ItemRef& item);
    virtual std::string itemToLabel(const base::ItemRef& item) const;  // the field "label" by default
    virtual bool isRowSelected(std::size_t) const { return false; }
    // Sets index, label, selected and, last, data.
    virtual void updateRenderer(ItemRenderer& renderer, std::size_t index, const base::ItemRef& item);
    virtual void rendererAdded(ItemRenderer&, std::size_t) {}  // a reused one, too
    virtual void rendererRemoved(ItemRenderer&, std::size_t) {}
};

}  // namespace stage
