// A device for tests, which set its properties.
#pragma once

#include <string>
#include <utility>
#include <vector>

#include <optional>
#include "base/EventDispatcher.h"
#include "base/ports/Device.h"
#include "base/ports/Links.h"

namespace base {

class FakeDevice final : public Device, public Links {
public:
    std::string system() const override { return systemText; }
    std::string language() const override { return languageText; }
    double dotsPerInch() const override { return dpi; }
    Insets insets() const override { return screenInsets; }
    std::vector<NetworkInterface> networkInterfaces() const override { return interfaces; }
    void quit(int code) override { exitCode = code; }
    Subscription watchNetwork(std::function<void()> changed) override {
        if (!reportsNetworkChanges) return {};
        return mEvents.subscribe(networkChange, [changed = std::move(changed)](Event&) { changed(); });
    }
    std::size_t privateMemory() const override { return 1000; }
    std::size_t usedMemory() const override { return 2000; }
    std::string lastThrowTrace() const override { return "thrown here"; }
    void playSound(const std::string& content, std::function<void()> finished) override {
        sounds.push_back(content);
        mSoundFinished = std::move(finished);
    }
    void showNotification(const std::string& text) override { notifications.push_back(text); }
    bool finishSound() {  // false when none is playing
        const auto finished = std::exchange(mSoundFinished, nullptr);
        if (finished) finished();
        return finished != nullptr;
    }
    void changeNetwork(std::vector<NetworkInterface> now) {
        interfaces = std::move(now);
        mEvents.dispatch(Event(networkChange));
    }
    bool open(std::string_view url) override {
        if (opensLinks) opened.emplace_back(url);
        return opensLinks;
    }

    std::string systemText = "Test 1.0";
    std::string languageText = "en_US";
    double dpi = 320;
    Insets screenInsets;
    bool reportsNetworkChanges = false;
    std::vector<NetworkInterface> interfaces{{"wlan0", true}};
    bool opensLinks = true;
    std::vector<std::string> opened;  // links, in order
    std::vector<std::string> sounds;  // those that were started, in order
    std::vector<std::string> notifications;
    std::optional<int> exitCode;  // once it has quit

private:
    static constexpr EventType<Event> networkChange{"networkChange"};

    EventDispatcher mEvents;
    std::function<void()> mSoundFinished;
};

}  // namespace base
