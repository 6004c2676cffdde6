// Miscellaneous device services, called by name: sharing, usage statistics, the device's model. On a device without
// them, calls do nothing and return absent values.
#pragma once

#include <string_view>
#include <vector>

#include "base/EventDispatcher.h"
#include "base/Value.h"

namespace base {

struct Image;

struct ToolsStatusEvent : Event {
    ToolsStatusEvent(std::string code, std::string level);

    std::string code, level;
};
inline constexpr EventType<ToolsStatusEvent> toolsStatus{"status"};

inline ToolsStatusEvent::ToolsStatusEvent(std::string code, std::string level)
    : Event(toolsStatus), code(std::move(code)), level(std::move(level)) {}

class Tools : public EventDispatcher {
public:
    virtual bool isAvailable() const { return false; }
    virtual Value call(std::string_view, const std::vector<Value>&) { return {}; }
    virtual std::string encodePng(const Image&) { return {}; }  // the file's bytes; empty if that fails
};

}  // namespace base
