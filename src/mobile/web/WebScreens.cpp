// What this folder brings into the application.
#include "mobile/Folders.h"
#include "mobile/screens/ScreenRegistry.h"
#include "mobile/web/UserGuideViewController.h"
#include "mobile/web/WebPageView.h"

namespace mobile {

void enterWeb(ScreenRegistry& screens) {
    screens.enter<WebPageViewController, WebPageView>(Screen::webView);
    screens.enter<UserGuideViewController, WebPageView>(Screen::showUserGuide);
}

}  // namespace mobile
