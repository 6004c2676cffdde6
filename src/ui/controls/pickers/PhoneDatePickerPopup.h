// The popup in which a date picker lets the trader turn to another date. It ends with its Done button.
#pragma once

#include "ui/controls/pickers/DateSpinnerEx.h"
#include "ui/controls/views/PopupDialogView.h"

namespace ui {

class PhoneDatePickerPopup final : public PopupDialogView {
public:
    explicit PhoneDatePickerPopup(std::shared_ptr<DateSpinnerEx> spinner);

    // The choice is valid once "complete" is dispatched.
    base::CivilTime selectedDate() const { return mSpinner->selectedDate(); }

private:
    std::shared_ptr<DateSpinnerEx> mSpinner;
};

}  // namespace ui
