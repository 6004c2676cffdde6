/*
 * Builds the phone page in its constructor: a row with the rate and the amount, then a row that
 * holds the trailing choice and its step. The names given to the controls are those by which the
 * dialog's controller looks them up, so both sides have to change together.
 */
#include "mobile/trading/entries/ChangeEntryOrderView.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/trading/FieldRows.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile::phone {

using config::ViewResourceId;

ChangeEntryOrderView::ChangeEntryOrderView() {
    setTitle(base::localizedText(ViewResourceId::BtnChangeOrder));
    // This caption is a named member, unlike the one of the rate, because AmountLabelController
    // sets its text according to the amount mode.
    auto amountCaption = makeMember<ui::FXLabel>("amountLabel");
    amountCaption->setStyleName("orderCaption");
    auto fields = stage::make<FieldRows>();
    fields->addRow({{caption(ViewResourceId::LbRate), hint("currencyPerPointLabel"),
                     makeMember<ui::FXNumberEditBox>("rateEdit")},
                    {amountCaption, hint("usedMarginLabel"), makeMember<ui::FXAmountInput>("amountCombo")}});
    const auto trailing =
        fields->addRow({{caption("LbTrailingStopStep"), nullptr, makeMember<ui::FXComboBox>("trailingStopCombo")},
                        {nullptr, nullptr, makeMember<ui::FXNumberEditBox>("trailingStopStepEdit")}});
    // Declaring the row under a name lets both trailing fields be addressed as one group.
    declareMember("trailingGroup", trailing.get());
    setFields(std::move(fields));
}

}  // namespace mobile::phone
