#include "mobile/shell/ToolsExtension.h"

namespace mobile {

ToolsExtension::ToolsExtension(base::Tools& tools)
    : mTools(tools), mStatus(tools.subscribe(base::toolsStatus, [this](base::ToolsStatusEvent& event) {
          dispatch(base::ToolsStatusEvent(event.code, event.level));
      })) {}

std::optional<std::string> ToolsExtension::shareData(std::string_view bytes, std::string_view type,
                                                     std::string_view fileName, std::string_view title,
                                                     std::string_view text) {
    const auto answer = mTools.call("shareData", {bytes, type, fileName, title, text});
    if (answer == base::Value(false)) return std::nullopt;
    return answer.toBoolean() ? answer.toText() : "";
}

void ToolsExtension::flurryLogEvent(std::string_view name, const Parameters& parameters) {
    if (!mFlurryEnabled) return;
    if (parameters.empty()) {
        mTools.call("flurryLogEvent", {name});
        return;
    }
    auto names = std::make_shared<base::ValueList>(), values = std::make_shared<base::ValueList>();
    for (const auto& [parameter, value] : parameters) {
        names->items.emplace_back(parameter);
        values->items.emplace_back(value);
    }
    mTools.call("flurryLogEvent", {name, names, values});
}

}  // namespace mobile
