// What the client asks about the device that it runs on.
#pragma once

#include <cstddef>
#include <functional>
#include <string>
#include <vector>

#include "base/Subscription.h"
#include "base/drawing/Geometry.h"

namespace base {

struct NetworkInterface {
    std::string name;
    bool active = false;

    friend bool operator==(const NetworkInterface&, const NetworkInterface&) = default;
};

class Device {
public:
    virtual ~Device() = default;

    virtual std::string system() const = 0;    // "Linux 6.1"; sent to servers and written to reports
    virtual std::string language() const = 0;  // the trader's, as "en_US"
    virtual double dotsPerInch() const = 0;
    virtual Insets insets() const = 0;  // the parts of the screen that notch and gesture bar cover
    virtual std::vector<NetworkInterface> networkInterfaces() const = 0;
    // Calls back when the kind of network changes. An empty subscription where the device does not report that.
    [[nodiscard]] virtual Subscription watchNetwork(std::function<void()>) { return {}; }

    // For crash reports. Sizes are in bytes; 0 and the empty text where the device does not know.
    virtual std::size_t privateMemory() const { return 0; }
    virtual std::size_t usedMemory() const { return 0; }
    virtual std::string lastThrowTrace() const { return {}; }  // the stack of the latest exception

    // Plays the content of a sound file once. `finished` is always called, also where nothing can be played.
    virtual void playSound(const std::string& /*content*/, std::function<void()> finished) { finished(); }
    // Shows a plain text outside the application's window, where the device can.
    virtual void showNotification(const std::string& /*text*/) {}

    virtual void quit(int /*exitCode*/) {}  // ends the application, where the device lets it
};

}  // namespace base
