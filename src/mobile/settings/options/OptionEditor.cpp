/*
 * Adapts four kinds of control to one interface that shows and returns a base::Value. The factory
 * picks the editor by the option's control type; the editor configures its control from the
 * option's constraints where it has a use for them, and converts between the control's own type
 * and the type the option stores. The caller places the control and decides when to read the
 * value.
 */
#include "mobile/settings/options/OptionEditor.h"

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "config/options/ListOptionConstraints.h"
#include "config/options/NumberOptionConstraints.h"
#include "config/options/OptionDescriptor.h"
#include "stage/controls/ToggleSwitch.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/ColorPicker.h"
#include "ui/controls/pickers/MobileComboBox.h"

namespace mobile {
namespace {

// Creates and holds the control, so that a concrete editor adds just its setup and its
// conversions.
template <class Control>
class EditorWith : public OptionEditor {
public:
    std::shared_ptr<stage::Component> control() const override { return mControl; }

protected:
    const std::shared_ptr<Control> mControl = stage::make<Control>();
};

// Absent for the types that a list cannot offer.
base::Value choiceValue(const std::string& data, config::OptionDataType type) {
    using enum config::OptionDataType;
    // List data is text, so "5" becomes the integer 5 here; the selected item then returns a value
    // of the option's type.
    if (type == Int || type == Uint || type == Number) return base::Value(data).toInt();
    // Only "1" means true; other texts, "true" among them, give false.
    if (type == Boolean) return data == "1";
    return type == String ? base::Value(data) : base::Value();
}

class ChoiceEditor final : public EditorWith<ui::MobileComboBox> {
public:
    explicit ChoiceEditor(const config::OptionDescriptor& option) {
        auto items = std::make_shared<base::ObservableList>();
        // Null when the option has no constraints or has another kind; the loop is then skipped
        // and the list stays empty.
        const auto* choices = dynamic_cast<const config::ListOptionConstraints*>(option.constraints().get());
        for (std::size_t i = 0; choices && i < choices->valueCount(); ++i) {
            const auto data = choiceValue(choices->getValueData(i), option.dataType());
            // An entry without a usable value is not offered, since choosing it would return an
            // absent value.
            if (data.isAbsent()) continue;
            const auto label = base::localizedText(choices->getValueResourceId(i), choices->getValueLabelParams(i));
            items->add(std::make_shared<base::Record>(base::Record{{"label", label}, {"data", data}}));
        }
        mControl->setCaption(base::localizedText("OL" + option.name()));
        mControl->setItems(std::move(items));
    }

    void show(const base::Value& value) override {
        for (const auto& item : mControl->items()->items()) {
            // The comparison is loose, so a stored value may differ in type from the item's data.
            // The first match wins, and without a match the selection stays as it was.
            if (item->get("data").looselyEquals(value)) return mControl->setSelectedItem(item);
        }
    }
    base::Value value() const override {
        const auto item = mControl->selectedItem();
        return item ? item->get("data") : base::Value();
    }
};

class ColorEditor final : public EditorWith<ui::ColorPicker> {
public:
    void show(const base::Value& value) override { mControl->setColor(static_cast<stage::Colour>(value.toInt())); }
    // Colours are stored as signed 32-bit integers: 0xFF0000 is kept as 16711680.
    base::Value value() const override { return static_cast<std::int32_t>(mControl->color()); }
};

class NumberEditor final : public EditorWith<ui::FXNumberEditBox> {
public:
    explicit NumberEditor(const config::OptionDescriptor& option) {
        mControl->setAutoValidate(true);
        mControl->setStep(1);
        // No decimals and a step of 1, in keeping with value(), which returns an integer.
        mControl->setPrecision(0);
        // Without number constraints the control keeps the limits it was created with.
        if (const auto* bounds = dynamic_cast<const config::NumberOptionConstraints*>(option.constraints().get())) {
            mControl->setMinimum(bounds->min());
            mControl->setMaximum(bounds->max());
        }
    }

    void show(const base::Value& value) override { mControl->setValue(value.toNumber()); }
    base::Value value() const override { return base::Value(mControl->value()).toInt(); }
};

class SwitchEditor final : public EditorWith<stage::ToggleSwitch> {
public:
    // Only a value equal to true turns the switch on; an absent one shows as off.
    void show(const base::Value& value) override { mControl->setSelected(value == base::Value(true)); }
    base::Value value() const override { return mControl->selected(); }
    bool stretches() const override { return false; }
};

}  // namespace

std::unique_ptr<OptionEditor> OptionEditor::create(const config::OptionDescriptor& option) {
    const auto& type = option.controlType();
    if (type == "ComboBox") return std::make_unique<ChoiceEditor>(option);
    if (type == "ColorSelector") return std::make_unique<ColorEditor>();
    if (type == "NumberInput") return std::make_unique<NumberEditor>(option);
    if (type == "ToggleSwitch") return std::make_unique<SwitchEditor>();
    // OptionEditControl accepts null and shows the option without an editor.
    return nullptr;
}

}  // namespace mobile
