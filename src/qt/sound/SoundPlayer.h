// The interface between the client and the module that plays sounds. Qt Multimedia brings a dozen libraries, so the
// client does not link it: `playSoundFile` loads the module with the first sound.
#pragma once

#include <functional>
#include <string_view>

namespace qt {

// The one function that the module exports; it does what `playSoundFile` promises.
using PlaySound = void (*)(std::string_view content, std::function<void()> finished);
inline constexpr const char* playSoundSymbol = "playSound";

}  // namespace qt
