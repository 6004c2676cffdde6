// Reports that the value of an option has changed.
#pragma once

#include <string>

#include "base/Event.h"

namespace config {

class OptionChangeEvent final : public base::Event {
public:
    static constexpr base::EventType<OptionChangeEvent> TYPE_CHANGE{"optionChangeEvent"};

    explicit OptionChangeEvent(std::string_view optionId) : Event(TYPE_CHANGE), mOptionId(optionId) {}

    const std::string& optionId() const { return mOptionId; }

private:
    std::string mOptionId;
};

}  // namespace config
