// The text bundle of the chart. Its keys are in `ChartsMenuResourceId`, `ChartsCommonResourceId` and
// `ChartsDialogResourceId`.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/LocalizedText.h"
#include "base/ResourceManager.h"

namespace chart {

struct ChartsBundle {
    static constexpr std::string_view bundle = "ZOVarodo";
    static constexpr std::string_view chartsFont = "ZOVarodoFontResources";  // no such bundle comes with the client

    // None where no locale of the chain has the key.
    static std::optional<std::string> getString(std::string_view key) {
        return base::ResourceManager::instance().getString(bundle, key);
    }

    // A text for the screen, with its placeholders filled. A missing key is reported as a defect.
    static std::string text(std::string_view key, const std::vector<std::string>& values = {}) {
        return base::localizedTextIn(bundle, key, values);
    }
};

}  // namespace chart
