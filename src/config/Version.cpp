/*
 * Keeps the trimmed version text in the current context, where text finds it once read has run.
 */
#include "config/Version.h"

#include "base/Context.h"
#include "base/Resources.h"
#include "base/StringUtils.h"

namespace config {

const std::string& Version::text() { return base::Context::current().get<Version>().mText; }

void Version::read(const base::Resources& resources) {
    // A missing file leaves the text empty.
    const auto content = resources.read("config/version.txt").value_or("");
    base::Context::current().get<Version>().mText = base::StringUtils::trim(content);
}

}  // namespace config
