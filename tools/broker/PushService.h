// Accepts subscriptions to push notifications at "/push/device/TOKEN/sub". It never sends a notification.
#pragma once

#include "base/Json.h"
#include "broker/Service.h"

namespace broker {

class PushService final : public Service {
public:
    static constexpr std::string_view path = "/push";

    bool serves(std::string_view asked) const override {
        return asked.starts_with(std::string(path) + "/device/") && asked.ends_with("/sub");
    }
    void answer(const base::HttpRequest& request, Reply reply) override {
        reply({request.method == "POST" && base::parseJson(request.body) ? 200 : 400, {}, {}});
    }
};

}  // namespace broker
