// What the client asks about the device that it runs on.
#pragma once

#include <string>
#include <vector>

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

    virtual std::string system() const = 0;    // "Linux 6.1", as servers and reports are told
    virtual std::string language() const = 0;  // the trader's, as "en_US"
    virtual double dotsPerInch() const = 0;
    virtual Insets insets() const = 0;  // what notch and gesture bar take of the screen
    virtual std::vector<NetworkInterface> networkInterfaces() const = 0;
    virtual void quit() {}  // ends the application, where the device lets it
};

}  // namespace base
