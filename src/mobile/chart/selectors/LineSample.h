// A line style and width as an item of a combo box, and its picture.
#pragma once

#include "base/Item.h"
#include "base/drawing/Colour.h"
#include "indicators/LineStyle.h"

namespace stage {
class Graphics;
}

namespace mobile {

struct LineSample {
    indicators::LineStyle style;
    double width;

    static LineSample of(const base::Item& item);
    base::ItemRef toItem() const;  // with the fields "style" and "width"

    // A horizontal line in the middle of a box of this height.
    void draw(stage::Graphics& target, double left, double right, double height, base::Colour colour) const;
};

}  // namespace mobile
