#include "mobile/trading/stops/QuickOrderPopupView.h"

#include "config/ViewResourceId.h"
#include "mobile/screens/ScreenText.h"
#include "stage/HorizontalLayout.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/FXComboBox.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/FXNumberEditBox.h"
#include "ui/dialogs/ControlId.h"

namespace mobile {

using config::ViewResourceId;

namespace {

using Part = std::shared_ptr<stage::Component>;

Part besideEachOther(const Part& left, const Part& right, double gap) {
    auto row = stage::make<stage::Group>();
    auto layout = std::make_shared<stage::HorizontalLayout>();
    layout->setGap(gap);
    layout->setVerticalAlign(stage::Align::center);
    row->setLayout(std::move(layout));
    for (const auto& each : {left, right}) {
        each->setPercentWidth(100);
        row->addChild(each);
    }
    return row;
}

}  // namespace

QuickOrderPopupView::QuickOrderPopupView(std::string_view titleId, bool trails) {
    addStyleType("QuickOrderPopupView");
    setTitle(screenText(titleId));
    auto caption = control<ui::FXLabel>("rateLabel");
    caption->setText(screenText(ViewResourceId::LbRate));
    caption->setStyleName("orderCaption");
    auto bound = control<ui::FXLabel>("restrictionLabel");
    bound->setStyleName("orderHint");
    auto inPips = control<ui::FXCheckBox>("inPipsCheck");
    inPips->setLabel(screenText(ViewResourceId::CheckInPips));

    std::vector<Part> column{besideEachOther(caption, bound, measures().columnGap),
                             control<ui::FXNumberEditBox>("rateEdit"), inPips};
    if (trails) {
        auto trailing = stage::make<stage::Label>(screenText(ViewResourceId::LbTrailing));
        trailing->setStyleName("orderCaption");
        column.push_back(std::move(trailing));
        column.push_back(besideEachOther(control<ui::FXComboBox>("trailingStopCombo"),
                                         control<ui::FXNumberEditBox>("trailingStopStepEdit"),
                                         measures().columnGap));
    }
    setColumn(column);
    setButtons({{ui::ControlId::CancelButton, ViewResourceId::BtnCancel},
                {ui::ControlId::OKButton, ViewResourceId::BtnOK, "popupPrimary"}});
}

QuickStopOrderPopupView::QuickStopOrderPopupView() : QuickOrderPopupView(ViewResourceId::BtnNewTradeStop, true) {}
QuickLimitOrderPopupView::QuickLimitOrderPopupView()
    : QuickOrderPopupView(ViewResourceId::BtnNewTradeLimit, false) {}

}  // namespace mobile
