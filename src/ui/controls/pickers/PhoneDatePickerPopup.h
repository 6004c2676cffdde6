// The popup in which a date picker lets the trader turn to another date. It ends with its Done button.
#pragma once

#include "ui/controls/pickers/DateSpinnerEx.h"
#include "ui/controls/views/PopupDialogView.h"

namespace ui {

class PhoneDatePickerPopup final : public PopupDialogView {
public:
    explicit PhoneDatePickerPopup(std::shared_ptr<DateSpinnerEx> spinner);

    base::CivilTime selectedDate() const { return mSpinner->selectedDate(); }  // "complete" tells that it counts

private:
    std::shared_ptr<DateSpinnerEx> mSpinner;
};

}  // namespace ui
