// The device of tests; they write what it answers.
#pragma once

#include <string>
#include <vector>

#include "base/ports/Device.h"
#include "base/ports/Links.h"

namespace base {

class FakeDevice final : public Device, public Links {
public:
    std::string system() const override { return systemText; }
    std::string language() const override { return languageText; }
    double dotsPerInch() const override { return dpi; }
    Insets insets() const override { return {}; }
    std::vector<NetworkInterface> networkInterfaces() const override { return interfaces; }
    void quit() override { hasQuit = true; }
    bool open(std::string_view url) override {
        opened.emplace_back(url);
        return true;
    }

    std::string systemText = "Test 1.0";
    std::string languageText = "en_US";
    double dpi = 320;
    std::vector<NetworkInterface> interfaces{{"wlan0", true}};
    std::vector<std::string> opened;  // links, in order
    bool hasQuit = false;
};

}  // namespace base
