// What every test of the model needs: a context, a clock to move by hand, and a data model.
#pragma once

#include <gtest/gtest.h>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "model/CalculationSettings.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/tables/ITableGroupManager.h"
#include "model/tables/TableGroup.h"

namespace model {

class ModelFixture : public testing::Test {
protected:
    explicit ModelFixture(TableFactory factory = createTradingTable) : model(loop, std::move(factory)) {}

    base::Context context;
    base::SimulatedLoop loop;
    FXDataModel model;
};

}  // namespace model
