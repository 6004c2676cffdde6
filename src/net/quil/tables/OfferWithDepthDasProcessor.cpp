/*
 * Writes the plain fields first, then builds a new market depth from field 4 onwards. Each group's
 * row gets a depth of its own, because write runs once for each.
 */
#include "net/quil/tables/OfferWithDepthDasProcessor.h"

#include "model/offer/Offer.h"
#include "model/offer/OfferMarketDepth.h"
#include "net/quil/tables/MarketDepthReader.h"

namespace net::quil {

namespace {

constexpr int firstDepthField = 4;

}  // namespace

void OfferWithDepthDasProcessor::write(model::Row& row, const DasRecord& record) {
    TableDasProcessor::write(row, record);
    const auto first = record.get(firstDepthField);
    if (!first) return;  // no news: the depth stays

    auto& offer = dynamic_cast<model::Offer&>(row);
    auto depth = std::make_shared<model::OfferMarketDepth>();
    MarketDepthReader reader(offer, *depth);
    reader.readFirst(*first);
    for (const auto& [index, text] : record.fields()) {
        if (index > firstDepthField) reader.readNext(text);
    }
    depth->sell().sort(false);
    depth->buy().sort(true);
    // Handed over only when filled and sorted, whereas the reader sets the offer's prices while it
    // reads.
    offer.setMarketDepth(std::move(depth));
}

}  // namespace net::quil
