// A button that shows a date, a time or both, and opens a spinner to change it: in a popup on the phone, in a
// callout on the tablet.
//
// The date is stored in the time zone that the trader sees; `selectedDateUTC` gets and sets it in UTC. If that zone
// changes, the date is still the same moment. "change" is dispatched for the trader's choices.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "base/Subscriptions.h"
#include "stage/Stage.h"
#include "stage/controls/Button.h"
#include "stage/controls/DropDownController.h"
#include "ui/contracts/IFXDateTimePicker.h"
#include "ui/controls/FXControl.h"

namespace ui {

class DatePickerCallout;
class DateSpinnerEx;
class PhoneDatePickerPopup;

class DatePicker final : public FXControl<stage::Button, IFXDateTimePicker> {
public:
    DatePicker();
    ~DatePicker() override;

    // If unset, the current time is taken at the first display.
    std::optional<base::CivilTime> selectedDate() const { return mDate; }
    void setSelectedDate(std::optional<base::CivilTime> date);
    std::optional<base::CivilTime> selectedDateUTC() const override { return mDateUTC; }
    void setSelectedDateUTC(std::optional<base::CivilTime> date) override;
    std::shared_ptr<DateViewFormatter> dateFormatter() const override { return mViewFormatter; }
    void setDateFormatter(std::shared_ptr<DateViewFormatter> formatter) override;

    void setDisplayMode(std::string mode);  // "date", "time", else both
    void setShowDate(bool show);            // the day of the month
    void setShowSeconds(bool show);
    void setCaption(std::string caption) { mCaption = std::move(caption); }  // of the popup
    // Shows the time of day where the picker itself shows only the date. Empty while the picker is disabled.
    void setTimeDisplay(std::shared_ptr<stage::Label> label) { mTimeDisplay = std::move(label); }
    void setMinDate(std::optional<base::CivilTime> date) { mMinDate = date; }  // of the spinner
    void setMaxDate(std::optional<base::CivilTime> date) { mMaxDate = date; }
    void setEnabled(bool enabled) override;

protected:
    void commitProperties() override;

private:
    base::CivilTime now() const;
    std::shared_ptr<DateSpinnerEx> makeSpinner() const;
    std::shared_ptr<Component> openCallout();
    void calloutClosed();
    void open();
    void close();
    void chosen();

    std::optional<base::CivilTime> mDate, mDateUTC, mMinDate, mMaxDate;
    std::shared_ptr<DateViewFormatter> mViewFormatter;
    std::string mDisplayMode = "date", mCaption;
    bool mShowDate = true, mShowSeconds = true;
    std::shared_ptr<stage::Label> mTimeDisplay;
    std::shared_ptr<PhoneDatePickerPopup> mPopup;
    std::shared_ptr<DatePickerCallout> mCallout;
    stage::DropDownController mDropDown;
    stage::Hold mLock;
    base::Subscription mTap, mRemoved, mComplete, mTurn;
    base::Subscriptions mBackKey;
};

}  // namespace ui
