// The application's controller: the one object through which every screen reaches the session, the options, the
// view factory and each other.
//
// It is created with the application's view and started once; then it alternates between the login and a session.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "base/CivilTime.h"
#include "base/DeviceClass.h"
#include "base/EventDispatcher.h"
#include "base/ports/Ports.h"
#include "mobile/shell/ApplicationMoments.h"

namespace config {
class AppStaticConfig;
class RuntimeConfig;
class RuntimeConfigDownloader;
}  // namespace config
namespace net {
class AuthenticationParams;
class ConnectionParams;
class ITradingPlatform;
class ITradingSession;
}  // namespace net
namespace stage {
class StyleLocalization;
}
namespace ui {
class IFXDialogController;
class TradingConfig;
}  // namespace ui

namespace mobile {

class ApplicationActivity;
class GlobalNotificationCenter;
class IInvokeProcessor;
class IViewFactory;
class MobileApplicationBase;
class MobileNetworkMonitor;
class OptionsController;
class SelectedAccount;
class SessionScope;
class TableStatusMonitor;
class ToolsExtension;
class VersionCheck;
class ViewConfig;

// The result of a login.
struct LoggedInSession {
    std::string traderId() const;  // the same for each login of one user on one connection

    std::shared_ptr<net::ITradingSession> session;
    std::shared_ptr<net::ITradingPlatform> platform;
    std::string connectionName;
    std::shared_ptr<const net::ConnectionParams> connectionParams;
    std::shared_ptr<const net::AuthenticationParams> authenticationParams;
    bool alternateHosts = false;  // the first address of the connection didn't answer
};

class TradingApplication : public base::EventDispatcher {
public:
    // The view must be on its stage. View and ports must outlive the application.
    TradingApplication(MobileApplicationBase& view, const base::Ports& ports, const ApplicationMoments& moments);
    ~TradingApplication() override;

    static TradingApplication& instance();

    void start();       // once: options, language, the first screen
    void startLogin();  // shows the agreement, or the start page that the trader has chosen
    bool isEULAAccepted() const;
    void reloadLocale();  // after a change of language

    virtual IViewFactory& viewFactory() = 0;
    virtual IInvokeProcessor& invokeProcessor() = 0;
    MobileApplicationBase& view() const { return mView; }
    const base::Ports& ports() const { return mPorts; }
    ViewConfig& viewConfig() const { return *mViewConfig; }
    OptionsController& options() const { return *mOptions; }  // from `start` on
    const std::shared_ptr<ui::TradingConfig>& tradingConfig() const { return mConfig; }
    const config::AppStaticConfig& appStaticConfig() const { return *mStaticConfig; }
    const config::RuntimeConfig& appRuntimeConfig() const { return *mRuntimeConfig; }
    ToolsExtension& platformTools() const { return *mPlatformTools; }
    GlobalNotificationCenter& notificationsCenter() const { return *mNotifications; }
    MobileNetworkMonitor& networkMonitor() const { return *mNetworkMonitor; }
    VersionCheck& versionCheck() const { return *mVersionCheck; }
    ApplicationActivity& activity() const { return *mActivity; }

    bool isFeatureDisabled(std::string_view id) const;
    bool popupsEnabled() const;  // not while a native page covers the application
    void closePopups();          // and the account menu; unread notices stay (MobileAlertFactory.h)
    void activateMainView();     // closes the popups and all pages but the first
    bool isRunningIOS() const;
    int osVersion() const;  // the major version of iOS; 0 elsewhere
    bool isPortraitOrientation() const { return base::DeviceClass::current().isPortrait(); }
    bool isWideDisplay() const { return base::DeviceClass::current().isWide(); }
    bool isHighResolutionDisplay() const { return base::DeviceClass::current().isHighResolution(); }

    // ---- a session, from a login to the logout
    virtual void bindConnection(const LoggedInSession& login);  // dispatches "complete"
    virtual void logout();                                      // without a session nothing happens

    const std::shared_ptr<net::ITradingSession>& session() const { return mLogin.session; }  // null without one
    const LoggedInSession& lastLogin() const { return mLogin; }  // without the password after logout
    std::string connectionName() const;                          // the one that the trader uses
    bool hasMultipleAccounts() const { return mHasMultipleAccounts; }
    bool hasMaintenanceMargin() const { return mHasMaintenance; }
    bool isHedgingEnabled() const;

    // Whether the partner's application launched this one. If so, the main screen offers a tab back to it, and the
    // application name sent to servers says so.
    bool openedFromSkyvane() const { return mOpenedFromSkyvane; }
    void setOpenedFromSkyvane(bool opened);
    base::CivilTime endOfDayUTC() const;     // the next end of a trading day
    base::CivilTime endOfDayUserTZ() const;  // the same moment, as the trader sees dates

protected:
    const ApplicationMoments& moments() const { return mMoments; }
    virtual void showLogin();

private:
    void selectLanguage();
    void runtimeConfigChanged();
    void renewScope();

    struct Instance {
        TradingApplication* application = nullptr;
    };

    MobileApplicationBase& mView;
    const base::Ports mPorts;
    const ApplicationMoments& mMoments;
    std::unique_ptr<config::AppStaticConfig> mStaticConfig;
    std::unique_ptr<config::RuntimeConfig> mRuntimeConfig;
    std::unique_ptr<config::RuntimeConfigDownloader> mRuntimeConfigDownloader;
    std::shared_ptr<ui::TradingConfig> mConfig;
    std::unique_ptr<ViewConfig> mViewConfig;
    std::unique_ptr<ToolsExtension> mPlatformTools;
    std::unique_ptr<OptionsController> mOptions;
    std::unique_ptr<stage::StyleLocalization> mStyleLocalization;
    std::unique_ptr<GlobalNotificationCenter> mNotifications;
    std::unique_ptr<MobileNetworkMonitor> mNetworkMonitor;
    std::unique_ptr<VersionCheck> mVersionCheck;
    std::unique_ptr<ApplicationActivity> mActivity;

    LoggedInSession mLogin;
    std::unique_ptr<SessionScope> mScope;              // always there
    std::map<std::string, std::string> mLastAccounts;  // by `LoggedInSession::traderId`
    std::unique_ptr<SelectedAccount> mAccount;
    std::unique_ptr<TableStatusMonitor> mTablesMonitor;
    bool mHasMultipleAccounts = false, mHasMaintenance = false, mOpenedFromSkyvane = false;
    base::Subscription mConfigChange, mResize, mToolsStatus, mMinutes, mReturn;
};

}  // namespace mobile
