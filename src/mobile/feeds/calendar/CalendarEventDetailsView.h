// The page of one calendar event: its title over its explanation, and the way to its reminder.
#pragma once

#include "mobile/screens/PhoneActionDialogView.h"
#include "stage/controls/Scroller.h"
#include "stage/text/Label.h"

namespace mobile {

class CalendarEventDetailsView final : public PhoneActionDialogView {
public:
    CalendarEventDetailsView();

    ui::FXButton& buttonSetReminder() const { return *actionGroup->getButton("buttonSetReminder"); }

    const std::shared_ptr<stage::Label> eventTitleLabel, eventCommentLabel;

protected:
    std::vector<ui::DialogActionGroup::Item> buildActionButtons() const override;
    void createChildren() override;
};

}  // namespace mobile
