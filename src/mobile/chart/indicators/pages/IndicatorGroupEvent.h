// The trader has chosen another group on the indicator selection page.
#pragma once

#include "base/Event.h"

namespace mobile {

struct IndicatorGroupEvent : base::Event {
    static constexpr base::EventType<IndicatorGroupEvent> GROUP_ALL{"indicatorsGroupAll"};
    static constexpr base::EventType<IndicatorGroupEvent> GROUP_RECENT{"indicatorsGroupRecent"};
    static constexpr base::EventType<IndicatorGroupEvent> GROUP_FAVORITE{"indicatorsGroupFavorite"};

    explicit IndicatorGroupEvent(base::EventType<IndicatorGroupEvent> type) : Event(type) {}
};

}  // namespace mobile
