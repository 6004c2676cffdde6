#include "mobile/feeds/calendar/CalendarFilterItemRenderer.h"

#include <cmath>

#include "mobile/feeds/calendar/CalendarItemRenderer.h"
#include "stage/Bitmap.h"
#include "stage/text/Label.h"

namespace mobile {

CalendarFilterItemRenderer::CalendarFilterItemRenderer() : mCurrencyFlag(stage::make<stage::Bitmap>()) {
    addStyleType("CurrencyFlags");
    mCurrencyFlag->setPointerEnabled(false);
}

void CalendarFilterItemRenderer::createChildren() {
    CheckedListItemRenderer::createChildren();
    addChild(mCurrencyFlag);
}

void CalendarFilterItemRenderer::updateDisplayList(double width, double height) {
    CheckedListItemRenderer::updateDisplayList(width, height);
    CalendarItemRenderer::showFlag(*mCurrencyFlag, *this, data() ? data()->get("symbol").toText() : "");
    const auto flag = mCurrencyFlag->naturalSize();
    auto& label = *labelDisplay();
    mCurrencyFlag->setLayoutBounds({label.x(), std::floor((height - flag.height) / 2), flag.width, flag.height});
    if (flag.width > 0) label.setX(label.x() + flag.width + getStyle("horizontalGap").number());
}

}  // namespace mobile
