#include "mobile/web/WebPageView.h"

#include "base/ports/Links.h"
#include "mobile/screens/ScreenText.h"
#include "mobile/web/HtmlPage.h"

namespace mobile {

WebPageView::WebPageView() {
    addStyleType("WebPageView");
    setTitle(screenText("ApplicationTitle"));
    setLogoVisible(true);
}

void WebPageView::setUrl(std::string url) {
    mUrl = std::move(url);
    if (mWebView) displayURL();
}

void WebPageView::showWebView(bool show) {
    if (!show) {
        mWebView.reset();
        mCover.end();
    } else if (stage() && !mWebView) {
        mWebView = stage()->ports().webViews.create();
        if (!mWebView) return;
        mWebView->onLink = [this](const std::string& address) { onLocationChanging(address); };
        mCover = stage()->cover();
        displayURL();
        moveWebView();
    }
}

void WebPageView::displayURL() {
    if (mUrl.empty()) return;
    const bool opened = stage()->ports().links.open(mUrl);
    mWebView->load(htmlPage(*this, "<p>" + screenText(opened ? "LbOpenedInBrowser" : "MsgPageNotOpened") + "</p>"));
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

void WebPageView::updateDisplayList(double width, double height) {
    TitledChildView::updateDisplayList(width, height);
    moveWebView();
}

void WebPageView::finalizeView() {
    TitledChildView::finalizeView();
    showWebView(false);
}

}  // namespace mobile
