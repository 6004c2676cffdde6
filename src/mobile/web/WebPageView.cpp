#include "mobile/web/WebPageView.h"

#include "base/LocalizedText.h"
#include "base/WebAddress.h"
#include "base/ports/Links.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "stage/CoverEvents.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {

WebPageView::WebPageView() {
    addStyleType("WebPageView");
    setTitle(base::localizedText(config::ViewResourceId::ApplicationTitle));
    setLogoVisible(true);
}

void WebPageView::setUrl(std::string url) {
    mUrl = std::move(url);
    if (mWebView) displayURL();
}

void WebPageView::showWebView(bool show) {
    mUnlocked.end();
    if (show && stage()) {
        if (mWebView) return;
        if (!stage()->isLocked()) return displayURL();
        mUnlocked = stage()->subscribe(stage::unlocked, [this](base::Event&) { showWebView(); });
        return;
    }
    mLaidOut.end();
    mWebView.reset();
    mCover.end();
}

void WebPageView::displayURL() {
    if (!base::isWebAddress(mUrl)) return closeWithError("MsgPageAddressRefused");
    if (auto* shown = browser()) return shown->loadUrl(mUrl);
    if (!stage()->ports().links.open(mUrl)) return closeWithError("MsgPageNotOpened");
    navigator()->pop();
}

void WebPageView::closeWithError(std::string_view messageId) {
    showWebView(false);  // it would hide the message
    MobileAlertFactory().error(base::localizedText(messageId));
    navigator()->pop();
}

void WebPageView::loadHtml(std::string html) {
    if (!mWebView) attach(stage()->ports().webViews.create());
    if (mWebView) mWebView->load(std::move(html));
}

base::WebBrowser* WebPageView::browser() {
    if (auto* shown = dynamic_cast<base::WebBrowser*>(mWebView.get())) return shown;
    auto created = stage()->ports().webViews.createBrowser();
    auto* result = created.get();
    if (created) created->followsLink = [this](const std::string& address) { return followsLink(address); };
    attach(std::move(created));
    return result;
}

void WebPageView::attach(std::unique_ptr<base::WebView> view) {
    if (!view) return;
    mWebView = std::move(view);
    mWebView->onLink = [this](const std::string& address) { onLocationChanging(address); };
    mCover = stage()->cover();
    mLaidOut = stage()->subscribe(stage::laidOut, [this](base::Event&) { moveWebView(); });
    moveWebView();
}

void WebPageView::onLocationChanging(const std::string& address) { stage()->ports().links.open(address); }

void WebPageView::moveWebView() {
    if (mWebView) mWebView->setBounds(getWebViewBounds());
}

base::Rect WebPageView::getWebViewBounds() const {
    constexpr double padding = 3;
    const auto origin = localToGlobal({padding, padding});
    return {origin.x, origin.y, width() - 2 * padding, height() - 2 * padding};
}

void WebPageView::finalizeView() {
    TitledChildView::finalizeView();
    showWebView(false);
}

}  // namespace mobile
