#include "mobile/main/TabNavigatorDetailsController.h"

#include "mobile/main/TabDetailsController.h"
#include "mobile/main/TabNewsDetailsController.h"
#include "mobile/screens/TradingViewId.h"
#include "model/tables/TableGroup.h"

namespace mobile {

void TabNavigatorDetailsController::initialize() {
    BaseController::initialize();
    for (auto* table : {mTables.offers(), mTables.openPositions(), mTables.closedPositions(), mTables.summary(),
                        mTables.orders()}) {
        if (!table || findTableTab(*mTabs, table->type()) < 0) continue;
        mControllers.push_back(std::make_shared<TabDetailsController>(mSession, *table, mTabs));
        mControllers.back()->initialize();
    }
    if (findTabOfView(*mTabs, TradingViewId::News) < 0) return;
    mControllers.push_back(std::make_shared<TabNewsDetailsController>(mTabs));
    mControllers.back()->initialize();
}

void TabNavigatorDetailsController::finalize() {
    BaseController::finalize();
    for (const auto& each : std::exchange(mControllers, {})) each->finalize();
}

void TabNavigatorDetailsController::activate() {
    for (const auto& each : mControllers) each->activate();
}

void TabNavigatorDetailsController::deactivate() {
    for (const auto& each : mControllers) each->deactivate();
}

}  // namespace mobile
