#include "mobile/feeds/calendar/CalendarItemRenderer.h"

#include "stage/Bitmap.h"

namespace mobile {

CalendarItemRenderer::CalendarItemRenderer() : mFlag(stage::make<stage::Bitmap>()) {
    addStyleType("CurrencyFlags");
    addStyleType("CalendarItemRenderer");
    mFlag->setPointerEnabled(false);
}

void CalendarItemRenderer::showFlag(stage::Bitmap& flag, const stage::Component& row, const std::string& currency) {
    const auto style = row.getStyle("flag" + currency);
    flag.setImage(style.image() ? stage::Image{style.image()->name, nullptr} : stage::Image{});
}

void CalendarItemRenderer::createChildren() {
    FeedRowRenderer::createChildren();
    addChild(mFlag);
}

void CalendarItemRenderer::commitProperties() {
    FeedRowRenderer::commitProperties();
    if (data()) showFlag(*mFlag, *this, data()->get("currency").toText());
}

}  // namespace mobile
