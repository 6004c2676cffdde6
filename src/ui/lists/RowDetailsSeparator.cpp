#include "ui/lists/RowDetailsSeparator.h"

#include <utility>

#include "stage/Component.h"

namespace ui {

RowDetailsSeparator::RowDetailsSeparator(const stage::Component& stylesProvider)
    : mTopColor(stylesProvider.getStyle("separatorTopColor").colour()),
      mBottomColor(stylesProvider.getStyle("separatorBottomColor").colour()) {
    setPointerEnabled(false);
}

void RowDetailsSeparator::setSize(double width, double height) {
    mInvalid = mInvalid || mSize != base::Size{width, height};
    mSize = {width, height};
}

void RowDetailsSeparator::render() {
    if (!std::exchange(mInvalid, false)) return;
    graphics().clear();
    for (const int line : {0, 1}) {
        graphics().fill(line == 0 ? mTopColor : mBottomColor);
        graphics().rect({0, static_cast<double>(line), mSize.width, 1});
        graphics().endFill();
    }
}

}  // namespace ui
