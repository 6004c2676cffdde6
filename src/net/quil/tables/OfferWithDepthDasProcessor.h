// Prices with the whole market depth of an instrument in one record; only updates bring them.
#pragma once

#include "net/quil/tables/OfferDasProcessor.h"

namespace net::quil {

class OfferWithDepthDasProcessor final : public OfferDasProcessor {
public:
    OfferWithDepthDasProcessor(model::FXDataModel& model, IDasSession& session)
        : OfferDasProcessor(ServerTable::offersWithDepth, model, session) {}

protected:
    void write(model::Row& row, const DasRecord& record) override;
};

}  // namespace net::quil
