// A scroller around fields: the one that gets the focus is brought into view.
#pragma once

#include "stage/controls/Scroller.h"

namespace ui {

class SafeScroller : public stage::Scroller {
public:
    SafeScroller() : mFocus(subscribe(stage::focusIn, this, &SafeScroller::showFocused)) {}

    void setCoveredHeight(double height) { mCoveredHeight = height; }  // of what lies over its lower end

private:
    void showFocused(stage::FocusEvent& event);

    double mCoveredHeight = 0;
    base::Subscription mFocus;
};

}  // namespace ui
