#include "model/order/DefaultOrdersFilter.h"

#include "model/order/Order.h"

namespace model {

bool DefaultOrdersFilter::isRowVisible(const Row& row) const {
    auto& order = static_cast<const Order&>(row);
    auto& status = order.fixStatus();
    if (status == "U" || status == "E" || status == "S") return true;
    if (order.isNetQuantity() && order.isConditional()) return false;
    if (order.contingencyType() == ContingencyType::ELS && order.isInactive()) return false;
    return !order.isConditional() || !order.isClosingOrder();
}

}  // namespace model
