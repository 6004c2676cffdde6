// Invented news in RSS 1.0, RSS 2.0 and Atom, the articles' pages, this week's calendar and a video sitemap.
// Everything follows from the clock: each feed gains an item at a fixed period.
#pragma once

#include "base/Loop.h"
#include "broker/Service.h"

namespace broker {

class NewsService final : public Service {
public:
    explicit NewsService(const base::Loop& loop) : mLoop(loop) {}

    // The section "news" of the runtime configuration, as JSON, for a broker at this address.
    static std::string configuration(const std::string& address);

    bool serves(std::string_view path) const override { return path.starts_with("/news/"); }
    void answer(const base::HttpRequest& request, Reply reply) override;

private:
    const base::Loop& mLoop;
};

}  // namespace broker
