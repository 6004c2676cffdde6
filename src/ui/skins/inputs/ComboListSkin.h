// The rows inside a popup list, never narrower than a short word.
#pragma once

#include <algorithm>

#include "stage/skins/PlainSkins.h"

namespace ui {

class ComboListSkin : public stage::PlainListSkin {
protected:
    void measure() override {
        PlainListSkin::measure();
        setMeasuredSize(std::max(leastWidth, measuredWidth()), measuredHeight(), leastWidth);
    }

private:
    static constexpr double leastWidth = 112;
};

}  // namespace ui
