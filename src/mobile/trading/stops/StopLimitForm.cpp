#include "mobile/trading/stops/StopLimitForm.h"

#include "base/LocalizedText.h"
#include "config/ApplicationConfig.h"
#include "config/texts/ViewResourceId.h"
#include "stage/layouts/VerticalLayout.h"
#include "ui/controls/FXLabel.h"

namespace mobile {

using config::ViewResourceId;

namespace {

struct Texts {
    std::string_view title, rateCaption;  // in landscape, the phone has no room for the title
};

// By `About`.
constexpr struct {
    Texts stop, limit;
} stopLimitTexts[] = {{{"TitleTradeStop", ViewResourceId::LbStop}, {"TitleTradeLimit", ViewResourceId::LbLimit}},
                      {{"TitleEntryStop", ViewResourceId::LbStop}, {"TitleEntryLimit", ViewResourceId::LbLimit}},
                      {{"TitleNetStop", ViewResourceId::LbStopNet}, {"TitleNetLimit", ViewResourceId::LbLimitNet}}};

// On the line on which the fields beside it have their text.
std::shared_ptr<stage::Component> besideField(const std::shared_ptr<stage::Component>& text) {
    constexpr double fieldHeight = 72.0 / 320;
    auto room = stage::make<stage::Group>();
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setVerticalAlign(stage::Align::center);
    layout->setPadding({-2, 0, 0, 0});  // cancels a label's inset, to align figures and caption
    room->setLayout(std::move(layout));
    room->setHeight(fieldHeight * config::ApplicationConfig::stylesDPI());
    room->addChild(text);
    return room;
}

}  // namespace

StopLimitForm::StopLimitForm(About about, model::CloseOrderType kind) {
    const bool isStop = kind == model::CloseOrderType::Stop;
    const auto& either = stopLimitTexts[static_cast<std::size_t>(about)];
    const auto& texts = isStop ? either.stop : either.limit;
    setTitleText(texts.title);
    addRow(
        {rateCell(hint("restrictionLabel"), texts.rateCaption), about == About::position ? makeProfit() : Cell{}});
    if (about != About::netPosition)  // net orders are entered as rates only
        addRow({{checkBox("inPipsCheck", ViewResourceId::CheckInPips), nullptr, nullptr}});
    addSetAgain(isStop);
    if (isStop) addTrailingRow();
}

// Shown when the stop or limit has been removed by somebody else.
void StopLimitForm::addSetAgain(bool isStop) {
    const auto text = isStop ? ViewResourceId::BtnNewTradeStop : ViewResourceId::BtnNewTradeLimit;
    const auto row = addRow({{checkBox("setAgainCheck", text), nullptr, nullptr}});
    row->setVisible(false);
    row->setIncludeInLayout(false);
    expose("setAgainGroup", *row);
}

StopLimitForm::Cell StopLimitForm::makeProfit() {
    auto name = control<ui::FXLabel>("labelLoss");
    name->setText(base::localizedText("LbProfitAtRate"));
    name->setStyleName("orderCaption");
    auto value = control<ui::FXLabel>("labelGrossPL");
    value->setStyleName("profitAtRate");
    return {name, nullptr, besideField(value)};
}

}  // namespace mobile
