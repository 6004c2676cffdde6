// Finds texts that lie over each other or touch, so that at least one cannot be read.
#pragma once

#include <string>
#include <vector>

#include "base/drawing/Drawing.h"

namespace driver {

// Each as "this text | that text", the lower one first. What covers the lower text, such as the background of a
// popup, keeps the two apart.
std::vector<std::string> overlappingTexts(const base::Picture& picture);

}  // namespace driver
