// The line between the details of a row: one pixel light, one dark. Layouts place and size it, its row draws it.
#pragma once

#include "stage/DisplayObject.h"

namespace ui {

class RowDetailsSeparator final : public stage::DisplayObject {
public:
    explicit RowDetailsSeparator(const stage::Component& stylesProvider);  // read once

    void setSize(double width, double height);
    void render();  // after a change of size only

private:
    base::Size mSize;
    stage::Colour mTopColor, mBottomColor;
    bool mInvalid = true;
};

}  // namespace ui
