// The public price archive, which charts read before login. It has the same prices as the trading sessions.
//
//     /pricearchive/catalog.xml
//     /pricearchive/EURUSD_Practice/2026.7z      the hours of a year
//     /pricearchive/EURUSD_Practice/2026/7.7z    the minutes of an ISO week
//
// Years and weeks are cut at midnight in New York.
#pragma once

#include <optional>

#include "broker/PriceHistory.h"
#include "broker/Service.h"

namespace broker {

class PriceArchive final : public Service {
public:
    static constexpr std::string_view root = "/pricearchive/";

    PriceArchive(const base::Loop& loop, const Market& market) : mLoop(loop), mHistory(loop, market) {}

    bool serves(std::string_view path) const override { return path.starts_with(root); }
    void answer(const base::HttpRequest& request, Reply reply) override;

private:
    std::string catalog() const;
    std::optional<std::string> slice(std::string_view path) const;

    const base::Loop& mLoop;
    PriceHistory mHistory;
};

}  // namespace broker
