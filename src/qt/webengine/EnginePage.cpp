// The only file of the web engine module.
#include "qt/webengine/EnginePage.h"

#include <QVBoxLayout>
#include <QWebEngineNewWindowRequest>
#include <QWebEnginePage>
#include <QWebEngineProfile>
#include <QWebEngineSettings>
#include <QWebEngineView>

namespace qt {
namespace {

bool isWebUrl(const QUrl& address) { return address.scheme() == u"http" || address.scheme() == u"https"; }

// Certificate errors, downloads and permission requests have no handler, so the engine refuses them.
class RestrictedPage final : public QWebEnginePage {
public:
    RestrictedPage(QWebEngineProfile& profile, EnginePage& owner) : QWebEnginePage(&profile), mOwner(owner) {
        settings()->setUnknownUrlSchemePolicy(QWebEngineSettings::DisallowUnknownUrlSchemes);
        connect(this, &QWebEnginePage::newWindowRequested, this, [this](QWebEngineNewWindowRequest& request) {
            if (request.isUserInitiated() && follows(request.requestedUrl())) setUrl(request.requestedUrl());
        });
    }

protected:
    bool acceptNavigationRequest(const QUrl& address, NavigationType type, bool isMainFrame) override {
        if (type == NavigationTypeLinkClicked && isMainFrame) return follows(address);
        // The client's own HTML arrives as a typed data address, and pages fill frames without loading anything.
        const bool isInline = address.scheme() == u"data" || address.scheme() == u"about";
        return isWebUrl(address) || (isInline && (type == NavigationTypeTyped || !isMainFrame));
    }

    // The default prints the page's address, which may contain the session id.
    void javaScriptConsoleMessage(JavaScriptConsoleMessageLevel, const QString&, int, const QString&) override {}

private:
    bool follows(const QUrl& address) const {
        const auto ask = mOwner.onLinkTapped;  // a copy, because the listener may close the page
        return ask && ask(address) && isWebUrl(address);
    }

    EnginePage& mOwner;
};

class ChromiumPage final : public EnginePage {
public:
    ChromiumPage(QWidget* window, double zoom) : EnginePage(window) {
        mView.setPage(&mPage);
        mView.setContextMenuPolicy(Qt::NoContextMenu);
        mView.setAcceptDrops(false);
        mView.setZoomFactor(zoom);
        auto* layout = new QVBoxLayout(this);
        layout->setContentsMargins({});
        layout->addWidget(&mView);
        setAttribute(Qt::WA_NoMousePropagation);  // the stage lies beneath
    }

    void loadUrl(const QUrl& address) override {
        if (isWebUrl(address)) mPage.setUrl(address);
    }
    void loadHtml(const QString& html) override { mPage.setHtml(html); }

private:
    QWebEngineProfile mProfile;  // unnamed, so cookies and cache stay in memory and end with the page
    RestrictedPage mPage{mProfile, *this};
    QWebEngineView mView{this};
};

}  // namespace
}  // namespace qt

extern "C" Q_DECL_EXPORT qt::EnginePage* createEnginePage(QWidget* window, double zoom) {
    return new qt::ChromiumPage(window, zoom);
}
