// The interface between the client and the module that contains the web engine. The engine is large and slow to
// load, so the client does not link it: `QtWebBrowser` loads the module when the first web page opens.
#pragma once

#include <QUrl>
#include <QWidget>
#include <functional>

namespace qt {

class EnginePage : public QWidget {
public:
    using QWidget::QWidget;

    virtual void loadUrl(const QUrl& address) = 0;
    virtual void loadHtml(const QString& html) = 0;

    // Called for each link that the trader taps. It is followed if the answer is true and it leads to a web page.
    std::function<bool(const QUrl&)> onLinkTapped;
};

// The one function that the module exports. The window owns the new page.
using CreateEnginePage = EnginePage* (*)(QWidget* window, double zoom);
inline constexpr const char* createEnginePageSymbol = "createEnginePage";

}  // namespace qt
