// The trader tapped a price. The instrument's row dispatches it, and it bubbles.
#pragma once

#include "base/Event.h"
#include "base/Item.h"

namespace mobile {

struct QuickSymbolEvent : base::Event {
    static constexpr base::EventType<QuickSymbolEvent> TYPE_BUY{"quickSymbolBuy"}, TYPE_SELL{"quickSymbolSell"};

    QuickSymbolEvent(base::EventType<QuickSymbolEvent> type, base::ItemRef item)
        : Event(type, true), item(std::move(item)) {}

    base::ItemRef item;
};

}  // namespace mobile
