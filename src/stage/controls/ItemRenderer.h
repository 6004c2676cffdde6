// What a row of a list is, beside being a Component: the list tells it its item and how it stands in the list.
// Setters store and mark; what is shown follows in the next pass.
#pragma once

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
    }  // comes last, and again when its fields changed
    int itemIndex() const { return mItemIndex; }
    virtual void setItemIndex(int index) { mItemIndex = index; }
    const std::string& label() const { return mLabel; }
    virtual void setLabel(std::string label) { mLabel = std::move(label); }
    bool selected() const { return mSelected; }
    virtual void setSelected(bool selected) { mSelected = selected; }

private:
    base::ItemRef mData;
    std::string mLabel;
    int mItemIndex = -1;
    bool mSelected = false;
};

}  // namespace stage
