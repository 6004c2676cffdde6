// Elements from left to right.
#pragma once

#include "stage/layouts/LinearLayout.h"

namespace stage {

class HorizontalLayout : public LinearLayout {
public:
    void measure() override;
    void updateDisplayList(double width, double height) override;
};

}  // namespace stage
