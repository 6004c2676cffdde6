// Shows the stop and limit columns of orders where the user has stops and limits of either sort.
#pragma once

#include "model/access/AccessBasedColumnFilter.h"

namespace model {

class OrderAccessColumnFilter final : public AccessBasedColumnFilter {
public:
    using AccessBasedColumnFilter::AccessBasedColumnFilter;

    bool isVisible(std::string_view column) const override;
};

}  // namespace model
