// Answers the trader's touches on the elements of a chart: opens the properties of a drawing that was created or
// tapped, and lists the events behind a mark of the economic calendar.
#pragma once

#include <memory>

#include "base/Subscriptions.h"
#include "mobile/chart/screen/NewsIndicatorEventsCalloutController.h"
#include "mobile/shell/ApplicationAccess.h"

namespace chart {
class ChartElement;
class IndicatorElement;
}  // namespace chart

namespace mobile {

class ChartViewController;
class OptionalMessagePopupController;

class ChartElementTaps : private ApplicationAccess {
public:
    explicit ChartElementTaps(ChartViewController& controller);  // which owns it
    ~ChartElementTaps();

private:
    using ElementRef = std::shared_ptr<chart::ChartElement>;

    void onTapped(const ElementRef& element);
    void askToOpenProperties(const ElementRef& element);
    void openProperties(const ElementRef& element, bool isNew);
    void showCalendarEvents(const chart::IndicatorElement& indicator);

    ChartViewController& mController;
    NewsIndicatorEventsCalloutController mEventsCallout;  // used on a tablet
    base::Subscriptions mSubscriptions;
    std::weak_ptr<OptionalMessagePopupController> mQuestion;
    base::Subscription mAnswer;
};

}  // namespace mobile
