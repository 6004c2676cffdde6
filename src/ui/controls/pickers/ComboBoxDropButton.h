// The button that opens a combo box. It knows the selected item, for those that draw the item instead of its label.
#pragma once

#include "base/Item.h"
#include "stage/controls/Button.h"

namespace ui {

class ComboBoxDropButton : public stage::Button {
public:
    ComboBoxDropButton() { addStyleType("ComboBoxDropButton"); }

    const base::ItemRef& data() const { return mData; }
    virtual void setData(base::ItemRef data) { mData = std::move(data); }  // again when fields of the item changed

private:
    base::ItemRef mData;
};

}  // namespace ui
