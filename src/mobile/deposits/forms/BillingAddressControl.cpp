#include "mobile/deposits/forms/BillingAddressControl.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "base/ResourceManager.h"
#include "base/StringUtils.h"
#include "config/texts/MobileBundles.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/deposits/forms/FormParts.h"
#include "stage/Events.h"
#include "stage/text/SoftKeyboard.h"
#include "ui/controls/FXButton.h"
#include "ui/controls/FXEditBox.h"
#include "ui/controls/FXLabel.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace mobile {
namespace {

using config::ViewResourceId;

std::string countryLabel(const LocalizedCountry& country) {
    const auto name = base::ResourceManager::instance().getString(config::MobileBundles::Countries,
                                                                  "option.list.demo.country." + country.id);
    return name && !name->empty() ? *name : country.defaultName;
}

std::string_view lastNameCaptionId(std::string_view accountType) {
    if (DepositAccountType::isBusiness(accountType)) return ViewResourceId::LbDepositBusinessName;
    return accountType == DepositAccountType::IRA ? ViewResourceId::LbDepositIRAAccountName
                                                  : ViewResourceId::LbLastNameRequired;
}

}  // namespace

BillingAddressControl::BillingAddressControl(bool isPhoneRequired) {
    mCollapsed = makeSummary();
    mExpanded = makeInputs(isPhoneRequired);
    setLayout(formParts::columnLayout(0));
    addChild(mCollapsed);
    addChild(mExpanded);
    expand(false);
}

std::string BillingAddressControl::formatAddress(const BillingAddress& address, std::string_view accountType) {
    auto text = (DepositAccountType::hasFirstName(accountType) ? address.firstName + " " : "") + address.lastName;
    const bool hasBoth = !address.address.empty() && !address.address2.empty();
    if (const auto street = address.address + (hasBoth ? " " : "") + address.address2; !street.empty())
        text += "\n" + street;
    std::string place;
    for (const auto& part :
         {address.city, address.state, address.country ? countryLabel(*address.country) : "", address.postalCode}) {
        if (!part.empty()) place = base::StringUtils::appendWithComma(place, part);
    }
    return place.empty() ? text : text + "\n" + place;
}

// ---- the address

void BillingAddressControl::setAddress(BillingAddress& address, std::string accountType,
                                       std::vector<LocalizedCountry> enabledCountries) {
    mAddress = &address;
    mAccountType = std::move(accountType);
    mCountries = std::move(enabledCountries);
    for (const auto& input : mInputs) input.edit->setText(address.*input.member);
    formParts::show(*mFirstNameField, DepositAccountType::hasFirstName(mAccountType));
    mLastNameCaption->setText(base::localizedText(lastNameCaptionId(mAccountType)));
    showCountries();  // last, because the owner applies the inputs when the selection changes
    showSummary();
}

void BillingAddressControl::apply() {
    for (const auto& input : mInputs) mAddress->*input.member = input.edit->text();
    const auto country = mCountryCombo->items()->indexOf(mCountryCombo->selectedItem());
    mAddress->country = country < 0 ? std::nullopt : std::optional(mCountries[static_cast<std::size_t>(country)]);
    showSummary();
}

void BillingAddressControl::expand(bool expanded) {
    formParts::show(*mCollapsed, !expanded);
    formParts::show(*mExpanded, expanded);
}

void BillingAddressControl::showCountries() {
    const auto items = std::make_shared<base::ObservableList>();
    base::ItemRef selected;
    for (const auto& country : mCountries) {
        const auto item = std::make_shared<base::Record>(base::Record{{"label", countryLabel(country)}});
        items->add(item);
        if (!selected && (!mAddress->country || mAddress->country->defaultName == country.defaultName))
            selected = item;
    }
    mCountryCombo->setItems(items);
    mCountryCombo->setSelectedItem(selected);
}

void BillingAddressControl::showSummary() {
    mEmailValue->setText(mAddress->email);
    mAddressValue->setText(formatAddress(*mAddress, mAccountType));
}

// ---- the two faces

std::shared_ptr<stage::Component> BillingAddressControl::makeSummary() {
    using namespace formParts;
    mEmailValue = makeMember<ui::FXLabel>("emailValue");
    mAddressValue = makeMember<ui::FXLabel>("addressValue");
    for (const auto& value : {mEmailValue, mAddressValue}) {
        value->setStyleName("valueLabel");
        value->setMaxDisplayedLines(0);
    }
    const auto edit =
        stage::make<ui::FXButton>("editAddressButton", base::localizedText(ViewResourceId::LbEditInformation));
    keep(edit->subscribe(stage::click, [this](base::Event&) {
        expand(true);
        dispatch(base::Event(EVENT_EXPAND));
    }));
    return column(margin(), {field(ViewResourceId::LbEmail, mEmailValue),
                             field(ViewResourceId::LbBillingAddress, mAddressValue), edit});
}

std::shared_ptr<stage::Component> BillingAddressControl::makeInputs(bool isPhoneRequired) {
    using namespace formParts;
    using Text = ViewResourceId;
    using Address = BillingAddress;
    const auto email = makeInput("editEmail", &Address::email, 125);
    stage::useEmailKeyboard(*email);
    mFirstNameField = field(Text::LbFirstNameRequired, makeInput("editFirstName", &Address::firstName, 125));
    mLastNameCaption = caption(Text::LbLastNameRequired);
    const auto phoneCaption = caption(Text::LbPhone);
    if (isPhoneRequired) phoneCaption->setText(phoneCaption->text() + " *");
    mCountryCombo = makeMember<ui::FXComboBox>("countryCombo");
    mCountryCombo->setCaption(base::localizedText(Text::LbCountry));
    keep(mCountryCombo->subscribe(stage::change, [this](base::Event&) { dispatch(base::Event(stage::change)); }));

    return column(margin(), {field(Text::LbEmailRequired, email), mFirstNameField,
                             column(0, {mLastNameCaption, makeInput("editLastName", &Address::lastName, 125)}),
                             column(0, {phoneCaption, makeInput("editPhone", &Address::phoneNumber, 0)}),
                             heading(Text::LbBillingCategory),
                             field(Text::LbAddress, makeInput("editAddress", &Address::address, 32)),
                             field(Text::LbAddress2, makeInput("editAddress2", &Address::address2, 32)),
                             field(Text::LbCity, makeInput("editCity", &Address::city, 50)),
                             field(Text::LbState, makeInput("editState", &Address::state, 50)),
                             field(Text::LbPostalCode, makeInput("editPostalCode", &Address::postalCode, 20)),
                             field(Text::LbCountryRequired, mCountryCombo)});
}

std::shared_ptr<stage::Component> BillingAddressControl::makeInput(std::string_view id,
                                                                   std::string BillingAddress::* member,
                                                                   std::size_t maxChars) {
    auto edit = makeMember<ui::FXEditBox>(id);
    edit->setMaxChars(maxChars);
    keep(edit->subscribe(stage::change, [this](base::Event&) { dispatch(base::Event(stage::change)); }));
    mInputs.push_back({member, edit.get()});
    return edit;
}

}  // namespace mobile
