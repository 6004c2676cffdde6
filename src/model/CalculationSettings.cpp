#include "model/CalculationSettings.h"

#include "model/FXDataModel.h"
#include "model/TradingProperties.h"

namespace model {

void CalculationSettings::refreshProperties() {
    if (mBaseUnitSize == 0) setBaseUnitSize(mModel.properties().baseUnitSize());
}

void CalculationSettings::setBaseUnitSize(std::int32_t size) { mBaseUnitSize = size; }

void CalculationSettings::setMarginRequirements(double percent, double money) {
    mMarginReqPercent = percent;
    mMarginReqMoney = money;
}

}  // namespace model
