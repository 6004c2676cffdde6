// Fetches a text for the screen in the trader's language, with "{0}", "{1}" replaced by the values.
//
// A missing id is a defect: it is written to the crash report and gives an empty text. Where an id may be absent
// on purpose, ask `ResourceManager::getString` instead.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace base {

inline constexpr std::string_view mainTextBundle = "fxrvTextResources";

std::string localizedText(std::string_view id, const std::vector<std::string>& values = {});  // of the main bundle
std::string localizedTextIn(std::string_view bundle, std::string_view id,
                            const std::vector<std::string>& values = {});

}  // namespace base
