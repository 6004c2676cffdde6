// Which of an instrument's three margin requirements are shown.
#pragma once

#include <string_view>

namespace model {

enum class MMRDisplayMode { Undefined, EMR, MMR, LMR, All };

std::string_view code(MMRDisplayMode mode);
// Undefined for any text that is no code.
MMRDisplayMode displayModeFromCode(std::string_view text);

}  // namespace model
