/*
 * Builds the column of fields and the two buttons for entering a stop or a limit over a chart. The
 * constructor creates the controls under the names by which the dialog controllers look them up,
 * so a name changed here has to change there too. The two final classes differ only in the title
 * and in whether the trailing fields are added.
 */
#include "mobile/trading/stops/QuickOrderPopupView.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "stage/layouts/HorizontalLayout.h"
#include "ui/contracts/ControlId.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile {

using config::ViewResourceId;

namespace {

using Part = std::shared_ptr<stage::Component>;

// Sets the width on the given parts themselves; with the same percentage for both, neither is
// favoured in the row.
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
    // This is the wording for a new order; the dialog controllers replace it when they find that
    // the order exists.
    setTitle(base::localizedText(titleId));
    auto caption = makeMember<ui::FXLabel>("rateLabel");
    caption->setText(base::localizedText(ViewResourceId::LbRate));
    caption->setStyleName("orderCaption");
    auto bound = makeMember<ui::FXLabel>("restrictionLabel");
    bound->setStyleName("orderHint");
    auto inPips = makeMember<ui::FXCheckBox>("inPipsCheck");
    inPips->setLabel(base::localizedText(ViewResourceId::CheckInPips));

    auto setAgain = makeMember<ui::FXCheckBox>("setAgainCheck");
    setAgain->setLabel(
        base::localizedText(trails ? ViewResourceId::BtnNewTradeStop : ViewResourceId::BtnNewTradeLimit));
    // Hidden and also taken out of the layout, so that it leaves no gap in the column.
    setAgain->setVisible(false);
    setAgain->setIncludeInLayout(false);
    // The check box gets a second name, because here it is its own group; in StopLimitForm that
    // name belongs to the row around it.
    declareMember("setAgainGroup", setAgain.get());

    std::vector<Part> column{besideEachOther(caption, bound, measures().columnGap),
                             makeMember<ui::FXNumberEditBox>("rateEdit"), inPips, setAgain};
    // A limit popup has no trailing controls at all, so its dialog must not be set to stop.
    if (trails) {
        auto trailing = stage::make<stage::Label>(base::localizedText(ViewResourceId::LbTrailing));
        trailing->setStyleName("orderCaption");
        column.push_back(std::move(trailing));
        column.push_back(besideEachOther(makeMember<ui::FXComboBox>("trailingStopCombo"),
                                         makeMember<ui::FXNumberEditBox>("trailingStopStepEdit"),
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
