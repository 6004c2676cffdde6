#include "mobile/feeds/calendar/CalendarItemShortLayout.h"

#include "mobile/feeds/calendar/CalendarItemRenderer.h"
#include "mobile/feeds/calendar/CalendarLabelFormatter.h"
#include "mobile/tables/LabelPlaces.h"
#include "mobile/tables/LayoutStyle.h"

namespace mobile {

CalendarItemShortLayout::CalendarItemShortLayout(const LayoutStyle& style)
    : ListItemLayoutBase(style),
      mFlagLeft(style.number("flagPaddingLeft")),
      mFlagTop(style.number("flagPaddingTop")),
      mAlarmLeft(style.number("alarmPaddingLeft")),
      mAlarmTop(style.number("alarmPaddingTop")),
      mDescriptionLeft(style.number("descriptionPaddingLeft")),
      mImportanceLeft(style.number("importancePaddingLeft")) {}

void CalendarItemShortLayout::layoutLabels(ui::IDetailedListItemRenderer& renderer, bool) {
    auto* row = dynamic_cast<CalendarItemRenderer*>(&renderer);
    if (!row || !row->getLabel(CalendarDetails::Time)) return;
    row->placeImages({mFlagLeft, mFlagTop}, {mAlarmLeft, mAlarmTop});
    LabelPlaces::inLine(*row, {CalendarDetails::DayOfWeek, CalendarDetails::Date, CalendarDetails::Time},
                        mDescriptionLeft, row->paddingTop());
    LabelPlaces::inLine(*row, {CalendarDetails::Importance}, mImportanceLeft, row->paddingTop());
    row->placeDescription(mDescriptionLeft);
}

}  // namespace mobile
