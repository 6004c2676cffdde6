// Shows a column when all of its filters show it.
#pragma once

#include <algorithm>
#include <memory>
#include <utility>
#include <vector>

#include "model/tables/IColumnFilter.h"

namespace model {

class ColumnFilterChain final : public IColumnFilter {
public:
    bool isVisible(std::string_view column) const override {
        return std::ranges::all_of(mFilters, [column](auto& filter) { return filter->isVisible(column); });
    }
    void addFilter(std::shared_ptr<IColumnFilter> filter) { mFilters.push_back(std::move(filter)); }
    void removeFilter(const std::shared_ptr<IColumnFilter>& filter) {  // its first occurrence
        if (auto found = std::ranges::find(mFilters, filter); found != mFilters.end()) mFilters.erase(found);
    }

private:
    std::vector<std::shared_ptr<IColumnFilter>> mFilters;
};

}  // namespace model
