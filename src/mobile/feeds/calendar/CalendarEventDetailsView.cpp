#include "mobile/feeds/calendar/CalendarEventDetailsView.h"

#include "base/LocalizedText.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"

namespace mobile {

CalendarEventDetailsView::CalendarEventDetailsView()
    : eventTitleLabel(stage::make<stage::Label>()), eventCommentLabel(stage::make<stage::Label>()) {
    setTitle(base::localizedText("TitleCalendarEvent"));
    eventTitleLabel->setStyleName("eventTitle");
    eventCommentLabel->setStyleName("eventComment");
}

std::vector<ui::DialogActionGroup::Item> CalendarEventDetailsView::buildActionButtons() const {
    return {{"buttonSetReminder", "BtnSetReminder", "primary"}};
}

void CalendarEventDetailsView::createChildren() {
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
    const auto content = stage::make<stage::Scroller>();
    content->setViewport(column);
    content->setId("content");
    addElement(content);
    PhoneActionDialogView::createChildren();
}

}  // namespace mobile
