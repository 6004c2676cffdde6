#include "mobile/feeds/calendar/CalendarEventsDialogController.h"

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "chart/labels/LabelFormatter.h"
#include "mobile/feeds/calendar/CalendarLabelFormatter.h"
#include "prices/Period.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

namespace {

// On two lines, because one would be cut on a phone. The dates look like those of the time axis and the title.
base::ItemRef barEventRow(const indicators::EconomicCalendarEvent& event) {
    const auto& dates = prices::Period::dateConverter();
    const auto shown = dates.convertFromServer(dates.convertUTCToServer(event.date));
    const auto time = chart::LabelFormatter::formatLabel(prices::PeriodUnit::MINUTE, shown, shown, true).fullString;
    const auto figures = "(" + CalendarLabelFormatter::importanceText(event.importance) + ") " +
                         base::localizedText("LbCalendarActual") + "=" + event.actualValue + " " +
                         base::localizedText("LbCalendarForecast") + "=" + event.forecastValue;
    return std::make_shared<base::Record>(base::Record{
        {"label", time + " " + event.description}, {"description", figures}, {"showSelection", false}});
}

}  // namespace

void CalendarEventsDialogController::initialize() {
    DialogControllerBase::initialize();
    const auto rows = std::make_shared<base::ObservableList>();
    for (const auto& event : events) rows->add(barEventRow(*event));
    dynamic_cast<ui::CheckedList&>(*dialog()->view()->asComponent()->member("listEvents")).setDataProvider(rows);
    dialog()->setTitle(title);  // a callout shows none
}

}  // namespace mobile
