// Confirms each order that the server has accepted, and leads to the list that holds it.
//
// It remembers the page from which each command was sent. `ui::Outcomes` notifies it when the order is carried out
// and the trader has not been told.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/Lifetime.h"
#include "base/Subscription.h"

namespace model {
class ITradingCommand;
}
namespace net {
class ITradingSession;
}
namespace ui {
struct CommandEndEvent;
}

namespace mobile {

class OrderConfirmationDialogController;
class TradingApplication;

class OrderConfirmations {
public:
    explicit OrderConfirmations(TradingApplication& application) : mApplication(application) {}
    ~OrderConfirmations();

    void follow(net::ITradingSession& session);
    void onSessionEnded();

private:
    struct Page {
        std::string viewId;
        bool confirmed = false;
        std::vector<std::string> ocoOrderIds;
    };
    struct Destinations {
        std::string_view left, leftLabelId, right, rightLabelId;  // view ids, and the text ids of their buttons
    };
    using PageRef = std::shared_ptr<Page>;

    void pageCreated(const std::string& viewId);
    void pageDestroyed(const std::string& viewId);
    void commandEnded(const ui::CommandEndEvent& event);
    void confirm(Page& page, const model::ITradingCommand& command);
    const Destinations* destinationsFrom(std::string_view viewId) const;
    void show(const Destinations& destinations, std::string text);
    void leadTo(std::string_view viewId) const;

    TradingApplication& mApplication;
    PageRef mPage;                                              // the one created last
    std::map<const model::ITradingCommand*, PageRef> mSenders;  // the page of each pending command
    bool mMainOpened = false;                                   // the last page is a tab of the main screen
    std::string mMainTab;
    std::shared_ptr<OrderConfirmationDialogController> mDialog;
    base::Subscription mSent, mEnded, mCreated, mDestroyed, mClosed;
    base::Lifetime mSession;
};

}  // namespace mobile
