// The title of a calendar event above its explanation.
#pragma once

#include "stage/controls/Scroller.h"
#include "stage/text/Label.h"

namespace mobile {

class CalendarEventText final : public stage::Scroller {
public:
    CalendarEventText();

    const std::shared_ptr<stage::Label> eventTitleLabel = stage::make<stage::Label>(),
                                        eventCommentLabel = stage::make<stage::Label>();
};

}  // namespace mobile
