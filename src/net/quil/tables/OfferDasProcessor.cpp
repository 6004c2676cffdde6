#include "net/quil/tables/OfferDasProcessor.h"

#include "net/quil/tables/IDasSession.h"
#include "net/quil/tables/OfferQuote.h"

namespace net::quil {

void OfferDasProcessor::onRowProcessed(const model::RowRef& row) {
    const auto offer = model::asOffer(row);
    // A quote needs a symbol and a time.
    if (!offer->currency().empty() && offer->time()) mSession.receiveQuote(OfferQuote(*offer));
}

}  // namespace net::quil
