/*
 * Hides rows for which the access controller doesn't grant a feature. The constructor adds the
 * test to the selector, and the subclasses put conditions on the order in front of it. Nothing
 * here asks for a refresh, so a changed permission shows when the selector next builds its list.
 */
#include "ui/fields/selection/SymbolPermissionFilter.h"

#include "model/access/IFeatureAccessController.h"
#include "model/commands/ContingencyType.h"
#include "model/order/OrderStatus.h"
#include "ui/fields/selection/IRowSelectionController.h"

namespace ui {

using model::Feature;
using model::FeatureContext;

namespace {
bool isWaitingEntryOrder(const model::Row& order) {
    return order.getBoolean("isEntryOrder") && order.getString("status") == model::OrderStatus::WAITING;
}
}  // namespace

SymbolPermissionFilter::SymbolPermissionFilter(const std::shared_ptr<IRowSelectionController>& selector,
                                               std::shared_ptr<model::IFeatureAccessController> access,
                                               Feature feature)
    : mAccess(std::move(access)), mFeature(feature) {
    mFilter = selector->addFilter([this](const model::RowRef& row) { return isRowVisible(*row); });
}

void SymbolPermissionFilter::finalize() {
    // The filter function holds a bare `this`, so it must end before this object does.
    mFilter.end();
    BaseController::finalize();
}

bool SymbolPermissionFilter::isEnabled(Feature feature, const FeatureContext& context) const {
    return mAccess->check(feature, context) == model::FeatureStatus::Enabled;
}

bool SymbolPermissionFilter::isRowVisible(const model::Row& row) const {
    // Asks by offer alone, with no account given.
    return isEnabled(mFeature, FeatureContext("", row.getInt("offerId")));
}

bool ChangeOrderFilter::isRowVisible(const model::Row& order) const {
    return isWaitingEntryOrder(order) && SymbolPermissionFilter::isRowVisible(order);
}

// An order that is already linked with its stop and limit cannot get others of that kind.
bool OrderStopLimitFilter::isRowVisible(const model::Row& order) const {
    if (!isWaitingEntryOrder(order)) return false;
    // Here the account counts too, unlike in the base class.
    const FeatureContext context(order.getString("accountId"), order.getInt("offerId"));
    // With ELS enabled and CreateStopLimit not, an order that isn't of type ELS is listed and one
    // that is stays hidden.
    if (order.getInt("contingencyType") != model::ContingencyType::ELS && isEnabled(Feature::ELS, context))
        return true;
    return isEnabled(Feature::CreateStopLimit, context);
}

}  // namespace ui
