// Plays a short sound through Qt Multimedia.
#pragma once

#include <functional>
#include <string_view>

namespace qt {

// Calls `finished` once, in a later turn of the event loop; also without a sound card or when playback fails.
void playSoundFile(std::string_view content, std::function<void()> finished);

}  // namespace qt
