// What this folder brings into the application.
#include "mobile/web/WebScreens.h"

#include "mobile/shell/Registries.h"
#include "mobile/web/FileDownloadingView.h"
#include "mobile/web/FileDownloadingViewController.h"
#include "mobile/web/UserGuideViewController.h"
#include "mobile/web/WebPageView.h"

namespace mobile {

void registerWeb(const Registries& registries) {
    registries.screens.add<WebPageViewController, WebPageView>(Screen::webView, "Web Page View");
    registries.screens.add<UserGuideViewController, WebPageView>(Screen::showUserGuide, "User Guide");
    registries.screens.add<FileDownloadingViewController, FileDownloadingView>(Screen::downloadUserGuide,
                                                                               "Download File");
}

}  // namespace mobile
