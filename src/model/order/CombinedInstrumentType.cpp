#include "model/order/CombinedInstrumentType.h"

#include <algorithm>

#include "model/enums/InstrumentType.h"

namespace model {

void CombinedInstrumentType::recalc(const Row& row, std::int32_t sign) {
    if (sign == 0) return;
    auto type = row.getInt("instrumentType");
    auto found = std::ranges::find(mTypes, type, [](auto& entry) { return entry.first; });
    if (sign > 0) {
        if (found == mTypes.end())
            mTypes.emplace_back(type, 1);
        else
            ++found->second;
    } else if (found != mTypes.end() && --found->second == 0) {
        mTypes.erase(found);
    }
}

std::int32_t CombinedInstrumentType::instrumentType() const {
    return mTypes.empty() ? InstrumentType::Forex : mTypes.front().first;
}

}  // namespace model
