#include "qt/QtLinks.h"

#include <QDesktopServices>
#include <QProcess>
#include <QUrl>
#include <algorithm>
#include <array>

namespace qt {

namespace {

// QDesktopServices reports only that it could hand the link over, not that a program took it. Browsers need no
// registration, and without xdg-mime nobody knows.
bool hasProgramFor(const QString& scheme) {
    if (scheme.startsWith("http")) return true;
    QProcess query;
    query.start("xdg-mime", {"query", "default", "x-scheme-handler/" + scheme});
    if (!query.waitForStarted()) return true;
    return query.waitForFinished(2000) && !query.readAllStandardOutput().trimmed().isEmpty();
}

}  // namespace

bool QtLinks::open(std::string_view url) {
    constexpr std::array allowed{"http", "https", "mailto", "tel", "market", "itms-apps", "skyvne"};
    const auto target = QUrl::fromEncoded({url.data(), static_cast<qsizetype>(url.size())});
    const auto scheme = target.scheme();
    const bool known = std::ranges::any_of(allowed, [&](auto each) { return scheme == QLatin1String(each); });
    return target.isValid() && known && hasProgramFor(scheme) && QDesktopServices::openUrl(target);
}

}  // namespace qt
