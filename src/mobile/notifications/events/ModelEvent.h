// Something that happened in the session and may deserve a sound.
#pragma once

#include <array>
#include <optional>
#include <string>
#include <string_view>

#include "base/Event.h"

namespace mobile {

// The values are also the keys of the sound options.
struct ModelEventKind {
    static constexpr std::string_view CloseOrder = "closeOrder", EntryOrderActivated = "entryOrderActivated",
                                      MarginCall = "marginCall", MarketOrder = "marketOrder",
                                      PopupMessage = "popupMessage", PositionClosed = "positionClosed",
                                      PositionOpened = "positionOpened", StopLimitActivated = "stopLimitActivated";
    static constexpr std::array events{CloseOrder,   EntryOrderActivated, MarginCall,     MarketOrder,
                                       PopupMessage, PositionClosed,      PositionOpened, StopLimitActivated};
};

struct ModelEvent : base::Event {
    static constexpr base::EventType<ModelEvent> POST{"modelEventPost"};

    struct Account {
        std::string accountId, accountName;
    };
    using Arguments = std::optional<Account>;  // only a margin call has any

    ModelEvent(std::string_view kind, Arguments arguments)
        : Event(POST), kind(kind), arguments(std::move(arguments)) {}

    std::string_view kind;  // a ModelEventKind
    Arguments arguments;
};

}  // namespace mobile
