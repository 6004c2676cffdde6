// The page on which the trader chooses how long before an event he is reminded of it.
#pragma once

#include "mobile/pages/DialogView.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

class CalendarReminderView final : public DialogView {
public:
    CalendarReminderView();

    const std::shared_ptr<ui::CheckedList> list;

protected:
    void createChildren() override;
};

}  // namespace mobile
