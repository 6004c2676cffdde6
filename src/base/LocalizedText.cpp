#include "base/LocalizedText.h"

#include <set>

#include "base/Context.h"
#include "base/CrashReport.h"
#include "base/ResourceManager.h"

namespace base {

namespace {

// Each is reported once: a list that asks for it in every frame would push all other lines out of the report.
struct MissingTexts {
    std::set<std::string> reported;
};

}  // namespace

std::string localizedText(std::string_view id, const std::vector<std::string>& values) {
    return localizedTextIn(mainTextBundle, id, values);
}

std::string localizedTextIn(std::string_view bundle, std::string_view id, const std::vector<std::string>& values) {
    if (auto text = ResourceManager::instance().getString(bundle, id, values)) return std::move(*text);
    if (id.empty()) return {};
    const auto name = std::string(bundle) + "/" + std::string(id);
    if (Context::current().get<MissingTexts>().reported.insert(name).second)
        CrashReport::log("Missing text: " + name);
    return {};
}

}  // namespace base
