// The user guide of the practice broker: one page, whose table of contents is written by a script.
#pragma once

#include "broker/Service.h"

namespace broker {

class UserGuide final : public Service {
public:
    static constexpr std::string_view path = "/guide";

    bool serves(std::string_view asked) const override { return asked == path; }
    void answer(const base::HttpRequest& request, Reply reply) override;
};

}  // namespace broker
