// The levels of one side of the market.
#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

#include "model/offer/PriceLadder.h"

namespace model {

class PriceLadderList {
public:
    std::size_t length() const { return mLevels.size(); }
    const PriceLadder* getItem(std::ptrdiff_t index) const;  // null outside the list; valid until the list changes
    void addItem(PriceLadder level) { mLevels.push_back(std::move(level)); }
    void addItemAt(PriceLadder level, std::size_t index);  // an index beyond the end appends
    void removeItem(const PriceLadder* level);

    void applyMarkup(double markup, std::int32_t digits);
    void sort(bool ascending);  // by rate; equal ones keep their order

private:
    std::vector<PriceLadder> mLevels;
};

}  // namespace model
