// A mark for forms whose submit button trades or pays: there, Enter in a text field only leads to the next field.
#pragma once

namespace mobile {

struct MovesMoney {
    virtual ~MovesMoney() = default;
};

}  // namespace mobile
