// The prices of the instruments. Each record that reaches an offer is also a quote for the session's listeners.
#pragma once

#include "net/quil/tables/TableDasProcessor.h"

namespace net::quil {

class IDasSession;

class OfferDasProcessor : public TableDasProcessor {
public:
    OfferDasProcessor(model::FXDataModel& model, IDasSession& session)
        : OfferDasProcessor(ServerTable::offers, model, session) {}

protected:
    OfferDasProcessor(const ServerTable& description, model::FXDataModel& model, IDasSession& session)
        : TableDasProcessor(description, model), mSession(session) {}

    void onRowProcessed(const model::RowRef& row) override;

private:
    IDasSession& mSession;
};

}  // namespace net::quil
