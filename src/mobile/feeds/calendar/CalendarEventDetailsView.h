// The page of one calendar event: its title over its explanation.
#pragma once

#include "mobile/screens/DialogView.h"
#include "stage/controls/Scroller.h"
#include "stage/text/Label.h"

namespace mobile {

class CalendarEventDetailsView final : public DialogView {
public:
    CalendarEventDetailsView();

    const std::shared_ptr<stage::Label> eventTitleLabel, eventCommentLabel;

protected:
    void createChildren() override;
};

}  // namespace mobile
