#include "mobile/feeds/calendar/CalendarItemRenderer.h"

#include "indicators/data/EconomicCalendarEvent.h"
#include "mobile/feeds/calendar/CalendarLabelFormatter.h"
#include "mobile/settings/reminders/CalendarReminders.h"
#include "stage/Bitmap.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

CalendarItemRenderer::CalendarItemRenderer()
    : mFlag(stage::make<stage::Bitmap>()), mAlarm(stage::make<stage::Bitmap>()) {
    addStyleType("CurrencyFlags");
    addStyleType("CalendarItemRenderer");
    mFlag->setPointerEnabled(false);
    mAlarm->setPointerEnabled(false);
}

void CalendarItemRenderer::showFlag(stage::Bitmap& flag, const stage::Component& row, const std::string& currency) {
    const auto style = row.getStyle("flag" + currency);
    flag.setImage(style.image() ? stage::Image{style.image()->name, nullptr} : stage::Image{});
}

void CalendarItemRenderer::placeImages(base::Point flag, base::Point alarm) {
    for (const auto& [image, at] : {std::pair(mFlag.get(), flag), std::pair(mAlarm.get(), alarm)})
        image->setLayoutBounds({at.x, at.y, image->naturalSize().width, image->naturalSize().height});
}

void CalendarItemRenderer::placeDescription(double left, int mostLines) {
    auto& description = *getLabel(CalendarDetails::Description);
    description.setWordWrap(true);
    description.setWidth(width() - paddingRight() - left);
    description.truncateToFitLines(mostLines);
    description.setHeight(description.textHeight() + description.TEXT_HEIGHT_PADDING);
    description.setPosition({left, height() - paddingBottom() - description.height()});
}

void CalendarItemRenderer::createChildren() {
    FeedRowRenderer::createChildren();
    addChild(mFlag);
    if (const auto icon = getStyle("iconAlarmOn"); icon.image()) mAlarm->setImage({icon.image()->name, nullptr});
    addChild(mAlarm);
}

void CalendarItemRenderer::commitProperties() {
    FeedRowRenderer::commitProperties();
    const auto* event = dynamic_cast<const indicators::EconomicCalendarEvent*>(data().get());
    if (!event) return;
    showFlag(*mFlag, *this, event->currency);
    mAlarm->setVisible(CalendarReminders::instance().registry().findForEvent(event->date, event->description) !=
                       nullptr);
}

}  // namespace mobile
