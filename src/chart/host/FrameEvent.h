// A change of the visible bars or of the visible prices, raised on the frame.
#pragma once

#include <optional>

#include "base/Event.h"

namespace chart {

struct FrameEvent : base::Event {
    using Type = base::EventType<FrameEvent>;
    static constexpr Type SCALED{"frameScaled"}, CHANGE{"frameChange"};

    explicit FrameEvent(Type type, std::optional<bool> tag = {}, std::optional<int> tag2 = {})
        : Event(type), Tag(tag), Tag2(tag2) {}

    // Only for SCALED of the bar window.
    const std::optional<bool> Tag;  // the window grew
    const std::optional<int> Tag2;  // the number of bars that was asked for
};

}  // namespace chart
