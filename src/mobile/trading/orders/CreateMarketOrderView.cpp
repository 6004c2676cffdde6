/*
 * Builds the phone page for a market order from the base class's shared rows, its own order type,
 * market range and time in force, and a cost disclaimer at the end.
 */
#include "mobile/trading/orders/CreateMarketOrderView.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/trading/FieldRows.h"
#include "stage/layouts/VerticalLayout.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile::phone {

using config::ViewResourceId;

CreateMarketOrderView::CreateMarketOrderView() : CreateOrderView(ViewResourceId::BtnCreateMarketOrder) {
    addSide();
    addAmountBeside(caption(ViewResourceId::LbOrderType), makeMember<ui::FXComboBox>("orderTypeCombo"), true);
    addStopAndLimit();
    fields().addRow(
        {{caption("LbMarketRangePips"), nullptr, makeMember<ui::FXNumberEditBox>("atMarketEdit")},
         {caption(ViewResourceId::LbTimeInForce), nullptr, makeMember<ui::FXComboBox>("timeInForceCombo")}});

    // The label sits in a group with an id of its own so that the controller can show or hide the
    // disclaimer as one member, by the name "costDisclaimerBox".
    auto disclaimer = makeMember<stage::Group>("costDisclaimerBox");
    auto layout = std::make_shared<stage::VerticalLayout>();
    // Stretching gives the label the full width of the group.
    layout->setHorizontalAlign(stage::Align::stretch);
    disclaimer->setLayout(std::move(layout));
    auto text = stage::make<stage::Label>(base::localizedText(ViewResourceId::LbCostDisclaimer));
    text->setStyleName("orderCaption");
    text->setMaxDisplayedLines(0);
    disclaimer->addChild(text);
    fields().addWhole(disclaimer);
}

}  // namespace mobile::phone
