// The page of the calendar filter: one list of check marks.
#pragma once

#include "mobile/screens/DialogView.h"
#include "ui/lists/CheckedList.h"

namespace mobile {

class CalendarFilterDialogView final : public DialogView {
public:
    CalendarFilterDialogView();

    const std::shared_ptr<ui::CheckedList> list;

protected:
    void createChildren() override;
};

}  // namespace mobile
