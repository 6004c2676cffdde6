// Answers what charts ask: which instruments and periods there are, and the history of one of them.
#pragma once

#include "broker/PriceHistory.h"
#include "net/quil/message/Message.h"

namespace broker::quil {

class Charts {
public:
    Charts(const base::Loop& loop, const Market& market) : mHistory(loop, market) {}

    net::quil::MessageRef instruments(const net::quil::FieldGroup& request) const;
    net::quil::MessageRef history(const net::quil::FieldGroup& request) const;

private:
    PriceHistory mHistory;
};

}  // namespace broker::quil
