#include "qt/QtWebBrowser.h"

#include <unistd.h>

#include <QCoreApplication>

#include "base/WebAddress.h"
#include "qt/ClientModule.h"
#include "qt/Guarded.h"

namespace qt {
namespace {

void setUnlessSet(const char* name, const char* value) {
    if (!qEnvironmentVariableIsSet(name)) qputenv(name, value);
}

}  // namespace

void QtWebBrowser::prepareProcess() {
    // The engine crashes without this attribute. The two variables keep it from creating an OpenGL context at
    // start.
    QCoreApplication::setAttribute(Qt::AA_ShareOpenGLContexts);
    setUnlessSet("QT_XCB_GL_INTEGRATION", "none");
    setUnlessSet("QT_QUICK_BACKEND", "software");
    if (geteuid() == 0) setUnlessSet("QTWEBENGINE_DISABLE_SANDBOX", "1");  // the sandbox cannot run as root
}

std::unique_ptr<QtWebBrowser> QtWebBrowser::create(base::Loop& loop, QWidget& window, double scale, double zoom) {
    if (!QCoreApplication::testAttribute(Qt::AA_ShareOpenGLContexts)) return nullptr;
    static const auto createPage = loadFromModule<CreateEnginePage>("libwebengine.so", createEnginePageSymbol);
    return createPage ? std::make_unique<QtWebBrowser>(loop, *createPage(&window, zoom), scale) : nullptr;
}

QtWebBrowser::QtWebBrowser(base::Loop& loop, EnginePage& page, double scale) : mPage(&page), mScale(scale) {
    page.onLinkTapped = [this, &loop](const QUrl& address) {
        bool follows = false;
        guarded(loop, [&] { follows = linkTapped(address.toString(QUrl::FullyEncoded).toStdString()); });
        return follows;
    };
    page.show();
}

// The page is destroyed later, because this may run inside a tap on one of its links.
QtWebBrowser::~QtWebBrowser() {
    if (!mPage) return;
    mPage->onLinkTapped = nullptr;
    mPage->hide();
    mPage->deleteLater();
}

bool QtWebBrowser::linkTapped(const std::string& address) {
    const auto notify = onLink;  // a copy, because the listener may destroy this object
    if (base::isWebAddress(address) && (!followsLink || followsLink(address))) return true;
    if (notify) notify(address);
    return false;
}

void QtWebBrowser::load(std::string html) {
    if (mPage) mPage->loadHtml(QString::fromStdString(html));
}

void QtWebBrowser::loadUrl(const std::string& address) {
    if (mPage) mPage->loadUrl(QUrl(QString::fromStdString(address)));
}

void QtWebBrowser::setBounds(base::Rect bounds) {
    const QRectF scaled(bounds.x * mScale, bounds.y * mScale, bounds.width * mScale, bounds.height * mScale);
    if (mPage) mPage->setGeometry(scaled.toAlignedRect());
}

}  // namespace qt
