#include "model/order/OCOOrder.h"

namespace model {

const RowFields& OCOOrder::fields() const {
    static constexpr RowField table[] = {
        field<&OCOOrder::ocoBulkId, &OCOOrder::setOcoBulkId>("ocoBulkId"),
        field<&OCOOrder::groupId>("groupId"),
        field<&OCOOrder::accountId, &OCOOrder::setAccountId>("accountId"),
        field<&OCOOrder::accountName, &OCOOrder::setAccountName>("accountName"),
        field<&OCOOrder::contingencyType, &OCOOrder::setContingencyType>("contingencyType"),
        field<&OCOOrder::members>("childRows"),
    };
    static const RowFields fields(table);
    return fields;
}

}  // namespace model
