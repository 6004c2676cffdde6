#include "mobile/feeds/calendar/CalendarItemLayout.h"

#include "mobile/feeds/calendar/CalendarItemRenderer.h"
#include "mobile/feeds/calendar/CalendarLabelFormatter.h"
#include "mobile/tables/LabelPlaces.h"
#include "mobile/tables/LayoutStyle.h"
#include "stage/Bitmap.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

CalendarItemLayout::CalendarItemLayout(const LayoutStyle& style)
    : ListItemLayoutBase(style),
      mFlagLeft(style.number("flagPaddingLeft")),
      mFlagTop(style.number("flagPaddingTop")),
      mAlarmRight(style.number("alarmPaddingRight")),
      mAlarmTop(style.number("alarmPaddingTop")),
      mDescriptionLeft(style.number("descriptionPaddingLeft")),
      mImportanceLeft(style.number("importancePaddingLeft")),
      mActualRight(style.number("actualPaddingRight")),
      mDateTop(style.number("datePaddingTop")),
      mHeaderLeft(style.number("headerPaddingLeft")),
      mHeaderRight(style.number("headerPaddingRight")) {}

void CalendarItemLayout::layoutLabels(ui::IDetailedListItemRenderer& renderer, bool) {
    auto* row = dynamic_cast<CalendarItemRenderer*>(&renderer);
    if (!row || !row->getLabel(CalendarDetails::Time)) return;
    const auto label = [row](int fieldId) -> ui::StyleableTextLabel& { return *row->getLabel(fieldId); };
    const auto heightOf = [&](int fieldId) { return label(fieldId).measuredTextSize().height; };
    const double left = row->paddingLeft(), top = row->paddingTop();
    const double right = row->width() - row->paddingRight(), bottom = row->height() - row->paddingBottom();

    row->placeImages({mFlagLeft, mFlagTop}, {row->width() - mAlarmRight, mAlarmTop});
    LabelPlaces::inLine(*row, {CalendarDetails::DayOfWeek}, left, top);
    LabelPlaces::inLine(*row, {CalendarDetails::Date}, left, top + heightOf(CalendarDetails::DayOfWeek) + mDateTop);
    LabelPlaces::inLine(*row, {CalendarDetails::Time}, left, bottom - heightOf(CalendarDetails::Time));
    LabelPlaces::inLine(*row, {CalendarDetails::Importance}, mImportanceLeft, top);
    LabelPlaces::right(label(CalendarDetails::ActualValue), row->width() - mActualRight, top);
    LabelPlaces::right(label(CalendarDetails::ForecastValue), right, top);
    // A figure whose unit has a line of its own leaves room for only one line below it.
    const bool isWrapped =
        (label(CalendarDetails::ActualValue).text() + label(CalendarDetails::ForecastValue).text()).find('\n') !=
        std::string::npos;
    row->placeDescription(mDescriptionLeft, isWrapped ? 1 : 2);
}

void CalendarItemLayout::layoutHeaderLabels(const ui::StyleableTextLabels& labels, double width) {
    if (labels.size() < 4) return;
    labels[0]->setX(mHeaderLeft);
    labels[1]->setX(mImportanceLeft);
    labels[2]->setX(width - mActualRight - labels[2]->measuredTextSize().width);
    labels[3]->setX(width - mHeaderRight - labels[3]->measuredTextSize().width);
}

}  // namespace mobile
