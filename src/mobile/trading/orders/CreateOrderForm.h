// What the forms for new orders share: the amount, stop and limit, and what they cost.
#pragma once

#include "mobile/trading/forms/FieldRows.h"

namespace mobile {

class CreateOrderForm : public FieldRows {
protected:
    explicit CreateOrderForm(std::string_view titleId);  // adds the side

    void addStopAndLimit(const Part& cost);
};

}  // namespace mobile
