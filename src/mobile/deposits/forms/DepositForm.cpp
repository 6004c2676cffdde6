#include "mobile/deposits/forms/DepositForm.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/deposits/forms/BillingAddressControl.h"
#include "mobile/deposits/forms/FormParts.h"
#include "ui/controls/FXCheckBox.h"
#include "ui/controls/FXEditBox.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/DatePicker.h"
#include "ui/controls/pickers/FXComboBox.h"
#include "ui/lists/PagerControl.h"

namespace mobile {

using config::ViewResourceId;

DepositForm::DepositForm(Kind kind, double bottomRoom) {
    const double margin = formParts::margin();
    const auto layout = formParts::columnLayout(kind == Kind::cardPayment ? margin * 1.5 : margin);
    layout->setPadding({margin, margin, margin, margin + bottomRoom});
    setLayout(layout);
    setPercentWidth(100);
    for (const auto& part : partsOf(kind)) addChild(part);
}

template <class Control>
std::shared_ptr<Control> DepositForm::named(std::string_view id, std::shared_ptr<Control> control) {
    control->setId(mControlIds.emplace_back(id));
    declareMember(id, control.get());
    return control;
}

// ---- the pages

std::vector<DepositForm::Part> DepositForm::partsOf(Kind kind) {
    const auto disclaimer = [](std::string_view first, std::string_view second) -> std::vector<Part> {
        return {formParts::text(ViewResourceId::LbDepositsDisclaimers, "depositHeading"),
                formParts::text(first, "depositText"), formParts::text(second, "depositText")};
    };
    switch (kind) {
        case Kind::cardDisclaimer:
            return disclaimer(ViewResourceId::LbMainDepositsDisclaimer, ViewResourceId::LbDepositsCCDisclaimer);
        case Kind::billingAddress:
            return billingAddress();
        case Kind::cardPayment:
            return cardPayment();
        case Kind::cardReceipt:
            return {steps(), receipt()};
        case Kind::transferDisclaimer:
            return disclaimer(ViewResourceId::LbMainDepositsDisclaimer, ViewResourceId::LbACHDisclaimer);
        case Kind::transferPayment:
            return transferPayment();
        case Kind::transferReceipt:
            return {receipt()};
    }
    return {};
}

std::vector<DepositForm::Part> DepositForm::billingAddress() {
    using namespace formParts;
    return {steps(),
            halves(combo("accountCombo", ViewResourceId::LbDepositAccount),
                   combo("currencyCombo", ViewResourceId::LbDepositCurrency)),
            amount(ViewResourceId::LbDepositAmountRequired),
            heading(ViewResourceId::LbPleaseVerifiInfo),
            named("addressControl", stage::make<BillingAddressControl>()),
            text(ViewResourceId::LbRequiredFields, "depositHint")};
}

std::vector<DepositForm::Part> DepositForm::cardPayment() {
    using namespace formParts;
    const auto name = named("editName", stage::make<ui::FXEditBox>());
    name->setStyleName("cardholder");
    const auto number = digits("editCardNumber", 19);
    number->setInputStyle(ui::NumberInputStyle::CC_NUMBER);
    const auto expiry = named("datePickerExpiration", stage::make<ui::DatePicker>());
    expiry->setShowDate(false);
    expiry->setCaption(base::localizedText(ViewResourceId::LbExpirationDate));
    return {
        steps(),
        text(ViewResourceId::LbPaymentCategory, "depositHeading"),
        receiptLine(ViewResourceId::LbDepositAmount, "labelDepositAmount"),
        field(ViewResourceId::LbCardholder, name),
        field(ViewResourceId::LbCardNumber, number, label("labelCardType", "depositSideHint", 1)),
        halves(field(ViewResourceId::LbExpirationDate, expiry), field(ViewResourceId::LbCVC, digits("editCVC", 4))),
        text(ViewResourceId::LbSubmitDeposit, "depositHint")};
}

std::vector<DepositForm::Part> DepositForm::transferPayment() {
    using namespace formParts;
    const auto save = named("checkSaveInfo", stage::make<ui::FXCheckBox>());
    save->setLabel(base::localizedText(ViewResourceId::LbStoreBankInfo));
    return {combo("accountCombo", ViewResourceId::LbDepositAccount),
            amount(ViewResourceId::LbACHDepositAmount),
            heading(ViewResourceId::LbACHBankInfo),
            halves(field(ViewResourceId::LbRoutingNumber, digits("editRoutingNumber", 9)),
                   field(ViewResourceId::LbCheckNumber, digits("editCheckNumber", 12))),
            field(ViewResourceId::LbBankAccountNumber, digits("editBankAccountNumber", 20)),
            save,
            heading(ViewResourceId::LbPleaseVerifiInfo),
            named("addressControl", stage::make<BillingAddressControl>(true)),
            text(ViewResourceId::LbACHAuthorization, "depositHint"),
            text(ViewResourceId::LbRequiredFields, "depositHint")};
}

DepositForm::Part DepositForm::receipt() {
    using namespace formParts;
    const auto status = column(
        margin() * 0.8, {label("labelStatus", "statusApproved"), label("labelStatusDescription", "depositText")});
    const auto sum = field(ViewResourceId::LbDepositAmount, label("labelDepositAmount", "depositAmount", 1));
    const auto order = column(0, {receiptLine(ViewResourceId::LbDepositOrderNumber, "labelDepositOrderNumber"),
                                  receiptLine(ViewResourceId::LbDepositDate, "labelDepositDate")});
    const auto lines = column(
        0, {named("depositGroup", order), receiptLine(ViewResourceId::LbDepositAccount, "labelDepositAccount"),
            receiptLine(ViewResourceId::LbEmail, "labelEmail"),
            receiptLine(ViewResourceId::LbBillingAddress, "labelBillingAddress")});
    return column(margin() * 1.2, {column(margin() * 2.25, {status, named("amountGroup", sum)}), lines});
}

// ---- their controls

DepositForm::Part DepositForm::steps() { return named("pagerControl", stage::make<ui::PagerControl>()); }

DepositForm::Part DepositForm::combo(std::string_view id, std::string_view captionId) {
    const auto box = named(id, stage::make<ui::FXComboBox>());
    box->setCaption(base::localizedText(captionId));
    return formParts::field(captionId, box);
}

DepositForm::Part DepositForm::amount(std::string_view captionId) {
    const auto edit = numberEdit("amountEdit");
    edit->setPrecision(2);
    edit->setIsMoney(true);
    edit->setMinimum(0);
    return formParts::field(captionId, edit, label("amountLimitLabel", "depositSideHint", 1));
}

DepositForm::Part DepositForm::receiptLine(std::string_view captionId, std::string_view valueId) {
    using namespace formParts;
    const auto value = label(valueId, "receiptValue");
    value->setPercentWidth(100);
    const auto line = row({caption(captionId), value});
    line->layoutAs<stage::LinearLayout>()->setPadding({0, margin(), 0, margin()});
    return column(0, {separator(), line});
}

std::shared_ptr<ui::FXNumberEditBox> DepositForm::numberEdit(std::string_view id) {
    auto edit = named(id, stage::make<ui::FXNumberEditBox>());
    edit->setStyleName("depositNumber");
    edit->setShowButtons(false);
    return edit;
}

std::shared_ptr<ui::FXNumberEditBox> DepositForm::digits(std::string_view id, std::size_t maxLength) {
    auto edit = numberEdit(id);
    edit->setInputStyle(ui::NumberInputStyle::ACCOUNT_NUMBER);
    edit->setMaxLength(maxLength);
    return edit;
}

std::shared_ptr<ui::FXLabel> DepositForm::label(std::string_view id, std::string_view style, int maxLines) {
    auto made = named(id, stage::make<ui::FXLabel>());
    made->setStyleName(std::string(style));
    made->setMaxDisplayedLines(maxLines);
    return made;
}

}  // namespace mobile
