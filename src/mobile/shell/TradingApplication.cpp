#include "mobile/shell/TradingApplication.h"

#include <algorithm>
#include <stdexcept>

#include "base/Context.h"
#include "base/CrashReport.h"
#include "base/DateTexts.h"
#include "base/DayNames.h"
#include "base/LocalizedText.h"
#include "base/Map.h"
#include "base/NumberText.h"
#include "base/Record.h"
#include "base/ResourceManager.h"
#include "base/ports/Device.h"
#include "config/AppStaticConfig.h"
#include "config/ApplicationFeature.h"
#include "config/RuntimeConfigDownloader.h"
#include "config/Version.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "config/texts/MobileBundles.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/ApplicationActivity.h"
#include "mobile/shell/FloatingParts.h"
#include "mobile/shell/GlobalCommandEvent.h"
#include "mobile/shell/GlobalNotificationCenter.h"
#include "mobile/shell/IInvokeProcessor.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/MobileNetworkMonitor.h"
#include "mobile/shell/OperatingSystem.h"
#include "mobile/shell/OptionsController.h"
#include "mobile/shell/SelectedAccount.h"
#include "mobile/shell/SessionScope.h"
#include "mobile/shell/StartArguments.h"
#include "mobile/shell/TableStatusMonitor.h"
#include "mobile/shell/ToolsExtension.h"
#include "mobile/shell/TradingDialogImpl.h"
#include "mobile/shell/VersionCheck.h"
#include "mobile/shell/ViewConfig.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/commands/Parties.h"
#include "model/tables/Table.h"
#include "net/session/AuthenticationParams.h"
#include "net/session/ConnectionParams.h"
#include "net/session/ITradingSession.h"
#include "stage/Stage.h"
#include "stage/styles/StyleLocalization.h"
#include "ui/dialogs/DialogControllerBase.h"
#include "ui/format/DateViewFormatter.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/Outcomes.h"
#include "ui/trading/TradingConfig.h"

namespace mobile {

using config::OptionId;
using config::Options;

namespace {

// In a practice run, the practice broker serves the configuration.
std::unique_ptr<config::RuntimeConfigDownloader> makeDownloader(const base::Ports& ports,
                                                                const config::AppStaticConfig& edition) {
    using Downloader = config::RuntimeConfigDownloader;
    const auto& practice = StartArguments::instance().practiceBroker;
    if (practice.empty())
        return std::make_unique<Downloader>(ports.http, ports.files, ports.loop, edition.runtimeConfigUrl());
    return std::make_unique<Downloader>(ports.http, ports.files, ports.loop, practice + "/",
                                        Downloader::Cache::ignored);
}

std::string toolsStatusText(const base::ToolsStatusEvent& event) {
    if (event.code == ToolsExtension::EVENT_KOUNT_COLLECTION_START) return "Collection started";
    if (event.code == ToolsExtension::EVENT_KOUNT_COLLECTION_SUCCESS) return "Collection succeeded";
    if (event.code == ToolsExtension::EVENT_KOUNT_COLLECTION_FAILED) return "Collection failed: " + event.level;
    return "Unknown status event from platform tools: " + event.code;
}

}  // namespace

std::string LoggedInSession::traderId() const { return connectionName + "\n" + authenticationParams->login(); }

TradingApplication::TradingApplication(MobileApplicationBase& view, const base::Ports& ports,
                                       const ApplicationMoments& moments)
    : mView(view),
      mPorts(ports),
      mMoments(moments),
      mStaticConfig(std::make_unique<config::AppStaticConfig>(ports.resources)),
      mRuntimeConfig(std::make_unique<config::RuntimeConfig>(mStaticConfig->ib(), ports.resources)),
      mRuntimeConfigDownloader(makeDownloader(ports, *mStaticConfig)),
      mConfig(std::make_shared<ui::TradingConfig>()),
      mViewConfig(std::make_unique<ViewConfig>()),
      mPlatformTools(std::make_unique<ToolsExtension>(ports.tools)) {
    auto& instance = base::Context::current().get<Instance>();
    if (instance.application) throw std::logic_error("No more than one instance might be created");
    instance.application = this;
    mScope = std::make_unique<SessionScope>();

    model::Parties::instance().applicationName = mStaticConfig->applicationName();
    for (const auto& property :
         {ui::ApplicationProperty::VWAPEnabled, ui::ApplicationProperty::LimitExecutionEnabled,
          ui::ApplicationProperty::FullDayExpirationSupport}) {
        mConfig->setPropertyBool(property, false);
    }
    mConfigChange = mRuntimeConfigDownloader->subscribe(config::RuntimeConfigDownloader::change,
                                                        [this](base::Event&) { runtimeConfigChanged(); });
    mResize = mView.stage()->subscribe(stage::resize, [this](base::Event&) {
        const auto& stage = *mView.stage();
        base::CrashReport::log("New size of the application: " + base::toText(stage.width()) + "x" +
                               base::toText(stage.height()));
    });
    const auto updateDates = [&loop = ports.loop] { base::DateTexts::current().update(loop.wallClock()); };
    mMinutes = ports.loop.every(std::chrono::minutes(1), updateDates);
    mReturn = mView.stage()->subscribe(stage::activate, [updateDates](base::Event&) { updateDates(); });
    mNotifications = std::make_unique<GlobalNotificationCenter>(ports.loop, *mViewConfig);
    mNetworkMonitor = std::make_unique<MobileNetworkMonitor>(*this);
    mVersionCheck = std::make_unique<VersionCheck>(*this);
    mActivity = std::make_unique<ApplicationActivity>(*this, mMoments);
    mMoments.reach(Moment::constructed, *this);
}

TradingApplication::~TradingApplication() {
    mScope.reset();
    mMoments.reach(Moment::ending, *this);
    base::Context::current().get<Instance>().application = nullptr;
}

TradingApplication& TradingApplication::instance() {
    auto* application = base::Context::current().get<Instance>().application;
    if (!application) throw std::logic_error("There is no application yet");
    return *application;
}

// ---- start

void TradingApplication::start() {
    mToolsStatus = mPlatformTools->subscribe(base::toolsStatus,
                                             [](auto& event) { base::CrashReport::log(toolsStatusText(event)); });
    mPlatformTools->setCanShareData(!isFeatureDisabled(config::ApplicationFeature::Social));
    mOptions = std::make_unique<OptionsController>(*this, mPorts);
    selectLanguage();
    reloadLocale();
    base::CrashReport::log("The application has started");
    const auto model = mPlatformTools->getDeviceModel();
    model::Parties::instance().operatingSystem = isRunningIOS() || model.empty() ? mPorts.device.system() : model;
    Analytics::instance().start(*this);
    mMoments.reach(Moment::started, *this);
    invokeProcessor().initialize();
    mOptions->tellOfLostData();  // before the agreement, which would cover the message
    startLogin();
}

void TradingApplication::selectLanguage() {
    auto& texts = base::ResourceManager::instance();
    const std::string fallback(base::ResourceManager::fallbackLocale);
    const auto languages = Options::getMap(OptionId::Languages);
    const auto language =
        languages ? languages->getValue(Options::getString(OptionId::DefaultLanguage)).object<base::Item>()
                  : nullptr;
    if (language) {
        const auto locale = language->get("localeId").toText();
        texts.setLocaleChain({locale, fallback});
        mView.setStyle("locale", locale);
    } else if (texts.localeChain().front() == fallback) {
        texts.setLocaleChain({fallback});
    }
}

void TradingApplication::reloadLocale() {
    if (!mStyleLocalization) {
        mStyleLocalization = std::make_unique<stage::StyleLocalization>(mView.stage()->styles());
    }
    mStyleLocalization->localizeStyles();
    mRuntimeConfigDownloader->update(*mRuntimeConfig);
}

void TradingApplication::runtimeConfigChanged() {
    mRuntimeConfig->buildConfig();
    if (const auto labels = mRuntimeConfig->getTextLabels()) {
        for (const auto& label : labels->items) {
            if (const auto entry = label.object<base::Item>()) {
                base::ResourceManager::instance().setText(mRuntimeConfig->locale(), config::MobileBundles::Text,
                                                          entry->get("label").toText(),
                                                          entry->get("text").toText());
            }
        }
    }
    mMoments.reach(Moment::configured, *this);
    mVersionCheck->configured();
}

bool TradingApplication::isEULAAccepted() const {
    return Options::getInt(OptionId::AcceptedEULA) != 0 &&
           Options::getString(OptionId::Version) == config::Version::text();
}

void TradingApplication::startLogin() {
    if (Options::getString(OptionId::Version) != config::Version::text())
        Options::setValue(OptionId::NotifyOfUpdates, true);
    auto& screens = viewFactory();
    if (!isEULAAccepted()) {
        screens.eula();
    } else if (!invokeProcessor().handlesStartup()) {
        if (Options::getInt(OptionId::StartupPage) == StartupPage::Login) {
            screens.openDialog(Screen::login, screens.pushPageTransition());
        } else {
            screens.loginRates(true);
        }
    }
    invokeProcessor().startup();
}

// ---- session

void TradingApplication::bindConnection(const LoggedInSession& login) {
    base::CrashReport::log("Connected");
    base::DayNames::setShortNames(base::localizedText(config::ViewResourceId::DayNamesShort));
    mLogin = login;
    renewScope();
    auto& model = mLogin.session->dataModel();
    mActivity->sessionBound();
    const auto& columns = model.accounts()->columnFilter();
    mHasMaintenance = !columns || columns->isVisible("usdMr3");
    mOptions->setupConnection(mLogin.session);
    mOptions->setupUser(
        mLogin.authenticationParams->login(),
        model.properties().getPropertyStr("CONNECTION_NAME", mLogin.connectionParams->connectionName()));

    mAccount = std::make_unique<SelectedAccount>(*mViewConfig, model, mLastAccounts[mLogin.traderId()]);
    mAccount->selectLast();
    mOptions->setupConnectedViewConfig();
    mAccount->follow();
    mHasMultipleAccounts = mAccount->isOneOfMany();
    mMoments.reach(Moment::bindingSession, *this);
    mScope->beginScreens();
    viewFactory().mainPortraitView();

    mNetworkMonitor->activate(mLogin.session);
    mMoments.reach(Moment::sessionBound, *this);
    dispatch(base::Event(ui::complete));
    mTablesMonitor = std::make_unique<TableStatusMonitor>(*this, mLogin.session);
    mTablesMonitor->initialize();
    mVersionCheck->check();
}

void TradingApplication::logout() {
    if (!mLogin.session) return;
    mView.setLeftMenuFactory({});
    mMoments.reach(Moment::leavingSession, *this);
    const auto environment = viewFactory().environment();  // reports the commands that the logout leaves unanswered
    environment->outcomes().onLeavingSession();
    mScope->endScreens();
    setOpenedFromSkyvane(false);
    mTablesMonitor->finalize();
    mTablesMonitor.reset();
    base::CrashReport::log("Logout");
    mActivity->sessionLeft();
    mOptions->save();
    closePopups();

    auto& screens = viewFactory();
    auto& navigator = mView.navigator();
    navigator.setTransitionsEnabled(false);  // no page outlives its session, not even to slide away
    screens.finalizeViews();
    screens.setupEnvironment(mConfig, nullptr, nullptr);
    mNetworkMonitor->deactivate();
    navigator.popAll();
    navigator.validateNow();
    navigator.setTransitionsEnabled(true);
    mViewConfig->symbolSortOrder.reset();
    mViewConfig->dateConverter.reset();
    mMoments.reach(Moment::sessionLeft, *this);
    renewScope();
    mAccount.reset();

    if (invokeProcessor().handlesLogout())
        invokeProcessor().completeLogout();
    else
        showLogin();
    const auto session = std::move(mLogin.session);
    session->logout();
    mOptions->releaseConnection();
    mLogin.platform.reset();
    mLogin.authenticationParams =
        std::make_shared<net::AuthenticationParams>(mLogin.authenticationParams->login(), "");
    mViewConfig->amountFormatter.reset();  // both refer to the data model
    mViewConfig->amountViewFormatter.reset();
    mViewConfig->setSelectedAccountId({});
}

void TradingApplication::renewScope() {
    mScope.reset();
    mScope = std::make_unique<SessionScope>();
}

void TradingApplication::showLogin() {
    auto& screens = viewFactory();
    screens.openDialog(Screen::login, screens.popPageTransition());
}

std::string TradingApplication::connectionName() const { return Options::getString(OptionId::DefaultConnection); }
bool TradingApplication::isHedgingEnabled() const { return mAccount && mAccount->isHedgingEnabled(); }

base::CivilTime TradingApplication::endOfDayUTC() const {
    return mLogin.session->dataModel().properties().nextTradingDayEnd();
}

base::CivilTime TradingApplication::endOfDayUserTZ() const {
    return mViewConfig->dateConverter->convertUTCToView(endOfDayUTC());
}

void TradingApplication::setOpenedFromSkyvane(bool opened) {
    mOpenedFromSkyvane = opened;
    model::Parties::instance().applicationName = opened ? "AmbrelSV" : mStaticConfig->applicationName();
    if (opened) mView.dispatch(GlobalCommandEvent(GlobalCommandEvent::COMMAND_SHOW_SKYVANE));
}

// ---- the application as a whole

bool TradingApplication::isFeatureDisabled(std::string_view id) const {
    return mStaticConfig->isFeatureDisabled(id);
}
bool TradingApplication::popupsEnabled() const { return mView.stage() && !mView.stage()->isCovered(); }

void TradingApplication::closePopups() {
    closeFloatingParts(mView);
    TradingDialogImpl::closeAll();
}

void TradingApplication::activateMainView() {
    closePopups();
    if (mView.navigator().length() > 1) mView.navigator().popToFirst();
}

bool TradingApplication::isRunningIOS() const { return OperatingSystem::isIOS(mPorts.device.system()); }
int TradingApplication::osVersion() const { return OperatingSystem::osVersion(mPorts.device.system()); }

}  // namespace mobile
