// The public rates for everybody, as XML.
#pragma once

#include "broker/Market.h"
#include "broker/Service.h"

namespace broker {

class RatesFeed final : public Service {
public:
    explicit RatesFeed(const Market& market) : mMarket(market) {}

    bool serves(std::string_view path) const override { return path == "/RatesXML2"; }
    void answer(const base::HttpRequest& request, Reply reply) override;

private:
    const Market& mMarket;
};

}  // namespace broker
