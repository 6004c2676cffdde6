// The phone's page of the calendar filter: one list of check marks.
#pragma once

#include "base/LocalizedText.h"
#include "mobile/feeds/calendar/CalendarFilterList.h"
#include "mobile/pages/DialogView.h"

namespace mobile {

class CalendarFilterDialogView final : public DialogView {
public:
    CalendarFilterDialogView() {
        setActionBarVisible(true);
        setLogoVisible(false);
        setTitle(base::localizedText("TitleCalendarFilter"));
        addElement(makeMember<CalendarFilterList>("list"));
    }
};

}  // namespace mobile
