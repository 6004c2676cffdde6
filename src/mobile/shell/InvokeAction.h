// What another program asks of the client by a launch URL:
//
//     trading://start?action=selectSymbol&connection=Demo&user=name&password=secret&symbol=EURUSD
//
// The parameters may hold a password. Never log them or the URL.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "base/Event.h"

namespace mobile {

struct InvokeAction {
    static constexpr std::string_view OPEN = "open", LOGIN = "login", SELECT_SYMBOL = "selectSymbol",
                                      NOTIFY = "notify";
    static constexpr std::string_view SKY_VANE =
        "sky_vne";  // the "platform" of a launch by the partner's application

    // Only the form-encoded query counts. Empty when there is none, or when a part of it is no name=value pair.
    static std::optional<InvokeAction> parse(std::string_view url);

    std::optional<std::string> param(std::string_view name) const;

    std::string action;
    std::map<std::string, std::string, std::less<>> params;
};

// Raised on the TradingApplication.
struct InvokeActionEvent : base::Event {
    static constexpr base::EventType<InvokeActionEvent> INVOKE{"invokeAction"};  // show the parameter "symbol"
    // Present the calendar reminder whose id is the parameter "notification".
    static constexpr base::EventType<InvokeActionEvent> NOTIFY{"invokeNotify"};

    InvokeActionEvent(base::EventType<InvokeActionEvent> type, const InvokeAction& action)
        : Event(type), action(action) {}

    const InvokeAction& action;
};

}  // namespace mobile
