#include "qt/QtWebBrowser.h"

#include <link.h>
#include <malloc.h>
#include <sys/mman.h>
#include <unistd.h>

#include <QCoreApplication>
#include <QTimer>
#include <chrono>
#include <cstdint>
#include <string_view>

#include "base/WebAddress.h"
#include "qt/ClientModule.h"
#include "qt/Guarded.h"

namespace qt {
namespace {

// Segments that nobody writes to can be read again from their file.
int dropEngineCode(dl_phdr_info* library, std::size_t, void*) {
    if (std::string_view(library->dlpi_name).find("WebEngine") == std::string_view::npos) return 0;
    const auto pageSize = static_cast<std::uintptr_t>(sysconf(_SC_PAGESIZE));
    for (int i = 0; i < library->dlpi_phnum; ++i) {
        const auto& segment = library->dlpi_phdr[i];
        if (segment.p_type != PT_LOAD || (segment.p_flags & PF_W)) continue;
        const std::uintptr_t begin = library->dlpi_addr + segment.p_vaddr, start = begin / pageSize * pageSize;
        madvise(reinterpret_cast<void*>(start), begin + segment.p_memsz - start, MADV_DONTNEED);
    }
    return 0;
}

// The engine can't be unloaded, and only the process of a page ends with it. But this one can return what the page
// has left behind: free memory, and 65 MB of the engine's code.
void releaseMemoryLater() {
    constexpr std::chrono::seconds untilPageIsGone{10};
    QTimer::singleShot(untilPageIsGone, QCoreApplication::instance(), [] {
        malloc_trim(0);
        dl_iterate_phdr(dropEngineCode, nullptr);
    });
}

void setUnlessSet(const char* name, const char* value) {
    if (!qEnvironmentVariableIsSet(name)) qputenv(name, value);
}

// Qt reports the context that it does not get, which looks like a failed start.
void hideMissingContext() {
    static const QtMessageHandler print =
        qInstallMessageHandler([](QtMsgType type, const QMessageLogContext& place, const QString& message) {
            const bool isMissing = message.contains("Cannot create platform OpenGL context") ||
                                   message.contains("client buffer integration");
            if (!isMissing) print(type, place, message);
        });
}

}  // namespace

void QtWebBrowser::prepareProcess() {
    // The engine crashes without this attribute. The variables keep Qt from creating an OpenGL context at the
    // start, under X11 and Wayland.
    QCoreApplication::setAttribute(Qt::AA_ShareOpenGLContexts);
    setUnlessSet("QT_XCB_GL_INTEGRATION", "none");
    setUnlessSet("QT_WAYLAND_CLIENT_BUFFER_INTEGRATION", "none");
    setUnlessSet("QT_QUICK_BACKEND", "software");
    hideMissingContext();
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
    releaseMemoryLater();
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
