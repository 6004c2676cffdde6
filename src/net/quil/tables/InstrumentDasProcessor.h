// The instruments themselves: their symbols, sizes and rules. Prices may have come before, and made the offer.
#pragma once

#include "net/quil/tables/TableDasProcessor.h"

namespace net::quil {

class InstrumentDasProcessor final : public TableDasProcessor {
public:
    explicit InstrumentDasProcessor(model::FXDataModel& model)
        : TableDasProcessor(ServerTable::instruments, model) {}

protected:
    void apply(DasOperation operation, const DasRecord& record) override;
    void write(model::Row& row, const DasRecord& record) override;
};

}  // namespace net::quil
