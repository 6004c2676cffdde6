// Updates the second lines of all tabs of the main screen, for one group of tables.
#pragma once

#include <vector>

#include "mobile/main/MainTabs.h"
#include "mobile/screens/IFXMobileController.h"
#include "ui/contracts/BaseController.h"

namespace model {
class TableGroup;
}
namespace net {
class ITradingSession;
}

namespace mobile {

class TabNavigatorDetailsController final : public ui::BaseController, public virtual IFXMobileController {
public:
    // The group is needed until `initialize` has run.
    TabNavigatorDetailsController(std::shared_ptr<net::ITradingSession> session, model::TableGroup& tables,
                                  MainTabs tabs)
        : mSession(std::move(session)), mTables(tables), mTabs(std::move(tabs)) {}

    void initialize() override;
    void finalize() override;
    void activate() override;
    void deactivate() override;

private:
    const std::shared_ptr<net::ITradingSession> mSession;
    model::TableGroup& mTables;
    const MainTabs mTabs;
    std::vector<std::shared_ptr<IFXMobileController>> mControllers;
};

}  // namespace mobile
