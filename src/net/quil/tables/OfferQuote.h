// A live quote taken from an offer's current price.
#pragma once

#include "model/offer/Offer.h"
#include "net/session/IMarketQuote.h"

namespace net::quil {

// Presents an offer as a quote, with its sell price as the bid and its buy price as the ask. It
// only refers to the offer, which must outlive it, and later reads show the offer's newer prices.
class OfferQuote final : public IMarketQuote {
public:
    explicit OfferQuote(const model::Offer& offer) : mOffer(offer) {}

    const std::string& instrument() const override { return mOffer.currency(); }
    base::CivilTime date() const override { return mOffer.time().value_or(base::CivilTime()); }
    double bid() const override { return mOffer.sell(); }
    double ask() const override { return mOffer.buy(); }
    double volume() const override { return mOffer.volume(); }

private:
    const model::Offer& mOffer;
};

}  // namespace net::quil
