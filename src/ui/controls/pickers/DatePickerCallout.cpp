/*
 * Puts a spinner into a padded callout beside its owner and passes the spinner's "change" on as
 * its own, so that the user of the callout needn't know the spinner.
 */
#include "ui/controls/pickers/DatePickerCallout.h"

#include "stage/Events.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"

namespace ui {

DatePickerCallout::DatePickerCallout(std::shared_ptr<DateSpinnerEx> spinner) : mSpinner(std::move(spinner)) {
    addStyleType("DatePickerCallout");
    setPlacement({.horizontal = Position::after});  // beside the field it hides no other field
    auto margins = std::make_shared<stage::VerticalLayout>();
    margins->setPadding(stage::byDensity(7, 10, 14));
    setLayout(std::move(margins));
    addElement(mSpinner);
    mTurn = mSpinner->subscribe(stage::change, [this](base::Event&) { dispatch(base::Event(stage::change)); });
}

void DatePickerCallout::open(Component& owner, bool modal) {
    // Set before the callout opens, so that its first layout already has the width.
    mSpinner->setMinWidth(owner.width());
    Callout::open(owner, modal);
}

}  // namespace ui
