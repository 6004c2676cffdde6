// The callout in which a date picker of the tablet shows its spinner. It dispatches "change" when a wheel turns.
#pragma once

#include "stage/controls/Callout.h"
#include "ui/controls/pickers/DateSpinnerEx.h"

namespace ui {

class DatePickerCallout final : public stage::Callout {
public:
    explicit DatePickerCallout(std::shared_ptr<DateSpinnerEx> spinner);

    base::CivilTime selectedDate() const { return mSpinner->selectedDate(); }

    void open(Component& owner, bool modal = false) override;  // at least as wide as the owner

private:
    const std::shared_ptr<DateSpinnerEx> mSpinner;
    base::Subscription mTurn;
};

}  // namespace ui
