// The margins of each leverage profile: a row for each instrument, so that profile and instrument together name it.
#pragma once

#include "net/quil/tables/TableDasProcessor.h"

namespace net::quil {

class LeverageProfileDasProcessor final : public TableDasProcessor {
public:
    explicit LeverageProfileDasProcessor(model::FXDataModel& model)
        : TableDasProcessor(ServerTable::leverageProfiles, model) {}

    void startAnswer() override;  // an answer replaces all rows

protected:
    void apply(DasOperation operation, const DasRecord& record) override;
};

}  // namespace net::quil
