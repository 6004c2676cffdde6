/*
 * Lays out one option as a name, an optional editor and a description, and moves values between
 * the editor and the option store. The constructor shows the current value; after that, edits stay
 * in the editor until applyValue writes them, while resetValue writes at once. An option whose
 * control type has no editor still gets its name and description.
 */
#include "mobile/settings/options/OptionEditControl.h"

#include "base/LocalizedText.h"
#include "config/options/OptionDescriptor.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"

namespace mobile {
namespace {

std::shared_ptr<stage::Label> makeOptionLabel(std::string text, std::string styleName) {
    auto label = stage::make<stage::Label>(std::move(text));
    label->setStyleName(std::move(styleName));
    label->setMaxDisplayedLines(0);
    label->setPercentWidth(100);
    return label;
}

std::shared_ptr<stage::Group> makeOptionLine(double percentWidth) {
    auto layout = std::make_shared<stage::HorizontalLayout>();
    // Without a gap, the 40 and 60 percent shares of the tablet's line add up to its full width.
    layout->setGap(0);
    layout->setVerticalAlign(stage::Align::center);
    auto line = stage::make<stage::Group>();
    line->setLayout(std::move(layout));
    line->setPercentWidth(percentWidth);
    return line;
}

// The tablet's first line of an option. The editor may be null.
std::shared_ptr<stage::Group> nameBesideEditor(const std::shared_ptr<stage::Component>& name,
                                               const std::shared_ptr<stage::Component>& editor) {
    // Made even when there is no editor, so that the name keeps to its 40 percent and lines up
    // with the other rows.
    const auto room = makeOptionLine(60);
    if (editor) room->addChild(editor);
    // Replaces the 100 percent that makeOptionLabel has set.
    name->setPercentWidth(40);
    auto line = makeOptionLine(100);
    line->addChild(name);
    line->addChild(room);
    return line;
}

}  // namespace

OptionEditControl::OptionEditControl(const config::OptionDescriptor& option, const std::string& accountCurrency)
    : mOption(option), mEditor(OptionEditor::create(option)) {
    auto column = std::make_shared<stage::VerticalLayout>();
    column->setGap(stage::byDensity(2, 4, 6));
    column->setHorizontalAlign(stage::Align::end);
    setLayout(std::move(column));

    const auto name = makeOptionLabel(base::localizedText("OL" + option.name()), "labelOptionName");
    std::shared_ptr<stage::Component> control;
    if (mEditor) {
        mEditor->show(option.value());
        control = mEditor->control();
        control->setId(option.name());
        // An editor that doesn't stretch, such as the switch, keeps its own width.
        if (mEditor->stretches()) control->setPercentWidth(100);
    }
    // A phone stacks name, editor and description; other devices put the name and the editor on
    // one line above the description.
    if (base::DeviceClass::current().isPhone()) {
        addChild(name);
        if (control) addChild(control);
    } else {
        addChild(nameBesideEditor(name, control));
    }
    addChild(
        makeOptionLabel(base::localizedText("OD" + option.name(), {accountCurrency}), "labelOptionDescription"));
}

void OptionEditControl::applyValue() {
    // Without an editor there is no edited value, and the option stays as it is.
    if (mEditor) config::Options::setValue(mOption.name(), mEditor->value());
}

void OptionEditControl::resetValue() {
    // Written even without an editor. The editor is refreshed afterwards, from the option and not
    // from the default, so it shows what the option holds after the write.
    config::Options::setValue(mOption.name(), mOption.defaultValue());
    if (mEditor) mEditor->show(mOption.value());
}

}  // namespace mobile
