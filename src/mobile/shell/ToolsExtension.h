// Typed access to the services of the tools port. On a device without them the calls do nothing.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "base/ports/Tools.h"

namespace mobile {

// Passes on the "status" events of the device's tools (`base::toolsStatus`).
class ToolsExtension final : public base::EventDispatcher {
public:
    // Codes of "toolsStatus" events.
    static constexpr std::string_view EVENT_KOUNT_COLLECTION_START = "KOUNT_COLLECTION_START",
                                      EVENT_KOUNT_COLLECTION_SUCCESS = "KOUNT_COLLECTION_SUCCESS",
                                      EVENT_KOUNT_COLLECTION_FAILED =
                                          "KOUNT_COLLECTION_FAILED";  // the event's level holds the reason

    using Parameters = std::vector<std::pair<std::string_view, std::string>>;

    explicit ToolsExtension(base::Tools& tools);

    bool isAvailable() const { return mTools.isAvailable(); }
    std::string getDeviceModel() const { return mTools.call("getDeviceModel", {}).toText(); }  // perhaps empty

    bool canShareData() const { return mCanShareData && mTools.call("canShareData", {}).toBoolean(); }
    // Whether the device itself shows the reminders that it is given, while the application is in the background.
    bool canScheduleNotifications() const { return mTools.call("canScheduleLocalNotifications", {}).toBoolean(); }
    void playSound(std::string_view content) { mTools.call("playSound", {content}); }
    void setCanShareData(bool can) { mCanShareData = can; }
    // A device without a share sheet saves the file and returns its path; with one the text is empty. None: failed.
    std::optional<std::string> shareData(std::string_view bytes, std::string_view type, std::string_view fileName,
                                         std::string_view title, std::string_view text);

    bool isFlurryEnabled() const { return mFlurryEnabled; }  // while false, no event is sent
    void setFlurryEnabled(bool enabled) { mFlurryEnabled = enabled; }
    void flurrySetVersion(std::string_view version) { mTools.call("flurrySetVersion", {version}); }
    void flurryStartSession(std::string_view key) { mTools.call("flurryStartSession", {key}); }
    void flurryEndSession() { mTools.call("flurryEndSession", {}); }
    void flurryLogEvent(std::string_view name, const Parameters& parameters = {});
    void googleStartSession(std::string_view trackingId, int interval) {
        mTools.call("googleStartSession", {trackingId, interval});
    }
    void googleLogEvent(std::string_view category, std::string_view event, std::string_view label) {
        mTools.call("googleLogEvent", {category, event, label});
    }
    void googleOptOut(bool out) { mTools.call("googleOptOut", {out}); }
    // Collects device data for the card gateway's fraud detection. Its progress comes as status events.
    void kountCollect(std::string_view collectorUrl, std::string_view merchantId, std::string_view sessionId) {
        mTools.call("kountCollect", {collectorUrl, merchantId, sessionId});
    }
    void facebookActivate(std::string_view id) { mTools.call("facebookActivate", {id}); }

private:
    base::Tools& mTools;
    bool mCanShareData = true, mFlurryEnabled = true;
    base::Subscription mStatus;
};

}  // namespace mobile
