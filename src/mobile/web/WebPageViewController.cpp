#include "mobile/web/WebPageViewController.h"

#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/web/WebPageView.h"

namespace mobile {

void WebPageViewController::initialize() {
    TitledChildViewController::initialize();
    auto& page = dynamic_cast<WebPageView&>(*view());
    page.setLogoVisible(showsLogo);
    page.setTitle(title);
    page.setUrl(url);
}

void WebPageViewController::back() {
    TitledChildViewController::back();
    mLeft = true;
}

void WebPageViewController::finalize() {
    TitledChildViewController::finalize();
    if (std::exchange(mLeft, false) && onBack) application().view().callLater(onBack);
}

void WebPageViewController::activateView() {
    TitledChildViewController::activateView();
    if (auto* page = dynamic_cast<WebPageView*>(view())) page->showWebView();
}

void WebPageViewController::onRemoving() {
    TitledChildViewController::onRemoving();
    if (auto* page = dynamic_cast<WebPageView*>(view())) page->showWebView(false);
}

}  // namespace mobile
