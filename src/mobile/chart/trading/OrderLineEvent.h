// Raised on the chart control when the trader releases a dragged order line.
#pragma once

#include <string>
#include <utility>

#include "base/Event.h"

namespace mobile {

struct OrderLineEvent : base::Event {
    static constexpr base::EventType<OrderLineEvent> MOVED{"orderLineMoved"};

    OrderLineEvent(std::string lineId, std::string lineStyle, double rate)
        : Event(MOVED), lineId(std::move(lineId)), lineStyle(std::move(lineStyle)), rate(rate) {}

    std::string lineId, lineStyle;
    double rate;
};

}  // namespace mobile
