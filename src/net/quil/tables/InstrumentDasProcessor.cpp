#include "net/quil/tables/InstrumentDasProcessor.h"

#include "model/offer/OffersTable.h"

namespace net::quil {

void InstrumentDasProcessor::apply(DasOperation operation, const DasRecord& record) {
    TableDasProcessor::apply(operation, record);
    static_cast<model::OffersTable&>(table()).setHadInstrumentUpdate(true);
}

void InstrumentDasProcessor::write(model::Row& row, const DasRecord& record) {
    const auto offer = model::asOffer(row.shared_from_this());
    const bool hadSymbol = !offer->currency().empty();
    TableDasProcessor::write(row, record);
    // A new one is initialized when it joins its table.
    if (!hadSymbol && offer->isInTable()) static_cast<model::OffersTable&>(offer->table()).initOffer(offer);
}

}  // namespace net::quil
