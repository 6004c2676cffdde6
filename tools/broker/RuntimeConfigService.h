// What the broker configures in its clients, as JSON at the root of its address.
#pragma once

#include "broker/Service.h"

namespace broker {

class RuntimeConfigService final : public Service {
public:
    bool serves(std::string_view path) const override { return path == "/"; }
    void answer(const base::HttpRequest& request, Reply reply) override;
};

}  // namespace broker
