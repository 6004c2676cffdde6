// The fields that edit a stop or a limit: the rate, for positions also the profit at it, and how a stop trails.
#pragma once

#include "mobile/trading/forms/FieldRows.h"
#include "model/enums/CloseOrderType.h"

namespace mobile {

class StopLimitForm final : public FieldRows {
public:
    enum class About { position, entryOrder, netPosition };

    StopLimitForm(About about, model::CloseOrderType kind);

private:
    Cell makeProfit();
    void addSetAgain(bool isStop);
};

}  // namespace mobile
