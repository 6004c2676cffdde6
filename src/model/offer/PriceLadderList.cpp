#include "model/offer/PriceLadderList.h"

#include <algorithm>

namespace model {

const PriceLadder* PriceLadderList::getItem(std::ptrdiff_t index) const {
    return index >= 0 && static_cast<std::size_t>(index) < mLevels.size()
               ? &mLevels[static_cast<std::size_t>(index)]
               : nullptr;
}

void PriceLadderList::addItemAt(PriceLadder level, std::size_t index) {
    mLevels.insert(mLevels.begin() + static_cast<std::ptrdiff_t>(std::min(index, mLevels.size())),
                   std::move(level));
}

void PriceLadderList::removeItem(const PriceLadder* level) {
    auto found = std::ranges::find_if(mLevels, [level](auto& held) { return &held == level; });
    if (found != mLevels.end()) mLevels.erase(found);
}

void PriceLadderList::applyMarkup(double markup, std::int32_t digits) {
    for (auto& level : mLevels) level.applyMarkup(markup, digits);
}

void PriceLadderList::sort(bool ascending) {
    std::stable_sort(mLevels.begin(), mLevels.end(), [ascending](auto& a, auto& b) {
        return ascending ? a.rate() < b.rate() : a.rate() > b.rate();
    });
}

}  // namespace model
