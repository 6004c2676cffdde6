/*
 * Builds a picture of an order page with every part at a fixed position instead of in a layout.
 * All coordinates are in units of density 320 and are converted in one place, when a part is put
 * into the form. A running y moves down from row to row, so changing the height of one row shifts
 * all rows below it. The fields show sample values and aren't connected to each other.
 */
#include "gallery/OrderForm.h"

#include <cmath>

#include "base/ObservableList.h"
#include "base/Record.h"
#include "stage/styles/Look.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/ToggleRadioGroup.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace gallery {

namespace {

using stage::make;

// The columns fill the width exactly: a field of 285 and a gap of 30 give 315, where the right
// column starts, and another 285 give 600.
constexpr double fieldWidth = 285, rightColumn = 315, formWidth = 600, captionHeight = 30, fieldHeight = 72;

// Takes unscaled units, so a caller must not pass them through scaled first. The height isn't set
// here and is left to the part.
void place(stage::Group& form, const std::shared_ptr<stage::Component>& part, double x, double y, double width) {
    part->setPosition({scaled(x), scaled(y)});
    part->setWidth(scaled(width));
    form.addChild(part);
}

void addText(stage::Group& form, const char* text, double x, double y, double width, bool isHint) {
    auto label = make<stage::Label>(text);
    label->setStyle("fontSize", scaled(22));
    label->setStyle("color", isHint ? stage::look::text3 : stage::look::text2);
    label->setStyle("textAlign", isHint ? "right" : "left");
    // Moves the text 2 units outwards, away from the middle of its field. A name at 0 starts at
    // -2; a hint at 120 with width 165 ends at 287, where the field ends at 285.
    place(form, label, isHint ? x + 2 : x - 2, y, width);
}

// All entries carry the same data, so only their labels tell them apart.
std::shared_ptr<base::ObservableList> choices(std::initializer_list<const char*> labels) {
    auto list = std::make_shared<base::ObservableList>();
    for (const auto* label : labels) {
        list->add(std::make_shared<base::Record>(std::vector<base::Record::Field>{{"label", label}, {"data", 1}}));
    }
    return list;
}

void addCombo(stage::Group& form, std::initializer_list<const char*> labels, double x, double y) {
    auto combo = make<ui::FXComboBox>();
    combo->setItems(choices(labels));
    // Takes entry 0 of the list set just before, so the labels must not be empty.
    combo->setSelectedItem(combo->items()->at(0));
    place(form, combo, x, y, fieldWidth);
}

std::shared_ptr<ui::FXNumberEditBox> addNumber(stage::Group& form, double value, int precision, double x,
                                               double y) {
    auto box = make<ui::FXNumberEditBox>();
    box->setPrecision(precision);
    // Ten times the smallest digit shown: 0.0001 for precision 5, 1 for precision 1 and 10 for
    // precision 0.
    box->setStep(std::pow(10, 1 - precision));
    box->setMinimum(0);
    box->setValue(value);
    place(form, box, x, y, fieldWidth);
    // Returned so that a caller can change the box further, as the trailing stop does to disable
    // it.
    return box;
}

void addCheck(stage::Group& form, const char* label, bool checked, double x, double y) {
    constexpr double above = 12;  // its touch area is higher than its box
    auto box = make<ui::FXCheckBox>();
    box->setLabel(label);
    box->setChecked(checked);
    // The box starts 12 units higher than the y it is given, so that what is seen of it lines up
    // with a text placed at the same y.
    place(form, box, x, y - above, 160);
}

}  // namespace

std::shared_ptr<stage::Group> orderForm() {
    auto form = make<stage::Group>();
    auto side = make<ui::ToggleRadioGroup>();
    side->setLeftLabel("Sell");
    side->setRightLabel("Buy");
    side->setLeftSelected(false);
    place(*form, side, 0, 0, formWidth);

    // The top of the row's texts; their fields follow captionHeight below. This row runs from 108
    // to 210.
    double y = 108;
    addText(*form, "Amount", 0, y, 120, false);
    // Starts 120 units in, after the name, and takes the remaining 165, so it ends with the field.
    addText(*form, "Margin 542.19", 120, y, fieldWidth - 120, true);
    addText(*form, "Order type", rightColumn, y, fieldWidth, false);
    auto amount = make<ui::FXAmountInput>();
    place(*form, amount, 0, y + captionHeight, fieldWidth);
    amount->setMode(ui::AmountMode::Lot);
    // The items have to be in place before the next line selects the first of them.
    amount->comboBox()->setItems(choices({"50K", "100K", "250K", "1M"}));
    amount->comboBox()->setSelectedItem(amount->comboBox()->items()->at(0));
    addCombo(*form, {"Market range", "At best"}, rightColumn, y + captionHeight);

    // The caption, the field and a gap of 24 bring y from 108 to 234.
    y += captionHeight + fieldHeight + 24;
    addCheck(*form, "Stop", true, 0, y);
    addText(*form, "< 1.08437", 120, y, fieldWidth - 120, true);
    // The check box needs more room than a caption, so the field starts 42 below and not 30: at
    // 276, ending at 348.
    addNumber(*form, 1.0812, 5, 0, y + 42);
    addCheck(*form, "Limit", true, rightColumn, y);
    addText(*form, "> 1.08449", rightColumn + 120, y, fieldWidth - 120, true);
    addNumber(*form, 1.089, 5, rightColumn, y + 42);

    // Uses the same 42 as the fields above, plus a gap of 36, which gives 384. The two have to
    // change together.
    y += 42 + fieldHeight + 36;
    addCheck(*form, "In pips", false, 0, y);
    addText(*form, "5.00 USD per pip", rightColumn, y, fieldWidth, true);

    // This row has no field below it, so a step of 56 is enough: y is now 440.
    y += 56;
    addText(*form, "Trailing stop, step in pips", 0, y, fieldWidth, false);
    addCombo(*form, {"None", "Dynamic", "Fixed"}, 0, y + captionHeight);
    // Disabled, which fits the combo box beside it, where "None" is selected.
    addNumber(*form, 10, 0, rightColumn, y + captionHeight)->setEnabled(false);

    // Brings y to 566. The fields of this last row therefore start at 596 and end at 668.
    y += captionHeight + fieldHeight + 24;
    addText(*form, "Range, pips", 0, y, fieldWidth, false);
    addNumber(*form, 2, 1, 0, y + captionHeight);
    addText(*form, "Time in force", rightColumn, y, fieldWidth, false);
    addCombo(*form, {"IOC", "FOK"}, rightColumn, y + captionHeight);
    return form;
}

}  // namespace gallery
