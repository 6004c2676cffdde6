#include "mobile/trading/stops/StopLimitForm.h"

#include "base/LocalizedText.h"
#include "config/ApplicationConfig.h"
#include "config/texts/ViewResourceId.h"
#include "stage/layouts/VerticalLayout.h"
#include "ui/controls/FXLabel.h"

namespace mobile {

using config::ViewResourceId;

namespace {

// By `About`.
constexpr struct {
    std::string_view stop, limit;
} stopLimitTitles[] = {{"TitleTradeStop", "TitleTradeLimit"},
                       {"TitleEntryStop", "TitleEntryLimit"},
                       {"TitleNetStop", "TitleNetLimit"}};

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
    const auto& titles = stopLimitTitles[static_cast<std::size_t>(about)];
    setTitleText(isStop ? titles.stop : titles.limit);
    addRow({rateCell(hint("restrictionLabel")), about == About::position ? makeProfit() : Cell{}});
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
