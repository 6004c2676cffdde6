// A page of the web engine that lies over the client's window.
#pragma once

#include <QPointer>

#include "base/ports/WebView.h"
#include "qt/webengine/EnginePage.h"

namespace base {
class Loop;
}

namespace qt {

class QtWebBrowser final : public base::WebBrowser {
public:
    // Must be called before the QApplication is created. Without it `create` returns null.
    static void prepareProcess();
    // Loads the engine's module on first use; null if it is missing. `scale` is window pixels per stage pixel,
    // `zoom` window pixels per CSS pixel.
    static std::unique_ptr<QtWebBrowser> create(base::Loop& loop, QWidget& window, double scale, double zoom);

    QtWebBrowser(base::Loop& loop, EnginePage& page, double scale);
    ~QtWebBrowser() override;

    void load(std::string html) override;
    void loadUrl(const std::string& address) override;
    void setBounds(base::Rect bounds) override;

private:
    bool linkTapped(const std::string& address);

    const QPointer<EnginePage> mPage;  // the window may be destroyed first
    const double mScale;
};

}  // namespace qt
