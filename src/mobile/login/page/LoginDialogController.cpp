/*
 * Runs the login page from filling its fields to handing a session to the application.
 * initialize() wires the controls and ends in fillIn(), which starts from the default members,
 * from the entries kept at the last visit or from the usual connection. A change of connection or
 * login name goes through restorePassword() to updateLoginButton(). onOK() starts a LoginAttempt,
 * which reports back through the ILoginObserver methods; while mAttempt is set, a second login is
 * refused. finalize() ends the attempt and the listeners before it stores the entries and drops
 * mPassword.
 */
#include "mobile/login/page/LoginDialogController.h"

#include <algorithm>

#include "base/Context.h"
#include "base/CrashReport.h"
#include "base/Lifetime.h"
#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "base/ObservableList.h"
#include "base/Record.h"
#include "base/StringUtils.h"
#include "config/ApplicationFeature.h"
#include "config/RuntimeConfig.h"
#include "config/texts/MessagesResourceId.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/login/connections/LoginConnections.h"
#include "mobile/login/page/LanguageController.h"
#include "mobile/login/page/LoginComboBoxPopupList.h"
#include "mobile/login/page/LoginPassword.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/KeyboardNavigation.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/VersionCheck.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "net/session/ITradingSession.h"
#include "stage/Events.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"
#include "stage/navigation/View.h"
#include "ui/contracts/IFXButton.h"
#include "ui/contracts/IFXCheckBox.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXDialog.h"
#include "ui/contracts/IFXEditBox.h"
#include "ui/contracts/IFXLabel.h"
#include "ui/controls/ProgressBar.h"

namespace mobile {

namespace {

constexpr const char* failureTopic = "login";
constexpr base::Loop::Milliseconds untilPainted{100};

// What the trader left in the page, until he logs in.
struct KeptLoginEntries {
    std::string connectionId, login;  // no id: there are none
    LoginPassword::Entry password;

    // Fetched from the current context rather than held by a controller, so that the next page can
    // take what the last one left.
    static KeptLoginEntries& instance() { return base::Context::current().get<KeptLoginEntries>(); }
};

}  // namespace

LoginDialogController::LoginDialogController() : DialogControllerBase("loginButton") {}
LoginDialogController::~LoginDialogController() = default;

// ---- the page

void LoginDialogController::createControllers() {
    registerController(std::make_shared<LanguageController>(getCombo("languagesCombo")));
}

void LoginDialogController::initialize() {
    DialogControllerBase::initialize();
    auto& screens = viewFactory();
    onButton("buttonSignUp", [this] { onSignUpClick(); });
    // These lambdas refer to the factory itself, not to the local name, so it has to outlive the
    // listeners.
    onButton("ratesButton", [&screens] { screens.loginRates(false); });
    onButton("editConnectionsButton", [&screens] { screens.openDialog(Screen::editConnections); });

    mConnectionCombo = getCombo("connectionsCombo");
    mLoginEdit = getCombo("loginEdit");
    mPassword = std::make_unique<LoginPassword>(getEdit("passwordEdit"), getCheck("savePasswordCheck"));
    // fillIn() searches these items for its connection, so they have to be in place before it
    // runs.
    mConnectionCombo->setItems(LoginConnections::instance().list());
    const bool languages = !application().isFeatureDisabled(config::ApplicationFeature::Locales);
    for (const auto* id : {"languagesCombo", "languageLabel"}) dialog()->showGroup(id, languages);
    showProgress(false);

    // Ties an event of a control to a member function without arguments. The subscription joins
    // mListeners, so finalize() ends it with the others.
    const auto listen = [this](auto& control, auto type, void (LoginDialogController::*react)()) {
        mListeners += control->events().subscribe(type, [this, react](base::Event&) { (this->*react)(); });
    };
    listen(mConnectionCombo, stage::change, &LoginDialogController::onConnectionChange);
    listen(mLoginEdit, stage::change, &LoginDialogController::onLoginChange);
    listen(mLoginEdit, LoginComboBoxPopupList::EVENT_CLEAR, &LoginDialogController::onClearLogins);
    const auto password = getEdit("passwordEdit");
    listen(password, stage::change, &LoginDialogController::updateLoginButton);
    mListeners += dialog()->view()->subscribe(stage::viewActivate, [this](base::Event&) { focusField(); });
    fillIn();
    // Their lists take the focus from the field in which the trader types next. A new language is applied first.
    for (const auto& combo : {mConnectionCombo, getCombo("languagesCombo")}) {
        mListeners += combo->events().subscribe(stage::change, [this](base::Event&) { focusSoon(); });
    }
    // Its first request loads the libraries for secure connections: the page is painted before that.
    if (!autoLogin) mListeners += ports().loop.after(untilPainted, [] { application().versionCheck().check(); });
}

// The order matters: the listeners use mPassword and end before it goes, and keepEntries() still
// reads it. An automatic login that has not started by now is given up.
void LoginDialogController::finalize() {
    autoLogin = false;
    mAttempt.reset();
    mFocusing.end();
    mListeners.clear();
    keepEntries();
    mPassword.reset();
    DialogControllerBase::finalize();
}

// A view without the button is accepted, and then nothing is bound. Otherwise the subscription
// owns the function until mListeners is cleared.
void LoginDialogController::onButton(std::string_view id, std::function<void()> pressed) {
    const auto button = getButton(id);
    if (!button) return;
    mListeners +=
        button->events().subscribe(stage::click, [pressed = std::move(pressed)](base::Event&) { pressed(); });
}

void LoginDialogController::onSignUpClick() {
    if (const auto connection = selectedConnection())
        mPassword->commit(connection->get("id").toText(), mLoginEdit->text());
    options().save();
    // close() may release the last other owner of this controller, which is still used on the next
    // line.
    const auto keepAlive = shared_from_this();
    close(ui::FXDialogResult::OK);
    viewFactory().demoRegistration();
}

// ---- connection and login name

base::ItemRef LoginDialogController::selectedConnection() const { return mConnectionCombo->selectedItem(); }

// Gives null for an id that the list does not contain. If two connections had the same id, the
// first would win.
base::ItemRef LoginDialogController::findConnection(std::string_view id) const {
    const auto& connections = mConnectionCombo->items()->items();
    const auto found =
        std::ranges::find_if(connections, [&](auto& each) { return each->get("id").toText() == id; });
    return found == connections.end() ? nullptr : *found;
}

// Only the password that the page starts with logs in by itself, never one that follows the trader's edits.
void LoginDialogController::fillIn() {
    MobileAlertFactory::withdraw(failureTopic);  // of an earlier login
    // The exchange empties the defaults, so they serve one filling only. A later call without new
    // ones lets the kept entries have their turn.
    const auto login = std::exchange(defaultLogin, std::nullopt);
    const auto password = std::exchange(defaultPassword, std::nullopt);
    const auto connection = std::exchange(defaultConnection, std::nullopt);
    // A single default is enough to rule out the kept entries: with only defaultLogin set, the
    // page starts from the usual connection and that name.
    if (!login && !password && !connection && fillInAgain()) return;

    const auto found = findConnection(connection.value_or(LoginConnections::instance().usualId()));
    if (!found) autoLogin = false;  // the password is for another one
    const auto& all = mConnectionCombo->items()->items();
    // An unknown id falls back to the first connection, and an empty list to no selection. With A
    // and B in the list and C asked for, A is selected, but autoLogin is already off.
    mConnectionCombo->setSelectedItem(found || all.empty() ? found : all.front());
    // This writes the login name stored with the connection, so defaultLogin has to be set after
    // it.
    setupSelectedConnection();
    if (login) mLoginEdit->setText(*login);
    if (password) {
        // Prepares the check box and starts a reading. setText() then ends that reading, so a
        // saved password cannot replace the given one.
        restorePassword();
        mPassword->setText(*password);
        tryAutoLogin();
    } else {
        // Asks again although setupSelectedConnection() has just done so: the name may now be
        // defaultLogin, and the automatic login has to wait for this answer.
        restorePassword([this] { tryAutoLogin(); });
    }
    updateLoginButton();
}

// The trader's choice and texts survive a visit to another page. False if there are none for a connection that
// still exists.
bool LoginDialogController::fillInAgain() {
    // The entries are taken out, not just read, so a second call finds none until keepEntries()
    // has stored new ones.
    const auto kept = std::exchange(KeptLoginEntries::instance(), {});
    const auto connection = findConnection(kept.connectionId);
    if (!connection) return false;
    if (kept.password.isTyped) autoLogin = false;  // he may not have finished typing
    mConnectionCombo->setSelectedItem(connection);
    // Fills in the stored login name and asks for its password. The kept name and password entry
    // have to follow, or they would be overwritten.
    setupSelectedConnection();
    mLoginEdit->setText(kept.login);
    mPassword->restore(kept.connectionId, kept.login, kept.password, [this] {
        updateLoginButton();
        tryAutoLogin();
    });
    updateLoginButton();
    return true;
}

void LoginDialogController::keepEntries() const {
    auto& kept = KeptLoginEntries::instance();
    // Cleared before the checks, so that nothing old is left for the next page when there is a
    // session or no connection is selected.
    kept = {};
    const auto connection = selectedConnection();
    if (application().session() || !connection) return;
    kept = {connection->get("id").toText(), mLoginEdit->text(), mPassword->entry()};
}

// Shows the login names and the password that belong to the selected connection. Without a
// selection the fields stay as they are.
void LoginDialogController::setupSelectedConnection() {
    const auto connection = selectedConnection();
    if (!connection) return;
    std::vector<base::ItemRef> names;
    for (const auto& name : loginNamesOf(*connection))
        names.push_back(std::make_shared<base::Record>(base::Record{{"label", name}}));
    mLoginEdit->setItems(std::make_shared<base::ObservableList>(std::move(names)));
    mLoginEdit->setText(connection->get("login").toText());
    // Looks up the password by the text of the login field, so the name has to be there already.
    restorePassword();
}

void LoginDialogController::onConnectionChange() {
    setupSelectedConnection();
    updateLoginButton();
}

// Looks up the password for the whole name now in the field. restore() ends the lookup for the
// previous one, so a late answer for that name is dropped.
void LoginDialogController::onLoginChange() {
    restorePassword();
    updateLoginButton();
}

// Passwords are forgotten without regard to the connection, login names only for the selected one.
// Both steps come before setupSelectedConnection(), which reads names and password anew.
void LoginDialogController::onClearLogins() {
    mPassword->forgetAll();
    if (const auto connection = selectedConnection()) LoginConnections::instance().forgetLoginNames(*connection);
    setupSelectedConnection();
    updateLoginButton();
}

// The button is updated before done runs. Without a connection nothing is looked up and done is
// never called.
void LoginDialogController::restorePassword(std::function<void()> done) {
    const auto connection = selectedConnection();
    if (!connection) return;
    mPassword->restore(connection->get("id").toText(), mLoginEdit->text(), [this, done = std::move(done)] {
        updateLoginButton();
        if (done) done();
    });
}

// The flag is cleared before onOK(), so one request leads to one login even if a password arrives
// again. While the password is empty the flag stays set, and a later answer can still log in.
void LoginDialogController::tryAutoLogin() {
    if (autoLogin && !mPassword->text().empty()) {
        autoLogin = false;
        onOK();
    }
}

void LoginDialogController::updateLoginButton() {
    // enableControls() has disabled the button for the attempt, and a password that arrives late
    // must not enable it again.
    if (mAttempt) return;
    const bool complete = selectedConnection() && !mLoginEdit->text().empty() && !mPassword->text().empty();
    getButton("loginButton")->setEnabled(complete);
}

// ---- login

void LoginDialogController::forceLogin() {
    autoLogin = true;
    // A page that is not shown yet needs only the flag, because initialize() calls fillIn()
    // itself. A shown page is filled in again, with any defaults set in the meantime.
    if (dialog() && mPassword && !mAttempt) fillIn();
}

void LoginDialogController::onOK() {
    const auto connection = selectedConnection();
    if (mAttempt || !connection) return;
    base::CrashReport::log("Start Login");
    enableControls(false);
    // Raised before mAttempt is set, so isLoggingIn() still answers false to a listener that asks
    // during this call.
    application().dispatch(base::Event(LOGIN_START));
    options().save();

    const auto hosts = LoginConnections::hostsOf(*connection);
    // The connection's own testUrl comes first, then the configured one if hosts.isBrokers, and
    // last the host addresses themselves. With testUrl T, only T is tested; with no test address,
    // url U and alternate V, both U and V are.
    auto networkTest = connection->get("testUrl").toText();
    if (networkTest.empty() && hosts.isBrokers) networkTest = application().appRuntimeConfig().connectionTestUrl();
    std::vector<std::string> testUrls{networkTest.empty() ? hosts.url : networkTest};
    if (networkTest.empty() && !hosts.alternate.empty()) testUrls.push_back(hosts.alternate);
    // The text has to match what was tested: a silent test address means a failed connection test,
    // silent hosts a network problem.
    const std::string_view noAnswer = networkTest.empty() ? config::MessagesResourceId::MsgNetworkProblem
                                                          : config::ViewResourceId::MsgConnectionTestFailed;
    // The order holds the texts as they are now, and the attempt gets this page as its observer.
    mAttempt =
        std::make_shared<LoginAttempt>(LoginAttempt::Order{.connectionLabel = connection->get("label").toText(),
                                                           .connectionName = connection->get("name").toText(),
                                                           .hostsUrl = hosts.url,
                                                           .alternateUrl = hosts.alternate,
                                                           .testUrls = std::move(testUrls),
                                                           .noAnswerTextId = noAnswer,
                                                           .login = mLoginEdit->text(),
                                                           .password = mPassword->text(),
                                                           .database = defaultDB},
                                       *this);
    showProgress(true);
    setStatus(std::string(config::MessagesResourceId::MsgLoadingHosts));
    // Comes last, so that a report made at once finds mAttempt set and the progress visible.
    mAttempt->start();
}

// The message that has led to the page may still cover it.
void LoginDialogController::focusField() {
    auto& page = *dialog()->view();
    const auto popup = page.stage() ? page.stage()->popups().topmostModal() : nullptr;
    // The page is looked at again after the popup has gone, as another one may lie beneath it.
    // mFocusing holds either this wait or the timer of focusSoon(), so a new wait replaces the old
    // one.
    if (popup)
        mFocusing = popup->subscribe(stage::removed, [this](base::Event&) { focusSoon(); });
    else
        KeyboardNavigation::focusFirstEmptyField(page);
}

void LoginDialogController::focusSoon() {
    mFocusing = ports().loop.after(untilPainted, [this] { focusField(); });
}

// Ends a failed attempt and a cancelled one alike: onCancel() passes an empty failure, which
// restores the page without a message.
void LoginDialogController::onLoginFailed(const Failure& failure) {
    mAttempt.reset();
    enableControls(true);
    showProgress(false);
    if (failure.message.empty()) return focusSoon();  // the trader has cancelled it
    MobileAlertFactory::show(std::string(base::StringUtils::trim(failure.message)),
                             {.titleId = config::ViewResourceId::TitleError,
                              .topic = failureTopic,
                              .closed = base::guarded(this, [this, refused = failure.isRefusal](auto) {
                                  // mPassword is null if the page was finalized while the message
                                  // was open. Only after a refusal is the password selected, so
                                  // that typing replaces it.
                                  if (refused && mPassword) mPassword->selectText();
                              })});
}

void LoginDialogController::onLoginSucceeded(const LoggedInSession& login) {
    // Binding the session may close the page, so the controller and the attempt are held until
    // this method returns.
    const auto keepAlive = shared_from_this();
    const auto attempt = std::move(mAttempt);
    // The controls have been disabled since onOK(), so they still show the connection and name
    // with which the attempt began.
    const auto connection = selectedConnection();
    const auto name = mLoginEdit->text();
    // Has to precede commit(), which reads the option set here: if the server forbids saving,
    // commit() then empties the store instead of saving.
    LoginPassword::followServer(login.session->dataModel().properties().isSavePasswordEnabled());
    LoginConnections::instance().remember(*connection, name);
    mPassword->commit(connection->get("id").toText(), name);
    base::CrashReport::log("Bind session");
    application().bindConnection(login);
}

// ---- controls

void LoginDialogController::enableControls(bool enabled) {
    getButton("loginButton")->setEnabled(enabled);
    mLoginEdit->setEnabled(enabled);
    getEdit("passwordEdit")->setEnabled(enabled);
    mConnectionCombo->setEnabled(enabled);
    getCombo("languagesCombo")->setEnabled(enabled);
    getCheck("savePasswordCheck")->setEnabled(enabled);
}

// The progress group and the demo group take turns, and the demo group stays hidden if its feature
// is disabled. Hiding the progress also sets the bar back to 0 of 1, so the next attempt does not
// begin with an old value.
void LoginDialogController::showProgress(bool visible) {
    const bool demo = !application().isFeatureDisabled(config::ApplicationFeature::DemoRegistration);
    dialog()->showGroup("progressGroup", visible);
    dialog()->showGroup("demoAccountGroup", !visible && demo);
    if (!visible) onLoginProgressChange(0, 1);
}

void LoginDialogController::setStatus(const std::string& textId) {
    if (const auto label = getLabel("statusLabel")) label->setText(base::localizedText(textId));
}

void LoginDialogController::onLoginProgressChange(int done, int total) {
    // A view without this member, or with another type of control under the name, shows no
    // progress, and the login goes on.
    auto* bar = dynamic_cast<ui::ProgressBar*>(dialog()->view()->asComponent()->member("connectionProgressBar"));
    if (!bar) return;
    // The maximum goes first: in a step from 0 of 1 to 3 of 5, the value 3 would lie above the old
    // maximum.
    bar->setMaxValue(total);
    bar->setCurrentValue(done);
}

}  // namespace mobile
