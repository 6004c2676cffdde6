/*
 * Builds the rows that the phone pages for new orders share. The constructor creates one set of
 * field rows and hands it to the page; derived constructors then fill it through the add methods,
 * each of which appends below what is there. The member ids given here are the names under which
 * the dialog's controller finds its controls.
 */
#include "mobile/trading/orders/CreateOrderView.h"

#include "base/LocalizedText.h"
#include "config/texts/DialogResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/trading/FieldRows.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/ToggleRadioGroup.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile::phone {

using config::DialogResourceId;
using config::ViewResourceId;

CreateOrderView::CreateOrderView(std::string_view titleId) : mFields(stage::make<FieldRows>()) {
    setTitle(base::localizedText(titleId));
    // The page and mFields share the same object, so rows that derived constructors add after this
    // call still appear on the page.
    setFields(mFields);
}

void CreateOrderView::addSide() {
    auto side = makeMember<ui::ToggleRadioGroup>("sideToggle");
    // Left must stay the sell button, since ToggleMarketSideController reads a selected left
    // button as SELL.
    side->setLeftLabel(base::localizedText(ViewResourceId::LbSell));
    side->setRightLabel(base::localizedText(ViewResourceId::LbBuy));
    mFields->addWhole(side);
}

void CreateOrderView::addAmountBeside(std::shared_ptr<stage::Component> captionOfOther,
                                      std::shared_ptr<stage::Component> other, bool amountFirst) {
    auto amountCaption = makeMember<ui::FXLabel>("amountLabel");
    amountCaption->setStyleName("orderCaption");
    // A cell consists of caption, hint and control in this order, and null leaves a place empty.
    const FieldRows::Cell amount{amountCaption, hint("usedMarginLabel"),
                                 makeMember<ui::FXAmountInput>("amountCombo")};
    const FieldRows::Cell beside{std::move(captionOfOther), nullptr, std::move(other)};
    // True gives amount, then order type on the market page; false gives rate, then amount on the
    // entry page.
    if (amountFirst)
        mFields->addRow({amount, beside});
    else
        mFields->addRow({beside, amount});
}

void CreateOrderView::addStopAndLimit() {
    const auto check = [this](std::string_view id, std::string_view textId) {
        auto box = makeMember<ui::FXCheckBox>(id);
        box->setLabel(base::localizedText(textId));
        return box;
    };
    mFields->addRow({{check("stopCheck", DialogResourceId::CheckStop), hint("stopRestrictionLabel"),
                      makeMember<ui::FXNumberEditBox>("stopRateEdit")},
                     {check("limitCheck", DialogResourceId::CheckLimit), hint("limitRestrictionLabel"),
                      makeMember<ui::FXNumberEditBox>("limitRateEdit")}});
    mFields->addRow({{check("inPipsCheck", ViewResourceId::CheckInPips), hint("currencyPerPointLabel"), nullptr}});
    // Only the first cell has a caption; the step field beside it goes without.
    mFields->addRow({{caption("LbTrailingStopStep"), nullptr, makeMember<ui::FXComboBox>("trailingStopCombo")},
                     {nullptr, nullptr, makeMember<ui::FXNumberEditBox>("trailingStopStepEdit")}});
}

}  // namespace mobile::phone
