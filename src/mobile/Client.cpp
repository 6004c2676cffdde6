#include "mobile/Client.h"

#include "base/Context.h"
#include "base/CrashReport.h"
#include "base/Log.h"
#include "base/ResourceManager.h"
#include "base/ports/Device.h"
#include "config/ApplicationConfig.h"
#include "config/Version.h"
#include "mobile/Modules.h"
#include "mobile/PhoneTradingApplication.h"
#include "mobile/TabletTradingApplication.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/settings/information/CrashReportDialogController.h"
#include "mobile/shell/Analytics.h"
#include "mobile/shell/KeyboardNavigation.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/OperatingSystem.h"
#include "mobile/shell/SplashView.h"
#include "stage/Stage.h"
#include "stage/skins/StageStyles.h"
#include "stage/styles/XMLStyleManagerFactory.h"
#include "ui/skins/UiStyles.h"

namespace mobile {

Client::Client(const base::Ports& ports, StartArguments arguments) : mPorts(ports) {
    auto& context = base::Context::current();
    context.put(std::shared_ptr<base::Loop>(std::shared_ptr<void>(), &ports.loop));  // it outlives the context
    config::ApplicationConfig::setUsePhoneLayout(arguments.layout != base::LayoutKind::tablet);
    context.get<StartArguments>() = std::move(arguments);
    base::ResourceManager::instance().load(ports.resources, ports.device.language());
    config::Version::read(ports.resources);

    stage::addStageStyles(mStyles);
    ui::addUiStyles(mStyles);
    registerModules({mScreens, mMoments, mStyles});
    mStage = stage::make<stage::Stage>(ports, base::ResourceManager::instance(), mStyles);
    mKeyboardNavigation = std::make_unique<KeyboardNavigation>(*mStage);
    mStage->onError = ports.loop.onError = [this](std::exception_ptr error) { reportError(error); };
    stage::XMLStyleManagerFactory::load(ports.resources);
    if (OperatingSystem::isIOS(ports.device.system())) {
        mSplash = stage::make<SplashView>();
        mSplash->show(*mStage);
    }
}

Client::~Client() {
    mPorts.loop.onError = nullptr;
    if (mApplication) mApplication->logout();
}

void Client::start() {
    base::CrashReport::log("Starting the application...");
    if (const auto splash = std::exchange(mSplash, nullptr)) splash->hide();
    mView = stage::make<MobileApplicationBase>();
    mStage->setApplication(mView);
    mApplication = createApplication();
    mApplication->invokeProcessor().invoke(std::exchange(mLaunchUrl, {}));
    mApplication->start();
}

std::unique_ptr<TradingApplication> Client::createApplication() const {
    if (config::ApplicationConfig::usePhoneLayout())
        return std::make_unique<PhoneTradingApplication>(*mView, mPorts, mScreens, mMoments);
    return std::make_unique<TabletTradingApplication>(*mView, mPorts, mScreens, mMoments);
}

void Client::launch(std::string url) {
    if (mApplication)
        mApplication->invokeProcessor().invoke(url);
    else
        mLaunchUrl = std::move(url);
}

void Client::reportError(std::exception_ptr error) {
    std::string text = "unknown";
    try {
        std::rethrow_exception(error);
    } catch (const std::exception& exception) {
        text = exception.what();
    } catch (...) {
    }
    // One that comes with every frame would push all other lines out of the trader's report.
    if (std::exchange(mCrashed, true)) return base::Log::debug("Another crash: " + text);
    base::Log::error("Crash: " + text);
    reportFirstCrash();
}

void Client::reportFirstCrash() {
    const auto trace = mPorts.device.lastThrowTrace();
    base::CrashReport::log("Total private memory: " + std::to_string(mPorts.device.privateMemory()));
    base::CrashReport::log("Total used memory: " + std::to_string(mPorts.device.usedMemory()));
    Analytics::instance().logEvent(TrackedEvent::Crash, {{TrackedParameter::Report, trace}});
    if (!trace.empty()) base::CrashReport::log(trace, false);
    if (!mApplication) return;
    // Not inside the code that has failed.
    mPorts.loop.defer(CrashReportDialogController::open);
}

}  // namespace mobile
