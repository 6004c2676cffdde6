// A row that stands for a group of child rows, such as the orders of which one cancels the others.
#pragma once

#include <cstdint>

#include "model/rows/RowsCollection.h"

namespace model {

class IRowsGroup {
public:
    virtual ~IRowsGroup() = default;

    virtual std::int32_t groupId() const = 0;
    virtual RowsCollection& childRows() = 0;
};

}  // namespace model
