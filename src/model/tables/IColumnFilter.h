// Whether a column of a table is shown.
#pragma once

#include <string_view>

namespace model {

class IColumnFilter {
public:
    virtual ~IColumnFilter() = default;

    virtual bool isVisible(std::string_view column) const = 0;
};

}  // namespace model
