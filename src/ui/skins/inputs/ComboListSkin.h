// The rows inside a popup list, never narrower than a short word. A mark at the right shows that there are more.
#pragma once

#include <algorithm>

#include "stage/controls/Scroller.h"
#include "stage/skins/PlainSkins.h"

namespace ui {

class ComboListSkin : public stage::PlainListSkin {
protected:
    void createChildren() override {
        PlainListSkin::createChildren();
        scroller().setStyle("markAlwaysShown", true);
    }
    void measure() override {
        PlainListSkin::measure();
        setMeasuredSize(std::max(leastWidth, measuredWidth()), measuredHeight(), leastWidth);
    }

private:
    static constexpr double leastWidth = 112;
};

}  // namespace ui
