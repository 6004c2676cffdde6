#include "model/rows/DefaultRowsFilter.h"

namespace model {

bool DefaultRowsFilter::isRowVisible(const Row& row) const {
    auto field = row.fields().find("offer");
    if (!field) return true;
    auto offer = field->get(row).object<Row>();
    return offer && offer->getBoolean("subscribed");
}

}  // namespace model
