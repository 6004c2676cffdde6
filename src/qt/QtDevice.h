// The device as Qt reports it; the density of the simulated screen is passed in.
#pragma once

#include "base/ports/Device.h"

namespace qt {

class QtDevice final : public base::Device {
public:
    explicit QtDevice(double dotsPerInch) : mDotsPerInch(dotsPerInch) {}

    std::string system() const override;
    std::string language() const override;
    double dotsPerInch() const override { return mDotsPerInch; }
    base::Insets insets() const override { return {}; }
    std::vector<base::NetworkInterface> networkInterfaces() const override;
    [[nodiscard]] base::Subscription watchNetwork(std::function<void()> changed) override;
    std::size_t privateMemory() const override;
    std::size_t usedMemory() const override;
    std::string lastThrowTrace() const override;
    void playSound(const std::string& content, std::function<void()> finished) override;
    void showNotification(const std::string& text) override;  // through notify-send, if it is installed
    void quit(int exitCode) override;

private:
    const double mDotsPerInch;
};

}  // namespace qt
