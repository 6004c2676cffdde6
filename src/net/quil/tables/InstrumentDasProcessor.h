// Reads the instruments: their symbols, sizes and rules. The offer may exist already if its prices came first.
#pragma once

#include "net/quil/tables/TableDasProcessor.h"

namespace net::quil {

class InstrumentDasProcessor final : public TableDasProcessor {
public:
    explicit InstrumentDasProcessor(model::FXDataModel& model)
        : TableDasProcessor(ServerTable::instruments, model) {}

    void startAnswer() override;
    void endText() override;

protected:
    void apply(DasOperation operation, const DasRecord& record) override;
    void write(model::Row& row, const DasRecord& record) override;

private:
    bool mIsReadingAll = false;
};

}  // namespace net::quil
