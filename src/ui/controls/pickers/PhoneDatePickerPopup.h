// The popup in which a date picker lets the trader turn to another date. It ends with its Done button or Enter; the
// picker closes it for the back key.
#pragma once

#include "stage/controls/Button.h"
#include "ui/controls/pickers/DateSpinnerEx.h"
#include "ui/controls/views/IKeyboardPopup.h"
#include "ui/controls/views/PopupDialogView.h"

namespace ui {

class PhoneDatePickerPopup final : public PopupDialogView, public IKeyboardPopup {
public:
    explicit PhoneDatePickerPopup(std::shared_ptr<DateSpinnerEx> spinner);

    stage::Button* refusalButton() const override { return nullptr; }
    void focusDoneButton();

    // The choice is valid once "complete" is dispatched.
    base::CivilTime selectedDate() const { return mSpinner->selectedDate(); }

private:
    std::shared_ptr<DateSpinnerEx> mSpinner;
    std::shared_ptr<stage::Button> mDone;
};

}  // namespace ui
