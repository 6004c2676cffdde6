#include "qt/QtLinks.h"

#include <QDesktopServices>
#include <QUrl>
#include <algorithm>
#include <array>

namespace qt {

bool QtLinks::open(std::string_view url) {
    constexpr std::array allowed{"http", "https", "mailto", "tel", "market", "itms-apps", "skyvne"};
    const auto target = QUrl::fromEncoded({url.data(), static_cast<qsizetype>(url.size())});
    const auto scheme = target.scheme();
    const bool known = std::ranges::any_of(allowed, [&](auto each) { return scheme == QLatin1String(each); });
    return target.isValid() && known && QDesktopServices::openUrl(target);
}

}  // namespace qt
