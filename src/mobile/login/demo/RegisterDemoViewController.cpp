#include "mobile/login/demo/RegisterDemoViewController.h"

#include <algorithm>
#include <utility>

#include "base/LocalizedText.h"
#include "base/StringUtils.h"
#include "config/RuntimeConfig.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/MessagesResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/login/connections/LoginConnections.h"
#include "mobile/login/demo/DemoChoices.h"
#include "mobile/login/page/LoginDialogController.h"
#include "mobile/login/page/LoginPassword.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/TypedText.h"
#include "stage/Group.h"
#include "stage/controls/Button.h"
#include "stage/controls/Scroller.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/contracts/IFXCheckBox.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXEditBox.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/trading/DialogEnvironment.h"

namespace mobile {
namespace {

constexpr std::string_view defaultSignUpUrl = "https://www.ambrel.example/tr-demo/form/service/";

std::string signUpUrl(const config::RuntimeConfig& config) {
    const auto connections = config.getConnectionsConfig();
    const auto url = connections ? connections->get("demo").toText() : "";
    return url.empty() ? std::string(defaultSignUpUrl) : url;
}

std::string trackedFlag(bool value) { return value ? "true" : "false"; }

}  // namespace

void RegisterDemoViewController::initialize() {
    TitledChildViewController::initialize();
    onClick("buttonSubmit", &RegisterDemoViewController::submit);
    onClick("buttonLogin", &RegisterDemoViewController::logIn);
    onClick("buttonCancel", &RegisterDemoViewController::back);
    mRegistration = std::make_unique<DemoRegistration>(ports().http);
    mSubscriptions +=
        mRegistration->subscribe(DemoRegistrationEvent::COMPLETE, [this](auto& event) { onComplete(event); });
    mSubscriptions +=
        mRegistration->subscribe(DemoRegistrationEvent::FAILED, [this](auto& event) { onFailed(event); });

    const bool maySave = LoginPassword::isSavingAllowed();
    get<ui::IFXCheckBox>("savePasswordCheck")
        ->setChecked(maySave && config::Options::getInt(config::OptionId::SavePassword) != 0);
    show("savePasswordCheck", maySave);
    show("groupRegistration", false);
    show("buttonLogin", false);
    showCountries();
}

void RegisterDemoViewController::finalize() {
    mSubscriptions.clear();
    mRegistration.reset();
    TitledChildViewController::finalize();
}

void RegisterDemoViewController::onClick(std::string_view buttonId, void (RegisterDemoViewController::*react)()) {
    if (auto* button = get<stage::Button>(buttonId))
        mSubscriptions += button->subscribe(stage::click, [this, react](base::Event&) { (this->*react)(); });
}

// ---- the country

void RegisterDemoViewController::showCountries() {
    const auto& config = application().appRuntimeConfig();
    auto& combo = *get<ui::IFXComboBox>("countryCombo");
    const auto countries = DemoChoices::countries(ports().resources, config);
    const bool fixed = config.getDemoDefaultCurrency() && !countries->empty() &&
                       countries->at(0)->get("id").toText() == DemoChoices::preferredCountry(config);
    combo.setItems(countries);
    combo.setSelectedItem(fixed ? countries->at(0) : nullptr);
    mSubscriptions += combo.events().subscribe(stage::change, [this](base::Event&) { onCountryChange(); });
    onCountryChange();
}

void RegisterDemoViewController::onCountryChange() {
    const auto country = countryField("id");
    const auto types = country.empty() ? std::make_shared<base::ObservableList>()
                                       : DemoChoices::accountTypes(application().appRuntimeConfig(), country);
    auto& combo = *get<ui::IFXComboBox>("accountTypeCombo");
    combo.setItems(types);
    combo.setSelectedItem(types->empty() ? nullptr : types->at(0));
    enableForm(true);
    showConsents();
}

// The United Kingdom asks for each consent; in Australia both come with the account.
void RegisterDemoViewController::showConsents() {
    using Text = config::ViewResourceId;
    const bool uk = countryField("countrycode") == "UK", australia = countryField("countrycode") == "AU";
    const auto usualText =
        countryField("id") == "hong_kong" ? Text::LbAsiaDemoRegistrationWarning : Text::LbSendPromotional;
    get<ui::IFXLabel>("sendPromoLabel")
        ->setText(base::localizedText(uk          ? Text::LbSendPromotionalUK
                                      : australia ? Text::LbSendPromotionalAU
                                                  : usualText));
    get<ui::IFXCheckBox>("checkAds")->setChecked(!uk);
    show("checkAds", !australia);

    if (auto* label = get<ui::IFXLabel>("sendMSGLabel"))
        label->setText(base::localizedText(Text::LbSendConsentSMS));
    if (auto* check = get<ui::IFXCheckBox>("checkMsg")) check->setChecked(false);
    show("checkMsg", uk);
    show("sendMSGLabel", uk);
}

// ---- the request

void RegisterDemoViewController::submit() {
    const auto type = get<ui::IFXComboBox>("accountTypeCombo")->selectedItem();
    const bool implied = countryField("countrycode") == "AU";
    if (!type) return;
    const auto sent = mRegistration->createAccount(signUpUrl(application().appRuntimeConfig()),
                                                   {.db = type->get("db").toText(),
                                                    .rb = type->get("rb").toText(),
                                                    .firstName = textOf("editFirstName"),
                                                    .familyName = textOf("editFamilyName"),
                                                    .email = textOf("editEmail"),
                                                    .phone = textOf("editPhone"),
                                                    .countryId = countryField("id"),
                                                    .emailConsent = implied || isChecked("checkAds"),
                                                    .smsConsent = implied || isChecked("checkMsg")});
    if (!sent) return;
    enableForm(false);
    setBusy(true);
    Analytics::instance().logEvent(TrackedEvent::DemoRegSubmit, trackedForm());
}

void RegisterDemoViewController::onFailed(const DemoRegistrationEvent& event) {
    setBusy(false);
    enableForm(true);
    if (event.errorCode == DemoRegistrationEvent::ERROR_NETWORK)
        environment()->alerts().error(base::localizedText(config::MessagesResourceId::MsgNetworkProblem));
    else
        environment()->alerts().error(
            base::StringUtils::trim(event.error).empty() ? base::localizedText("MsgDemoRefused") : event.error);
}

void RegisterDemoViewController::onComplete(const DemoRegistrationEvent& event) {
    setBusy(false);
    mComplete = true;
    get<ui::IFXEditBox>("textLogin")->setText(event.login);
    get<ui::IFXEditBox>("textPassword")->setText(event.password);
    show("groupRegistration", true);
    show("buttonLogin", true);
    show("buttonSubmit", false);

    // The new login is at the end of the form.
    view()->validateNow();
    if (const auto* scroller = get<stage::Scroller>("viewScroller")) {
        auto& form = *scroller->viewport();
        form.setVerticalScrollPosition(std::max(0.0, form.contentHeight() - form.height()));
    }
}

// ---- leaving; the login page takes this page's place

void RegisterDemoViewController::logIn() {
    if (std::exchange(mLeft, true)) return;
    Analytics::instance().logEvent(TrackedEvent::PostDemoRegLogin, trackedSavePassword());
    config::Options::setValue(config::OptionId::SavePassword, isChecked("savePasswordCheck") ? 1 : 0);
    const auto login = viewFactory().login();
    login->defaultLogin = textOf("textLogin");
    login->defaultPassword = textOf("textPassword");
    login->defaultConnection = LoginConnections::instance().demoId();
    login->autoLogin = true;
    viewFactory().showDialog(login, nullptr, viewFactory().pushPageTransition());
}

void RegisterDemoViewController::back() {
    if (std::exchange(mLeft, true)) return;
    if (mComplete)
        Analytics::instance().logEvent(TrackedEvent::PostDemoRegCancel, trackedSavePassword());
    else
        Analytics::instance().logEvent(TrackedEvent::DemoRegCancel, trackedForm());
    viewFactory().openDialog(Screen::login, viewFactory().closeDialogTransition());
}

void RegisterDemoViewController::onBackKey() {
    if (mComplete) return back();
    TypedText::leave(*view(), [this] { back(); });
}

// ---- the controls

void RegisterDemoViewController::enableForm(bool enabled) {
    const auto types = get<ui::IFXComboBox>("accountTypeCombo")->items()->length();
    enableControls(
        {"editFirstName", "editFamilyName", "editEmail", "editPhone", "countryCombo", "checkAds", "checkMsg"},
        enabled);
    enableControls({"accountTypeCombo"}, enabled && types > 1);
    enableControls({"buttonSubmit"}, enabled && types > 0);
}

std::string RegisterDemoViewController::countryField(std::string_view name) const {
    const auto country = get<ui::IFXComboBox>("countryCombo")->selectedItem();
    return country ? country->get(name).toText() : "";
}

std::string RegisterDemoViewController::textOf(std::string_view editId) const {
    return get<ui::IFXEditBox>(editId)->text();
}

bool RegisterDemoViewController::isChecked(std::string_view checkId) const {
    const auto* check = get<ui::IFXCheckBox>(checkId);
    return check && check->checked();
}

void RegisterDemoViewController::show(std::string_view id, bool visible) {
    auto* component = get<stage::Component>(id);
    if (!component) return;
    component->setVisible(visible);
    component->setIncludeInLayout(visible);
}

// Which fields are filled, never what they hold.
ToolsExtension::Parameters RegisterDemoViewController::trackedForm() const {
    std::string filled;
    for (const auto& [editId, name] : {std::pair("editFirstName", "FName"), std::pair("editFamilyName", "LName"),
                                       std::pair("editEmail", "Email"), std::pair("editPhone", "Phone")}) {
        if (!textOf(editId).empty()) filled.append(filled.empty() ? "" : "+").append(name);
    }
    return {{TrackedParameter::Fields, filled},
            {TrackedParameter::Country, countryField("id")},
            {TrackedParameter::EmailMe, trackedFlag(isChecked("checkAds"))},
            {TrackedParameter::ConsentSMS, trackedFlag(isChecked("checkMsg"))}};
}

ToolsExtension::Parameters RegisterDemoViewController::trackedSavePassword() const {
    return {{TrackedParameter::SavePassword, trackedFlag(isChecked("savePasswordCheck"))}};
}

}  // namespace mobile
