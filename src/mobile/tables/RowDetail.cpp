/*
 * Picks the line that applies to this device and copies the details shown there, keeping the order
 * of the table, which is their order on screen.
 */
#include "mobile/tables/RowDetail.h"

#include <algorithm>
#include <iterator>

#include "base/DeviceClass.h"

namespace mobile {

const DetailLine& RowDetail::line() const { return base::DeviceClass::current().isPhone() ? phone : tablet; }

std::vector<RowDetail> shownDetails(std::span<const RowDetail> table) {
    std::vector<RowDetail> shown;
    std::ranges::copy_if(table, std::back_inserter(shown), [](auto& each) { return each.line().isShown(); });
    return shown;
}

}  // namespace mobile
