// Shows pages in text browsers that lie over the client's window. Pictures, style sheets and scripts that a page
// names are never fetched. Pages of the outside world are shown by `QtWebBrowser` instead.
#pragma once

#include <QPointer>
#include <QWidget>

#include "base/ports/WebView.h"

namespace base {
class Loop;
}

namespace qt {

class QtWebViews final : public base::WebViews {
public:
    QtWebViews(base::Loop& loop, double dotsPerInch) : mLoop(loop), mDotsPerInch(dotsPerInch) {}

    // Sets the window that shows the stage, and its scale. No page can be created before.
    void setWindow(QWidget& window, double scale);
    std::unique_ptr<base::WebView> create() override;
    std::unique_ptr<base::WebBrowser> createBrowser() override;

private:
    base::Loop& mLoop;
    const double mDotsPerInch;  // of the device that the window plays
    QPointer<QWidget> mWindow;
    double mScale = 1;
};

}  // namespace qt
