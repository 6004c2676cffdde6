// Pages that the device draws itself, above everything that the application draws. A plain `WebView` shows simple
// HTML, runs no scripts and loads nothing. A `WebBrowser` shows pages of the outside world.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "base/drawing/Geometry.h"

namespace base {

class WebView {
public:
    virtual ~WebView() = default;  // takes the page off the screen

    virtual void load(std::string html) = 0;
    virtual void setBounds(Rect bounds) = 0;  // on the stage

    // Called when the trader taps a link. The page does not navigate: the listener decides what happens.
    std::function<void(const std::string& address)> onLink;
};

// Runs scripts, loads over http and https only, stores nothing on disk and refuses bad certificates.
class WebBrowser : public WebView {
public:
    virtual void loadUrl(const std::string& address) = 0;

    // Asked when the trader taps a link to a web page. Refused links and those of other schemes go to `onLink`.
    std::function<bool(const std::string& address)> followsLink;
};

class WebViews {
public:
    virtual ~WebViews() = default;

    virtual std::unique_ptr<WebView> create() = 0;                           // null where the device can show none
    virtual std::unique_ptr<WebBrowser> createBrowser() { return nullptr; }  // null without a web engine
};

}  // namespace base
