#include "model/order/OrderStatus.h"

#include <algorithm>
#include <iterator>

namespace model {

std::string_view OrderStatus::fromCode(std::string_view code) {
    static constexpr struct {
        std::string_view code, status;
    } statuses[] = {{"N", WAITING},    {"Y", INPROCESS}, {"I", CANCELED}, {"S", CANCELED},   {"R", REQUOTED},
                    {"M", MARGINCALL}, {"E", EXECUTING}, {"P", PENDING},  {"Q", EQUITYSTOP}, {"T", EXECUTED}};
    auto found = std::ranges::find(statuses, code, [](auto& row) { return row.code; });
    return found == std::end(statuses) ? EXECUTING : found->status;
}

}  // namespace model
