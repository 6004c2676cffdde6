/*
 * Builds the phone page for closing a position: two rows of two captioned fields, whose controls
 * are made as members under fixed names. CloseTradeDialogController asks for "amountCombo" by
 * name, so that id must stay the same on both sides.
 */
#include "mobile/trading/close/CloseTradeView.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/trading/FieldRows.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile::phone {

using config::ViewResourceId;

CloseTradeView::CloseTradeView() {
    setTitle(base::localizedText("TitleCloseTrade"));
    // A named member, unlike the other captions, because its text is not set here.
    auto amountCaption = makeMember<ui::FXLabel>("amountLabel");
    amountCaption->setStyleName("orderCaption");
    auto fields = stage::make<FieldRows>();
    fields->addRow({{amountCaption, nullptr, makeMember<ui::FXAmountInput>("amountCombo")},
                    {caption(ViewResourceId::LbOrderType), nullptr, makeMember<ui::FXComboBox>("orderTypeCombo")}});
    fields->addRow(
        {{caption("LbMarketRangePips"), nullptr, makeMember<ui::FXNumberEditBox>("atMarketEdit")},
         {caption(ViewResourceId::LbTimeInForce), nullptr, makeMember<ui::FXComboBox>("timeInForceCombo")}});
    setFields(std::move(fields));
}

}  // namespace mobile::phone
