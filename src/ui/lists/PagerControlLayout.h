// The last step keeps its width, the others share the rest.
#pragma once

#include "stage/Layout.h"

namespace ui {

class PagerControlLayout final : public stage::Layout {
public:
    void measure() override;
    void updateDisplayList(double width, double height) override;
};

}  // namespace ui
