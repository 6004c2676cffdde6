#include "base/WebAddress.h"

#include <vector>

#include "base/StringUtils.h"

namespace base {
namespace {

bool hasScheme(std::string_view address) {
    const auto colon = address.find(':');
    return colon != std::string_view::npos && colon < address.find_first_of("/?#");
}

// Without "." and "..", which never lead above the root.
std::string normalPath(std::string_view path) {
    std::vector<std::string_view> parts;
    const auto written = StringUtils::split(path.substr(1), '/');
    for (std::size_t i = 0; i < written.size(); ++i) {
        const bool isDots = written[i] == "." || written[i] == "..";
        if (written[i] == ".." && !parts.empty()) parts.pop_back();
        if (!isDots) parts.push_back(written[i]);
        if (isDots && i + 1 == written.size()) parts.emplace_back();
    }
    std::string normal;
    for (const auto part : parts) normal.append("/").append(part);
    return normal;
}

}  // namespace

std::string resolveAddress(std::string_view base, std::string_view reference) {
    if (reference.empty() || hasScheme(reference) || !isWebAddress(base)) return std::string(reference);
    const auto host = base.find("//") + 2;
    if (reference.starts_with("//")) return std::string(base.substr(0, host - 2)).append(reference);

    const auto page = base.substr(0, base.find('#')), address = page.substr(0, page.find('?'));
    if (reference.front() == '#') return std::string(page).append(reference);
    if (reference.front() == '?') return std::string(address).append(reference);
    const auto root = std::min(address.find('/', host), address.size());
    const auto end = std::min(reference.find_first_of("?#"), reference.size());
    std::string path(reference.substr(0, end));
    if (path.front() != '/')
        path.insert(0, root < address.size() ? address.substr(root, address.rfind('/') + 1 - root) : "/");
    return std::string(address.substr(0, root)).append(normalPath(path)).append(reference.substr(end));
}

}  // namespace base
