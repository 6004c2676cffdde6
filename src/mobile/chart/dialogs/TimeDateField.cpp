/*
 * Holds one optional date and keeps the text, the picker and the error label in step with it.
 * Typed text goes through readText and a pick through the picker's handler; both end in
 * setSelectedDate when there is a new date to show. setSelectedDate itself dispatches no change,
 * so code can fill the field without reporting an edit.
 */
#include "mobile/chart/dialogs/TimeDateField.h"

#include "chart/labels/LabelFormatter.h"
#include "mobile/chart/dialogs/DialogParts.h"
#include "mobile/chart/dialogs/TimeDateValidator.h"
#include "stage/text/TextInput.h"
#include "ui/controls/pickers/DatePicker.h"

namespace mobile {

TimeDateField::TimeDateField()
    : mFormatter(chart::LabelFormatter::dateStringFormat() + " JJ:NN:SS"),
      mInput(stage::make<stage::TextInput>()),
      mPicker(stage::make<ui::DatePicker>()),
      mError(stage::make<stage::Label>()) {
    mInput->setStyleName("dialogDateInput");
    mInput->setPercentWidth(100);
    mPicker->setStyleName("dialogDateButton");
    mError->setStyleName("dialogError");
    dialogParts::fillColumn(*this, {dialogParts::row({mInput, mPicker}), mError});

    keep(mInput->subscribe(stage::focusOut, [this](base::Event&) { readText(); }));
    keep(mInput->subscribe(stage::keyDown, [this](stage::KeyEvent& event) {
        if (event.key == stage::Key::enter) readText();
    }));
    keep(mPicker->subscribe(stage::change, [this](base::Event&) {
        setSelectedDate(mPicker->selectedDate());
        dispatch(base::Event(stage::change));
    }));
}

void TimeDateField::setSelectedDate(std::optional<base::CivilTime> date) {
    mDate = date;
    mInput->setText(date ? mFormatter.format(*date) : "");
    // Without a date the picker keeps the one it had.
    if (date) mPicker->setSelectedDate(date);
    showError({});
}

void TimeDateField::readText() {
    // An untouched text keeps the parts of the date that the pattern does not show.
    const bool untouched = mDate && mFormatter.format(*mDate) == mInput->text();
    // After an error mDate is empty, so the next valid text cannot count as untouched; it goes
    // through setSelectedDate, which clears the message. The wrong text stays in the input to be
    // corrected.
    if (const auto error = TimeDateValidator::validate(mFormatter, mInput->text())) {
        mDate.reset();
        showError(error->text);
    } else if (!untouched) {
        setSelectedDate(mFormatter.parseDateString(mInput->text()));
    }
    // Dispatched even if the date is the same or was lost, so a listener has to read
    // selectedDate() again.
    dispatch(base::Event(stage::change));
}

void TimeDateField::showError(std::string text) { mError->setText(std::move(text)); }

}  // namespace mobile
