/*
 * Chooses and builds the control that edits one indicator parameter. `create` picks a builder by
 * the parameter's type and choices, and the builder fills a control from the current value. With
 * the control it returns a function that writes the control's state into a target value. That
 * function holds the control, so it reads the state at the time of the commit, and nothing is
 * written before. The editor is empty if the value has another type than its description, or if no
 * control fits.
 */
#include "mobile/chart/indicators/pages/IndicatorParameterEditor.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <vector>

#include "base/LocalizedText.h"
#include "base/NumberText.h"
#include "base/Record.h"
#include "mobile/chart/screen/ChartPeriods.h"
#include "stage/controls/ToggleSwitch.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/ColorPicker.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile {

namespace {

using indicators::ParameterChoice;
using indicators::ParameterMetaData;
using indicators::ParameterType;
using indicators::ParameterValue;

IndicatorParameterEditor switchEditor(const ParameterValue& value) {
    const auto toggle = stage::make<stage::ToggleSwitch>();
    toggle->setSelected(value.getBoolean());
    return {toggle, [toggle](ParameterValue& target) { target.setBoolean(toggle->selected()); }, true};
}

IndicatorParameterEditor colorEditor(const ParameterValue& value) {
    const auto picker = stage::make<ui::ColorPicker>();
    picker->setColor(value.getColor());
    return {picker, [picker](ParameterValue& target) { target.setColor(picker->color()); }};
}

// ---- choices

std::vector<ParameterChoice> declaredChoices(const ParameterMetaData& description) {
    std::vector<ParameterChoice> choices;
    for (int i = 0; i < description.getChoicesLength(); ++i) choices.push_back(description.getChoice(i));
    return choices;
}

// The value of a choice is the bar size and only its label is localized, so what is stored does
// not depend on the language.
std::vector<ParameterChoice> periodChoices() {
    std::vector<ParameterChoice> choices;
    for (const auto& period : chartPeriods)
        choices.emplace_back(base::localizedText(period.buttonTextId),
                             ParameterValue::ofString({}, period.barSize));
    return choices;
}

IndicatorParameterEditor choiceEditor(const std::string& caption, std::vector<ParameterChoice> choices,
                                      const ParameterValue& value) {
    std::vector<base::ItemRef> items;
    base::ItemRef selected;
    for (const auto& choice : choices) {
        items.push_back(std::make_shared<base::Record>(base::Record{{"label", choice.getName()}}));
        // Each match replaces the one before, so the last of several equal choices is selected.
        if (choice.getValue().compare(value) == 0) selected = items.back();
    }
    const auto combo = stage::make<ui::FXComboBox>();
    combo->setCaption(caption);
    combo->setUseVirtualLayout(false);
    combo->setItems(std::make_shared<base::ObservableList>(std::move(items)));
    if (selected) combo->setSelectedItem(selected);
    return {combo, [combo, choices = std::move(choices)](ParameterValue& target) {
                // Items and `choices` were built in the same order, so one index serves both. If
                // the selected item is not found, the target keeps its value, even one that is not
                // among the choices.
                const auto index = combo->items()->indexOf(combo->selectedItem());
                if (index >= 0) target.assign(choices[static_cast<std::size_t>(index)].getValue());
            }};
}

// ---- numbers

double numberOf(const ParameterValue& value) {
    return value.getType() == ParameterType::INT ? value.getInt() : value.getNumber();
}

// Two decimals, or as many as the number needs to be shown as it is.
int decimalsToShow(double value) {
    // 5 gets two decimals and 0.125 gets three, the first count at which the text reads back as
    // the same number. A third never does, and stops at eight.
    constexpr int usual = 2, most = 8;
    int decimals = usual;
    while (decimals < most && base::toNumber(base::toFixed(value, decimals)) != value) ++decimals;
    return decimals;
}

// A real parameter without a bound carries one of these two marks in its place.
double boundOf(const std::optional<ParameterValue>& bound) {
    using Limits = std::numeric_limits<double>;
    if (!bound) return ui::FXNumberEditBox::unset;
    const double number = numberOf(*bound);
    // `Limits::min()` is the smallest positive normal double, not the most negative one. The test
    // for more than 0 keeps zero and negative numbers as real bounds.
    const bool isMark = (number > 0 && number <= Limits::min()) || number == Limits::max();
    return isMark ? ui::FXNumberEditBox::unset : number;
}

// A tenth of the number's first digit: 0.1 for 2, 0.001 for 0.02.
double usefulStep(double value, int decimals) {
    // The step is no finer than the last decimal shown: 0.02 gives 0.001 with three decimals but
    // 0.01 with two. 250 gives 10. Zero has no logarithm, so it takes the smallest step.
    const double smallest = std::pow(10, -decimals);
    return value == 0 ? smallest : std::max(smallest, std::pow(10, std::floor(std::log10(std::abs(value))) - 1));
}

IndicatorParameterEditor numberEditor(const ParameterMetaData& description, const ParameterValue& value) {
    const bool isInteger = value.getType() == ParameterType::INT;
    const auto box = stage::make<ui::FXNumberEditBox>();
    box->setAutoValidate(true);
    box->setMinimum(boundOf(description.getMinValue()));
    box->setMaximum(boundOf(description.getMaxValue()));
    // An unset minimum reads as NaN, which would spoil the comparisons that follow, so 0 stands in
    // for it.
    const double least = std::isnan(box->minimum()) ? 0 : box->minimum(), number = numberOf(value);
    // The minimum counts too, so that it can be entered: a value of 1 with a minimum of 0.001 gets
    // three decimals. The precision has to be set before the step, which is derived from it.
    box->setPrecision(isInteger ? 0 : std::max(decimalsToShow(number), decimalsToShow(least)));
    box->setStep(isInteger ? 1 : usefulStep(number, box->precision()));
    box->setValue(numberOf(value));
    if (isInteger) return {box, [box](ParameterValue& target) { target.setInt(base::toInt32(box->value())); }};
    return {box, [box](ParameterValue& target) {
                // A value with more digits than the box shows is kept while the box shows it.
                const auto shown = base::toNumber(base::toFixed(target.getNumber(), box->precision()));
                // For 0.123456789 the precision is 8 and `shown` is 0.12345679. While the box
                // holds just that, the target keeps its ninth digit.
                if (box->value() != shown) target.setNumber(box->value());
            }};
}

}  // namespace

IndicatorParameterEditor IndicatorParameterEditor::create(const ParameterMetaData& description,
                                                          const ParameterValue& value) {
    const auto type = description.getType();
    // The getters and setters used by the builders depend on the type, so a mismatch ends here
    // with an empty editor.
    if (value.getType() != type) return {};
    if (type == ParameterType::BOOLEAN) return switchEditor(value);
    // Tested before the numbers, so that an integer or real parameter with declared choices gets a
    // combo box and not a number box.
    if (description.isChoice()) return choiceEditor(description.getName(), declaredChoices(description), value);
    if (type == ParameterType::INT || type == ParameterType::NUMBER) return numberEditor(description, value);
    if (type == ParameterType::COLOR) return colorEditor(value);
    if (description.hasFlag(ParameterMetaData::FLAG_PERIODS))
        return choiceEditor(description.getName(), periodChoices(), value);
    return {};
}

}  // namespace mobile
