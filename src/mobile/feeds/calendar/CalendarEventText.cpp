#include "mobile/feeds/calendar/CalendarEventText.h"

#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

CalendarEventText::CalendarEventText() {
    eventTitleLabel->setStyleName("eventTitle");
    eventCommentLabel->setStyleName("eventComment");
    const double space = stage::byDensity(10, 15, 20);
    const auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(space);
    layout->setPadding(space);
    const auto column = stage::make<stage::Group>();
    column->setLayout(layout);
    for (const auto& label : {eventTitleLabel, eventCommentLabel}) {
        label->setMaxDisplayedLines(0);
        label->setPercentWidth(100);
        column->addChild(label);
    }
    setViewport(column);
}

}  // namespace mobile
