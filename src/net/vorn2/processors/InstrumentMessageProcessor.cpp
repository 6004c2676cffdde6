#include "net/vorn2/processors/InstrumentMessageProcessor.h"

#include <memory>

#include "model/offer/OffersTable.h"
#include "model/view/TableViewManager.h"

namespace net::vorn2 {

void InstrumentMessageProcessor::process(const TransportMessage& message, bool isAnswer) {
    TableMessageProcessor::process(message, isAnswer);
    dataModel().viewManager().update(model::TableType::Offers);
}

// An offer that arrived before its instrument is completed now. The table does that itself for a new row.
void InstrumentMessageProcessor::updateRow(model::Row& row, const TransportMessage& data) {
    const auto offer = std::static_pointer_cast<model::Offer>(row.shared_from_this());
    const bool hadNoSymbol = offer->currency().empty();
    TableMessageProcessor::updateRow(row, data);
    if (hadNoSymbol && offer->isInTable()) static_cast<model::OffersTable&>(offer->table()).initOffer(offer);
}

}  // namespace net::vorn2
