// Places elements at their own x and y, or by their distances from the edges (left, top, right, bottom) and percent
// sizes.
#pragma once

#include "stage/Layout.h"

namespace stage {

class AbsoluteLayout : public Layout {
public:
    void measure() override;
    void updateDisplayList(double width, double height) override;
};

}  // namespace stage
