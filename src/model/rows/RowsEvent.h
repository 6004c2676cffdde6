// A row change that is queued in a suspended collection, or that a group reports about its child rows.
#pragma once

#include "model/rows/Row.h"

namespace model {

struct RowsEvent {
    enum Type { ADD = 0, UPDATE = 1, REMOVE = 2 };

    Type type;
    RowRef row;
};

}  // namespace model
