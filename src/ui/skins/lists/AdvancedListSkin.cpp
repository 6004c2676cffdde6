#include "ui/skins/lists/AdvancedListSkin.h"

#include <algorithm>

#include "ui/lists/AdvancedList.h"
#include "ui/lists/AdvancedListLayout.h"
#include "ui/lists/DetailedListHeader.h"

namespace ui {

bool AdvancedListSkin::isScrollerEnabled() const { return host<AdvancedList>().isScrollingEnabled(); }

std::shared_ptr<stage::VerticalLayout> AdvancedListSkin::createLayout() {
    auto layout = std::make_shared<AdvancedListLayout>();
    host<AdvancedList>().attachLayout(layout);
    return layout;
}

void AdvancedListSkin::createChildren() {
    ListSkin::createChildren();
    mHeader = stage::make<DetailedListHeader>();
    offerPart("header", mHeader);
}

void AdvancedListSkin::commitProperties() {
    const bool wanted = host<AdvancedList>().hasHeader();
    if (wanted == (mHeader->parent() == this)) return;
    if (wanted)
        addChildAt(mHeader, 0);
    else
        removeChild(*mHeader);
    invalidateSize();
    invalidateDisplay();
}

void AdvancedListSkin::measure() {
    ListSkin::measure();
    auto& list = host<AdvancedList>();
    if (!list.hasHeader()) return;
    list.setSkinHeaderHeight(mHeader->measuredHeight());
    setMeasuredSize(measuredWidth(), measuredHeight() + mHeader->measuredHeight());
}

double AdvancedListSkin::layoutHeader(double width) {
    const double line = getStyle("borderAlpha").number() > 0 ? 1 : 0;
    if (!host<AdvancedList>().hasHeader()) return line;
    mHeader->setLayoutBounds({0, line, width, mHeader->measuredHeight()});
    return line + mHeader->measuredHeight();
}

void AdvancedListSkin::layoutParts(double width, double height) {
    ListSkin::layoutParts(width, height);
    const double above = layoutHeader(width);
    auto& rows = content();
    rows.setLayoutBounds({0, rows.y() + above, width, std::max(0.0, rows.height() - above)});
}

}  // namespace ui
