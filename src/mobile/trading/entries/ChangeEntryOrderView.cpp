#include "mobile/trading/entries/ChangeEntryOrderView.h"

#include "config/ViewResourceId.h"
#include "mobile/screens/ScreenText.h"
#include "mobile/trading/FieldRows.h"
#include "ui/controls/FXAmountInput.h"
#include "ui/controls/FXComboBox.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/FXNumberEditBox.h"

namespace mobile::phone {

using config::ViewResourceId;

ChangeEntryOrderView::ChangeEntryOrderView() {
    setTitle(screenText(ViewResourceId::BtnChangeOrder));
    auto amountCaption = control<ui::FXLabel>("amountLabel");
    amountCaption->setStyleName("orderCaption");
    auto fields = stage::make<FieldRows>();
    fields->addRow(
        {{caption(ViewResourceId::LbRate), hint("currencyPerPointLabel"), control<ui::FXNumberEditBox>("rateEdit")},
         {amountCaption, hint("usedMarginLabel"), control<ui::FXAmountInput>("amountCombo")}});
    const auto trailing =
        fields->addRow({{caption("LbTrailingStopStep"), nullptr, control<ui::FXComboBox>("trailingStopCombo")},
                        {nullptr, nullptr, control<ui::FXNumberEditBox>("trailingStopStepEdit")}});
    declareMember("trailingGroup", trailing.get());
    setFields(std::move(fields));
}

}  // namespace mobile::phone
