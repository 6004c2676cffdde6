// Deletes an entry order from a page that is no dialog: it asks first, keeps the page busy until the broker has
// answered, and tells why it failed, also a trader who has left the page meanwhile.
#pragma once

#include <functional>
#include <memory>

#include "base/Subscription.h"
#include "model/rows/Row.h"

namespace model {
class ITradingCommand;
struct CommandStatusEvent;
}  // namespace model
namespace ui {
class DialogEnvironment;
}

namespace mobile {

class ViewControllerBase;

class RemoveOrderController final : public std::enable_shared_from_this<RemoveOrderController> {
public:
    using Completion = std::function<void(bool success)>;

    // The page's logic, which owns it.
    RemoveOrderController(std::shared_ptr<ui::DialogEnvironment> environment, ViewControllerBase& page);
    ~RemoveOrderController();

    void removeOrder(model::RowRef order, Completion completion = {});
    bool isSent() const { return mSent; }  // and not refused

private:
    void onActionConfirmed();
    void onFailed(const model::CommandStatusEvent& event);
    void onCompleted(bool success);

    const std::shared_ptr<ui::DialogEnvironment> mEnvironment;
    ViewControllerBase& mPage;
    model::RowRef mOrder;
    Completion mCompletion;
    std::shared_ptr<model::ITradingCommand> mCommand;  // while it is on its way
    bool mSent = false;
    base::Subscription mCompleted, mFailed;
};

}  // namespace mobile
