// Tells clients the newest version, so that an outdated one offers the update.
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
