// Confirms each order that the server has taken, and leads to the list where it stands now.
//
// It knows from which page a command was sent. A trader who has left that page meanwhile gets a notice without ways
// to elsewhere: by now he does something else. An order that the dealer holds is confirmed when he has let it
// through.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/Subscription.h"

namespace model {
class ITradingCommand;
}
namespace net {
class ITradingSession;
struct TradingCommandEvent;
}  // namespace net

namespace mobile {

class OrderConfirmationDialogController;
class TradingApplication;

class OrderConfirmations {
public:
    explicit OrderConfirmations(TradingApplication& application) : mApplication(application) {}
    ~OrderConfirmations();

    void follow(net::ITradingSession& session);
    void rest();  // the session ends

private:
    struct Page {
        std::string viewId;
        bool left = false, confirmed = false;
        std::vector<std::string> ocoOrderIds;
    };
    struct Ways {
        std::string_view left, leftLabelId, right, rightLabelId;  // views, and what their tabs are called
    };
    using PageRef = std::shared_ptr<Page>;

    void pageCreated(const std::string& viewId);
    void pageDestroyed(const std::string& viewId);
    void commandFinished(const model::ITradingCommand& command);
    void waitForDealer(const PageRef& page, const std::string& orderId);
    void confirm(Page& page, std::string orderId);
    const Ways* waysFrom(std::string_view viewId) const;
    void show(const Ways& ways, std::string text);
    void leadTo(std::string_view viewId) const;

    TradingApplication& mApplication;
    PageRef mPage;                                              // the one created last
    std::map<const model::ITradingCommand*, PageRef> mSenders;  // of commands on their way
    bool mMainOpened = false;                                   // the last page is a tab of the main screen
    std::string mMainTab;
    std::shared_ptr<OrderConfirmationDialogController> mDialog;
    base::Subscription mSent, mFinished, mCreated, mDestroyed, mClosed, mDealerDone;
};

}  // namespace mobile
