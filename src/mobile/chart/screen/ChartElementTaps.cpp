#include "mobile/chart/screen/ChartElementTaps.h"

#include "base/DeviceClass.h"
#include "base/LocalizedText.h"
#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/elements/ElementEvent.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/MessagesResourceId.h"
#include "indicators/contracts/IEconomicCalendarIndicatorInstance.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "mobile/chart/properties/ElementDialogs.h"
#include "mobile/chart/screen/ChartContainer.h"
#include "mobile/chart/screen/ChartDrawings.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/feeds/calendar/CalendarEventsDialogController.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/OptionalMessagePopupController.h"

namespace mobile {

using config::OptionId;
using config::Options;

ChartElementTaps::ChartElementTaps(ChartViewController& controller)
    : mController(controller), mEventsCallout(*controller.chartContainer().calloutContainer) {
    using chart::ElementEvent;
    auto& chart = controller.control();
    mSubscriptions += chart.subscribe(ElementEvent::CLICKED, [this](ElementEvent& tap) { onTapped(tap.element); });
    mSubscriptions += chart.subscribe(ElementEvent::CREATED, [this](ElementEvent& created) {
        openProperties(created.element, true);
        mController.dispatchChartChanged();
    });
}

// The question about a drawing closes with the chart.
ChartElementTaps::~ChartElementTaps() {
    if (const auto question = mQuestion.lock()) question->cancel();
}

void ChartElementTaps::onTapped(const ElementRef& element) {
    if (const auto* indicator = dynamic_cast<chart::IndicatorElement*>(element.get()))
        showCalendarEvents(*indicator);
    if (!ChartDrawings::isDrawing(*element)) return;
    if (Options::getBoolean(OptionId::ShowElementTouchWarning))
        askToOpenProperties(element);
    else if (Options::getBoolean(OptionId::ChartPropertiesByTouch))
        openProperties(element, false);
}

void ChartElementTaps::askToOpenProperties(const ElementRef& element) {
    using ui::FXDialogResult;
    auto& screens = viewFactory();
    const auto question = screens.confirmationExtra();
    question->message = base::localizedText(config::MessagesResourceId::MsgConfirmElementProperties);
    question->optionId = OptionId::ShowElementTouchWarning;
    question->buttons = {FXDialogResult::YES, FXDialogResult::NO};
    mAnswer = question->subscribe(ui::complete, [this, element, question = question.get()](base::Event&) {
        const bool yes = question->result() == FXDialogResult::YES;
        if (!yes && question->result() != FXDialogResult::NO) return;  // closed without an answer
        Options::setValue(OptionId::ChartPropertiesByTouch, yes);
        if (yes) openProperties(element, false);
    });
    mQuestion = question;
    screens.showDialog(question);
}

// The dialog works on the drawing's record, which a save creates.
void ChartElementTaps::openProperties(const ElementRef& element, bool isNew) {
    if (!ChartDrawings::isDrawing(*element)) return;
    mController.saveElements();
    showElementProperties(element, mController.control(), mController.elementsConfig(), isNew);
}

void ChartElementTaps::showCalendarEvents(const chart::IndicatorElement& indicator) {
    const auto* calendar =
        dynamic_cast<indicators::IEconomicCalendarIndicatorInstance*>(indicator.instance().get());
    const auto history = mController.control().getHistory();
    const int bar = indicator.hitTextOutputPeriod();
    if (!calendar || !history || bar < 0 || bar >= history->getLength()) return;
    auto& screens = viewFactory();
    const auto dialog =
        std::dynamic_pointer_cast<CalendarEventsDialogController>(screens.make(Screen::calendarEventsView));
    if (!dialog) return;

    const auto& area = *mController.control().getPriceArea();
    const auto date = history->getDate(bar);
    dialog->events = calendar->getEvents(bar);
    dialog->title = area.getHRule()->labelFormatter()->formatDate(date, date, true).fullString;
    if (base::DeviceClass::current().isPhone()) return screens.showDialog(dialog);
    if (const auto point = indicator.hitPoint()) {
        auto& container = mController.chartContainer();
        container.calloutContainer->setPosition(container.globalToLocal(area.getCanvas().localToGlobal(*point)));
    }
    mEventsCallout.open(*dialog);
}

}  // namespace mobile
