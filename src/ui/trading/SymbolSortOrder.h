// The trader's order of the instruments; without one, the server's.
#pragma once

#include "ui/trading/SortOrder.h"

namespace ui {

class SymbolSortOrder final : public SortOrder {
protected:
    std::string getKey(const base::ItemRef& offer) const override;
    std::int32_t getDefaultSortIndex(const base::ItemRef& offer) const override;
    std::int32_t getAlternativeSortOrder(const base::ItemRef& offer) override;
};

}  // namespace ui
