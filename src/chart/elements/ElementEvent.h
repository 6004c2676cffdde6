// Reports that the trader has drawn or tapped an element. Raised on the canvas of its area.
#pragma once

#include <memory>
#include <utility>

#include "base/Event.h"

namespace chart {

class ChartElement;

struct ElementEvent : base::Event {
    using Type = base::EventType<ElementEvent>;
    static constexpr Type CREATED{"chartElementCreated"}, CLICKED{"chartElementClicked"};

    ElementEvent(Type type, std::shared_ptr<ChartElement> element, bool bubbles = false, bool cancelable = false)
        : Event(type, bubbles, cancelable), element(std::move(element)) {}

    const std::shared_ptr<ChartElement> element;
};

}  // namespace chart
