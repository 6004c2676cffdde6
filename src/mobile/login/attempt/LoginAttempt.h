// One login from the tap to its end: checks the network, loads the broker's hosts, lets the trader choose a session
// and type its PIN, and logs in.
//
// It notifies its observer of each step, and once of its end. Destroying it earlier cancels the login: there are no
// further notifications, its popup closes, and a session that had begun is logged out.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/Subscription.h"
#include "base/Subscriptions.h"
#include "mobile/shell/ApplicationAccess.h"
#include "net/session/TradingSessionDesc.h"

namespace net {
class AuthenticationParams;
class TradingConnector;
struct TradingConnectorEvent;
}  // namespace net
namespace ui {
class DialogControllerBase;
}

namespace mobile {

struct LoggedInSession;

class ILoginObserver {
public:
    virtual ~ILoginObserver() = default;

    // The attempt may be destroyed inside each of these.
    virtual void onLoginProgress(const std::string& textId) = 0;
    virtual void onLoginProgressChange(int done, int total) = 0;
    struct Failure {
        std::string message = {};  // empty if the trader cancelled
        bool isRefusal = false;    // of the login name or the password
    };
    virtual void onLoginFailed(const Failure& failure) = 0;
    virtual void onLoginSucceeded(const LoggedInSession& login) = 0;
};

class LoginAttempt : public std::enable_shared_from_this<LoginAttempt>, private ApplicationAccess {
public:
    struct Order {
        std::string connectionLabel, connectionName;  // for the trader, and for the hosts descriptor
        std::string hostsUrl, alternateUrl;
        std::vector<std::string> testUrls;  // one of these answers if a login can succeed
        std::string_view noAnswerTextId;    // the message if none does
        std::string login, password;
        std::string database;  // chosen without asking, if it is offered
    };

    LoginAttempt(Order order, ILoginObserver& observer);
    ~LoginAttempt();

    void start();

private:
    void test(std::size_t address);
    void connect();
    void onSessionCreated();
    void onSessionSelect();
    void selectSession(const net::TradingSessionDesc& session);
    void showEnterPINDialog();
    void onEnterPINClosed(const std::optional<std::string>& pin);
    void onAuthFailed(const net::TradingConnectorEvent& event);
    void onConnectionFailed(const net::TradingConnectorEvent& event);
    void onConnectionSucceeded();
    void closePopup();
    void showPopup(std::shared_ptr<ui::DialogControllerBase> popup, std::function<void()> closed);
    void fail(const ILoginObserver::Failure& failure);

    Order mOrder;
    ILoginObserver* mObserver;  // null after the end has been reported
    std::shared_ptr<net::AuthenticationParams> mCredentials;
    std::unique_ptr<net::TradingConnector> mConnector;
    std::optional<net::TradingSessionDesc> mSelectedSession;
    std::shared_ptr<ui::DialogControllerBase> mPopup;
    bool mUsingAlternate = false, mFallbackToAlternate = false;
    base::Subscription mTest, mPopupClosed;
    base::Subscriptions mEvents;  // of the connector and its session
};

}  // namespace mobile
