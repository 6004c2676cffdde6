/*
 * Decides whether an order column is shown: `stop` and `limit` need either of two globally checked
 * features, other columns follow the base filter.
 */
#include "model/order/OrderAccessColumnFilter.h"

namespace model {

bool OrderAccessColumnFilter::isVisible(std::string_view column) const {
    if (column != "stop" && column != "limit") return AccessBasedColumnFilter::isVisible(column);
    auto isEnabled = [this](Feature feature) {
        return accessController().check(feature, FeatureContext::Global()) == FeatureStatus::Enabled;
    };
    return isEnabled(Feature::ShowStopLimit) || isEnabled(Feature::ShowELS);
}

}  // namespace model
