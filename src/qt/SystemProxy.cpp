#include "qt/SystemProxy.h"

#include <QCoreApplication>
#include <QHostAddress>
#include <QNetworkProxy>
#include <QThreadPool>
#include <QUrl>

namespace qt {

namespace {

bool isThisMachine(const QString& host) { return host == "localhost" || QHostAddress(host).isLoopback(); }

QUrl systemProxy(const QUrl& address) {
    const auto proxy = QNetworkProxyFactory::systemProxyForQuery(QNetworkProxyQuery(address)).value(0);
    if (proxy.hostName().isEmpty()) return {};
    QUrl url;
    url.setScheme(proxy.type() == QNetworkProxy::Socks5Proxy ? "socks5h" : "http");
    url.setHost(proxy.hostName());
    url.setPort(proxy.port());
    url.setUserName(proxy.user());
    url.setPassword(proxy.password());
    return url;
}

}  // namespace

void findSystemProxy(const QUrl& address, std::function<void(const QUrl& proxy)> found) {
    if (isThisMachine(address.host())) return found({});
    QThreadPool::globalInstance()->start([address, found = std::move(found)] {
        QMetaObject::invokeMethod(
            QCoreApplication::instance(), [found, proxy = systemProxy(address)] { found(proxy); },
            Qt::QueuedConnection);
    });
}

}  // namespace qt
