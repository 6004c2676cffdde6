/*
 * Fills gallery sections with ways to enter numbers, dates, colours and choices, mostly one
 * control in several states. A template gives the rate boxes equal settings, so that only their
 * state tells them apart. All values are fixed, which keeps the page the same from run to run. The
 * order form comes from its own function and is only wrapped here to fit the signature of a
 * section.
 */
#include "gallery/OrderForm.h"
#include "stage/controls/ToggleButton.h"
#include "stage/text/TextInput.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/numbers/MobileNumberEditBox.h"
#include "ui/controls/numbers/NumpadControl.h"
#include "ui/controls/pickers/ColorPicker.h"
#include "ui/controls/pickers/DatePicker.h"
#include "ui/controls/pickers/DateSpinnerEx.h"
#include "ui/controls/pickers/PopupColorList.h"

namespace gallery {

namespace {

using stage::make;

// Beside each other, as on the order page.
std::shared_ptr<stage::Group> pair() { return row(30); }

// Works for any box with these setters and returns it with its own type, so the caller can go on
// setting it up.
template <class Box>
std::shared_ptr<Box> rate(std::shared_ptr<Box> box, double value) {
    box->setPrecision(5);
    // Ten times the smallest digit shown: with five decimals, a step takes 1.0812 to 1.0813.
    box->setStep(0.0001);
    box->setMinimum(0);
    box->setValue(value);
    box->setPercentWidth(100);
    return box;
}

void addNumberFields(stage::Group& column) {
    auto fields = pair();
    fields->addChild(rate(make<ui::MobileNumberEditBox>(), 1.0812));
    // Has the same settings and value as the box beside it, so the two differ by the "focused"
    // state alone.
    fields->addChild(rate(make<Frozen<ui::MobileNumberEditBox>>("focused"), 1.0812));
    column.addChild(fields);
    auto more = pair();
    auto disabled = rate(make<ui::MobileNumberEditBox>(), 1.0812);
    disabled->setEnabled(false);
    more->addChild(disabled);
    auto money = make<ui::FXAmountInput>();
    money->setMode(ui::AmountMode::PointTrade);
    money->setPercentWidth(100);
    more->addChild(money);
    column.addChild(more);
}

void addNumberPad(stage::Group& column) {
    // This field is never added to the column, so no parent keeps it alive after the function
    // returns.
    auto field = make<stage::TextInput>();
    field->setText("1.0815");
    auto pad = make<ui::NumpadControl>();
    pad->setTextInput(field);
    // Two keys are switched off so that the pad shows enabled and disabled keys together.
    pad->enableKey(ui::NumpadKey::K, false);
    pad->enableKey(ui::NumpadKey::M, false);
    pad->setPercentWidth(100);
    // The handler does nothing; its capture is what counts. It keeps the field alive as long as
    // the pad keeps the subscription, so it must not be removed as unused.
    pad->keep(pad->subscribe(stage::removedFromStage, [field](base::Event&) {}));  // the pad doesn't hold its field
    column.addChild(pad);
}

void addRadioButtons(stage::Group& column) {
    auto buttons = row(24);
    // Gives four buttons in the order "At best", "Off", "At market", "Off", the last two selected.
    // They are joined to no group here, which lets two be selected at once.
    for (const bool selected : {false, true}) {
        for (const bool enabled : {true, false}) {
            auto button = make<stage::ToggleButton>();
            button->setStyleName("radioButton");
            button->setLabel(!enabled ? "Off" : selected ? "At market" : "At best");
            button->setSelected(selected);
            button->setEnabled(enabled);
            buttons->addChild(button);
        }
    }
    column.addChild(buttons);
}

void addPickers(stage::Group& column) {
    // The date button and the spinner further down show this same day, 3 March 2014.
    const auto day = base::CivilTime::of(2014, 3, 3, 21);
    auto buttons = pair();
    auto date = make<ui::DatePicker>();
    date->setSelectedDate(day);
    date->setCaption("Expires");
    date->setPercentWidth(100);
    buttons->addChild(date);
    auto colour = make<ui::ColorPicker>();
    colour->setColor(0x0077FF);
    buttons->addChild(colour);
    column.addChild(buttons);

    auto spinner = make<ui::DateSpinnerEx>();
    spinner->setDisplayMode("dateAndTime");
    spinner->setSelectedDate(day);
    spinner->setPercentWidth(100);
    column.addChild(spinner);
    // Seven colours in five columns make one full row and a second row of two.
    constexpr int columns = 5;
    column.addChild(make<ui::PopupColorList>(
        std::vector<stage::Colour>{0x83C0C0, 0x0040DB, 0xB7B700, 0xFFC420, 0x5A5AFF, 0xBF8000, 0xFF0000}, columns,
        0xB7B700));
}

}  // namespace

// The sections appear in the order in which they are added here. orderForm returns a finished
// group and takes no column, hence the lambda.
void addNumberSections(Sections& sections) {
    sections.push_back({"Order form", [](stage::Group& column) { column.addChild(orderForm()); }});
    sections.push_back({"Number fields: normal, being edited, disabled, money", addNumberFields});
    sections.push_back({"Number pad", addNumberPad});
    sections.push_back({"Date and colour", addPickers});
    sections.push_back({"Radio buttons", addRadioButtons});
}

}  // namespace gallery
