#include "model/CalculationSettings.h"

#include "model/FXDataModel.h"
#include "model/ITableGroupManager.h"
#include "model/TableGroup.h"
#include "model/TradingProperties.h"
#include "model/calc/MarginCalculator.h"
#include "model/offer/OffersTable.h"
#include "model/order/ClosedPositionsTable.h"

namespace model {

void CalculationSettings::refreshProperties() {
    if (mBaseUnitSize == 0) setBaseUnitSize(mModel.properties().baseUnitSize());
}

void CalculationSettings::setBaseUnitSize(std::int32_t size) {
    mBaseUnitSize = size;
    if (auto offers = mModel.mainGroup().get<OffersTable>()) offers->setBaseUnitSize(size);
}

void CalculationSettings::setMarginRequirements(double percent, double money) {
    mMarginReqPercent = percent;
    mMarginReqMoney = money;
    if (auto offers = mModel.mainGroup().get<OffersTable>()) offers->setMarginReq(percent, money);
}

void CalculationSettings::setMarginAccountId(std::string_view accountId) {
    if (accountId == mMarginAccountId) return;
    mMarginAccountId = accountId;
    recalcMarginRequirements();
}

void CalculationSettings::recalcMarginRequirements() {
    auto account = mModel.accounts() ? mModel.accounts()->findRow("accountId", mMarginAccountId) : nullptr;
    auto offers = mModel.mainGroup().get<OffersTable>();
    if (!account || !offers) return;
    auto profileId = account->getObject("leverageProfileId").toText();
    if (profileId.empty()) return;
    for (auto& row : std::vector(offers->rows().all())) {
        auto& offer = static_cast<Offer&>(*row);
        auto requirements =
            MarginCalculator::leverageProfileMR(mModel, offer, profileId, account->getInt("baseUnitSize"));
        // Where the profile is silent the offer keeps its own requirement; written back, it would grow at each run.
        if (requirements) offer.setMmr(requirements->MMR);
        offer.setEMR(requirements ? requirements->EMR : 0);
        offer.setLMR(requirements ? requirements->LMR : 0);
        offer.fireRowChanged();
    }
}

void CalculationSettings::setPLMode(PLMode mode) {
    if (mode == mPLMode) return;
    mPLMode = mode;
    for (auto table : {mModel.openPositions(), mModel.closedPositions()}) {
        if (!table) continue;
        for (auto& row : std::vector(table->rows().all())) row->fireRowChanged();
    }
}

void CalculationSettings::setHistorySize(std::int32_t size) {
    if (size == mHistorySize) return;
    mHistorySize = size;
    auto trim = [](const TableGroup& group) {
        if (auto table = group.get<ClosedPositionsTable>()) table->resizeHistory();
    };
    trim(mModel.mainGroup());
    for (auto& group : std::vector(mModel.tableGroupManager().detailedGroups())) trim(*group);
}

}  // namespace model
