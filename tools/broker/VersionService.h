// Tells clients which version of them is the newest, so that an old one offers the way to the store.
#pragma once

#include <string>

#include "broker/Service.h"

namespace broker {

class VersionService final : public Service {
public:
    // Without one, whatever runs is new enough.
    void setNewest(std::string version) { mNewest = std::move(version); }

    bool serves(std::string_view path) const override { return path == "/versions.xml"; }
    void answer(const base::HttpRequest& request, Reply reply) override;

private:
    std::string mNewest;
};

}  // namespace broker
