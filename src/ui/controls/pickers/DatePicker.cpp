/*
 * Holds one moment twice, as the viewer's clock shows it and in UTC, and renders the first as the
 * button's label. Setters store values and invalidate; commitProperties() builds the texts later.
 * A tap opens a spinner made from the current settings, in a modal popup on the phone and
 * otherwise through the drop-down controller. Both paths end in setSelectedDate() followed by
 * "change", while the setters themselves dispatch nothing.
 */
#include "ui/controls/pickers/DatePicker.h"

#include "base/Convertor.h"
#include "base/DateTexts.h"
#include "base/TimeZoneManager.h"
#include "stage/BackKey.h"
#include "stage/PopupManager.h"
#include "ui/contracts/IFXDialogController.h"
#include "ui/controls/pickers/DatePickerCallout.h"
#include "ui/controls/pickers/DateText.h"
#include "ui/controls/pickers/PhoneDatePickerPopup.h"
#include "ui/format/DateViewFormatter.h"

namespace ui {

using base::CivilTime;

DatePicker::DatePicker() : mDropDown(*this, [this] { return openCallout(); }, [this] { calloutClosed(); }) {
    setStyleName("datePickerStyle");
    mTap = subscribe(stage::click, [this](stage::PointerEvent&) {
        base::DeviceClass::current().isPhone() ? open() : mDropDown.toggleDropDown();
    });
    mRemoved = subscribe(stage::removedFromStage, [this](base::Event&) { close(); });
    // UTC is the fixed side when the zone changes: the same moment is set again, and the shown
    // date is computed anew from it.
    keep(base::DateTexts::current().subscribe(base::DateTexts::ZONE_CHANGED, [this](base::Event&) {
        if (stage()) setSelectedDateUTC(mDateUTC);  // else the formatter's session may have ended
    }));
}

DatePicker::~DatePicker() { close(); }

// Here the shown date is the fixed side. A new formatter leaves it as it is and gives it another
// UTC value.
void DatePicker::setDateFormatter(std::shared_ptr<DateViewFormatter> formatter) {
    mViewFormatter = std::move(formatter);
    setSelectedDate(mDate);
}

// Servers that send their own time have it shown, whatever clock was chosen; the way back is the same.
void DatePicker::setSelectedDate(std::optional<CivilTime> date) {
    mDate = date;
    // Without a formatter both fields hold the same value, and an empty date empties both.
    mDateUTC = date && mViewFormatter ? std::optional(mViewFormatter->convertViewToUTC(*date)) : date;
    invalidateProperties();
}

void DatePicker::setSelectedDateUTC(std::optional<CivilTime> date) {
    mDate = date && mViewFormatter ? std::optional(mViewFormatter->convertUTCToView(*date)) : date;
    mDateUTC = date;
    invalidateProperties();
}

void DatePicker::setDisplayMode(std::string mode) {
    mDisplayMode = std::move(mode);
    invalidateProperties();
}

void DatePicker::setShowDate(bool show) {
    mShowDate = show;
    invalidateProperties();
}

void DatePicker::setShowSeconds(bool show) {
    mShowSeconds = show;
    invalidateProperties();
}

void DatePicker::setEnabled(bool enabled) {
    FXControl::setEnabled(enabled);
    invalidateProperties();
}

// The device's clock is taken to UTC and from there to the viewer's zone, so the result fits
// mDate. Without a formatter the device time is used as it is.
CivilTime DatePicker::now() const {
    const auto& zones = base::TimeZoneManager::instance();
    if (!mViewFormatter) return zones.deviceTime();
    return mViewFormatter->convertUTCToView(zones.convertDeviceTimeToUTC(zones.deviceTime()));
}

void DatePicker::commitProperties() {
    // The lines below dereference mDate, so an unset date is filled in first.
    if (!mDate) setSelectedDate(now());
    setLabel(DateText::format(*mDate, mDisplayMode, mShowDate, mShowSeconds));
    if (mTimeDisplay) mTimeDisplay->setText(enabled() ? base::Convertor::toDateTimeString(*mDate, "JJ:NN") : "");
    FXControl::commitProperties();
}

std::shared_ptr<DateSpinnerEx> DatePicker::makeSpinner() const {
    auto spinner = stage::make<DateSpinnerEx>();
    spinner->setDisplayMode(mDisplayMode);
    spinner->setShowDate(mShowDate);
    spinner->setMinDate(mMinDate);
    spinner->setMaxDate(mMaxDate);
    // An unset date starts the wheels at the current time; mDate itself stays empty until the
    // spinner's value is applied.
    spinner->setSelectedDate(mDate ? *mDate : now());
    return spinner;
}

// ---- the tablet's callout: the label follows the wheels, and closing it in any way applies the date

std::shared_ptr<stage::Component> DatePicker::openCallout() {
    mCallout = stage::make<DatePickerCallout>(makeSpinner());
    // A turning wheel updates the date and the label, but listeners of the picker hear of it only
    // once, from calloutClosed().
    mTurn = mCallout->subscribe(stage::change, [this](base::Event&) { setSelectedDate(mCallout->selectedDate()); });
    mCallout->open(*this);
    return mCallout;
}

void DatePicker::calloutClosed() {
    // A listener of "change" may drop the last reference to the picker, so it is held until the
    // method returns.
    const auto keepAlive = shared_from_this();
    mTurn.end();
    // The member is null before the date is set, while the temporary pointer keeps the callout
    // alive until its date has been read.
    setSelectedDate(std::exchange(mCallout, nullptr)->selectedDate());
    dispatch(base::Event(stage::change));
}

// ---- the phone's popup

void DatePicker::open() {
    // An open popup is not opened twice, and the popup needs both a stage and an application to be
    // added to.
    if (mPopup || !stage() || !stage()->application()) return;
    mPopup = stage::make<PhoneDatePickerPopup>(makeSpinner());
    mPopup->setTitle(mCaption);
    mComplete = mPopup->subscribe(complete, [this](base::Event&) { chosen(); });
    mLock = stage()->lock();
    stage()->popups().add(mPopup, stage()->application(), true);
    mPopup->onControllerInitialized();
    stage()->popups().center(*mPopup);
    mPopup->focusDoneButton();
    stage::takeBackKey(*stage(), *mPopup, mBackKey, [this] { close(); });
}

// Reached from the destructor, removal from the stage, the back key and chosen(), so it must also
// work when nothing is open. The member is cleared before the popup is removed; a nested call then
// finds nothing left to remove.
void DatePicker::close() {
    const auto keepBackKey = std::move(mBackKey);  // perhaps its handler is running
    mComplete.end();
    mLock.end();
    const auto popup = std::exchange(mPopup, nullptr);
    if (popup && popup->stage()) popup->stage()->popups().remove(*popup);
}

void DatePicker::chosen() {
    const auto keepAlive = shared_from_this();
    // The date has to be read before close(), which clears mPopup.
    setSelectedDate(mPopup->selectedDate());
    close();
    dispatch(base::Event(stage::change));
}

}  // namespace ui
