// A row that represents a group of child rows, such as an OCO group.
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
