#include "mobile/web/WebPageView.h"

#include "base/LocalizedText.h"
#include "base/ports/Links.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "stage/navigation/ViewNavigator.h"

namespace mobile {

WebPageView::WebPageView() {
    addStyleType("WebPageView");
    setTitle(base::localizedText(config::ViewResourceId::ApplicationTitle));
    setLogoVisible(true);
}

void WebPageView::showWebView(bool show) {
    if (show && stage()) return displayURL();
    mWebView.reset();
    mCover.end();
}

void WebPageView::displayURL() {
    if (!stage()->ports().links.open(mUrl)) MobileAlertFactory().error(base::localizedText("MsgPageNotOpened"));
    navigator()->pop();
}

void WebPageView::loadHtml(std::string html) {
    if (!mWebView) {
        mWebView = stage()->ports().webViews.create();
        if (!mWebView) return;
        mWebView->onLink = [this](const std::string& address) { onLocationChanging(address); };
        mCover = stage()->cover();
        moveWebView();
    }
    mWebView->load(std::move(html));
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
