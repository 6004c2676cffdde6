// The interface of a list's row, in addition to Component: the list sets its item, index and selection. Setters
// only store and invalidate; the display follows in the next pass.
#pragma once

#include <cstdint>
#include <string>

#include "base/Item.h"
#include "stage/Component.h"

namespace stage {

class ItemRenderer {
public:
    virtual ~ItemRenderer() = default;

    Component& component() { return dynamic_cast<Component&>(*this); }
    const Component& component() const { return dynamic_cast<const Component&>(*this); }

    const base::ItemRef& data() const { return mData; }
    virtual void setData(base::ItemRef data) {
        mData = std::move(data);
    }  // is set last, and again when the item's fields have changed
    int itemIndex() const { return mItemIndex; }
    virtual void setItemIndex(int index) { mItemIndex = index; }
    const std::string& label() const { return mLabel; }
    virtual void setLabel(std::string label) { mLabel = std::move(label); }
    bool selected() const { return mSelected; }
    virtual void setSelected(bool selected) { mSelected = selected; }

protected:
    std::string itemName() const { return std::to_string(reinterpret_cast<std::uintptr_t>(mData.get())); }

private:
    base::ItemRef mData;
    std::string mLabel;
    int mItemIndex = -1;
    bool mSelected = false;
};

}  // namespace stage
