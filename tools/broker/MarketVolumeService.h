// The market summary: how much was bought and sold in each candle, as a text table, for clients that are logged in.
#pragma once

#include "broker/PriceHistory.h"
#include "broker/Service.h"

namespace broker {

class MarketVolumeService final : public Service {
public:
    using IsLoggedIn = std::function<bool(std::string_view sessionId)>;

    MarketVolumeService(const base::Loop& loop, const Market& market, IsLoggedIn isLoggedIn)
        : mHistory(loop, market), mIsLoggedIn(std::move(isLoggedIn)) {}

    bool serves(std::string_view path) const override { return path == "/dovro/servlet"; }
    void answer(const base::HttpRequest& request, Reply reply) override;

private:
    PriceHistory mHistory;
    IsLoggedIn mIsLoggedIn;
};

}  // namespace broker
