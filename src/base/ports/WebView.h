// Pages of simple HTML that the device draws itself, above everything that the application draws. They run no
// scripts and load nothing from anywhere.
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

class WebViews {
public:
    virtual ~WebViews() = default;

    virtual std::unique_ptr<WebView> create() = 0;  // null where the device can show none
};

}  // namespace base
