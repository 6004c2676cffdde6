#include "mobile/settings/options/OptionEditControl.h"

#include "base/LocalizedText.h"
#include "config/options/OptionDescriptor.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/shell/TradingApplication.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "net/session/ITradingSession.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/styles/ByDevice.h"
#include "stage/text/Label.h"

namespace mobile {
namespace {

std::string describeOption(const std::string& name) {
    std::vector<std::string> values;
    if (const auto& session = TradingApplication::instance().session();
        session && name == config::OptionId::AmountMode)
        values.push_back(session->dataModel().properties().accountCurrency());
    return base::localizedText("OD" + name, values);
}

std::shared_ptr<stage::Label> makeOptionLabel(std::string text, std::string styleName) {
    auto label = stage::make<stage::Label>(std::move(text));
    label->setStyleName(std::move(styleName));
    label->setMaxDisplayedLines(0);
    label->setPercentWidth(100);
    return label;
}

stage::Group& addOptionLine(stage::Group& row) {
    auto layout = std::make_shared<stage::HorizontalLayout>();
    layout->setGap(0);
    layout->setVerticalAlign(stage::Align::center);
    const auto line = stage::make<stage::Group>();
    line->setLayout(std::move(layout));
    line->setPercentWidth(100);
    row.addChild(line);
    return *line;
}

}  // namespace

OptionEditControl::OptionEditControl(const config::OptionDescriptor& option)
    : mOption(option), mEditor(OptionEditor::create(option)) {
    auto column = std::make_shared<stage::VerticalLayout>();
    column->setGap(stage::byDensity(2, 4, 6));
    column->setHorizontalAlign(stage::Align::end);
    setLayout(std::move(column));

    // On the tablet name and editor share a line; on the phone the editor is below the name.
    const bool phone = base::DeviceClass::current().isPhone();
    auto& line = phone ? *this : addOptionLine(*this);
    auto name = makeOptionLabel(base::localizedText("OL" + option.name()), "labelOptionName");
    name->setPercentWidth(phone ? 100 : 40);
    line.addChild(std::move(name));
    if (mEditor) {
        mEditor->show(option.value());
        const auto control = mEditor->control();
        control->setId(option.name());
        if (mEditor->stretches()) control->setPercentWidth(phone ? 100 : 60);
        line.addChild(control);
    }
    addChild(makeOptionLabel(describeOption(option.name()), "labelOptionDescription"));
}

void OptionEditControl::applyValue() {
    if (mEditor) config::Options::setValue(mOption.name(), mEditor->value());
}

void OptionEditControl::resetValue() {
    config::Options::setValue(mOption.name(), mOption.defaultValue());
    if (mEditor) mEditor->show(mOption.value());
}

}  // namespace mobile
