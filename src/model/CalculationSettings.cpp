#include "model/CalculationSettings.h"

#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/calc/MarginCalculator.h"
#include "model/offer/OffersTable.h"
#include "model/order/ClosedPositionsTable.h"
#include "model/order/OpenPositionsTable.h"
#include "model/tables/ITableGroupManager.h"
#include "model/tables/TableGroup.h"

namespace model {

namespace {

// The main group first, then the detailed ones: their screens show margins and pip costs too.
template <class T, class Use>
void forTablesOfAllGroups(const FXDataModel& model, Use use) {
    if (auto table = model.mainGroup().get<T>()) use(*table);
    for (auto& group : std::vector(model.tableGroupManager().detailedGroups())) {
        if (auto table = group->template get<T>()) use(*table);
    }
}

}  // namespace

void CalculationSettings::refreshProperties() {
    if (mBaseUnitSize == 0) setBaseUnitSize(mModel.properties().baseUnitSize());
}

void CalculationSettings::setBaseUnitSize(std::int32_t size) {
    mBaseUnitSize = size;
    forTablesOfAllGroups<OffersTable>(mModel, [&](auto& offers) { offers.setBaseUnitSize(size); });
}

void CalculationSettings::setMarginRequirements(double percent, double money) {
    mMarginReqPercent = percent;
    mMarginReqMoney = money;
    forTablesOfAllGroups<OffersTable>(mModel, [&](auto& offers) { offers.setMarginReq(percent, money); });
}

void CalculationSettings::setMarginAccountId(std::string_view accountId) {
    if (accountId == mMarginAccountId) return;
    mMarginAccountId = accountId;
    recalcMarginRequirements();
}

void CalculationSettings::recalcMarginRequirements() {
    auto account = mModel.accounts() ? mModel.accounts()->findRow("accountId", mMarginAccountId) : nullptr;
    auto profileId = account ? account->getObject("leverageProfileId").toText() : std::string();
    auto unit = account ? account->getInt("baseUnitSize") : 0;
    forTablesOfAllGroups<OffersTable>(mModel, [&](auto& offers) {
        for (auto& row : std::vector(offers.rows().all())) {
            auto& offer = static_cast<Offer&>(*row);
            if (profileId.empty() && !offer.hasProfileMargins()) continue;
            offer.setProfileMargins(MarginCalculator::leverageProfileMR(mModel, offer, profileId, unit));
            offer.fireRowChanged();
        }
    });
}

void CalculationSettings::setPLMode(PLMode mode) {
    if (mode == mPLMode) return;
    mPLMode = mode;
    auto announceRows = [](Table& table) {
        for (auto& row : std::vector(table.rows().all())) row->fireRowChanged();
    };
    forTablesOfAllGroups<OpenPositionsTable>(mModel, announceRows);
    forTablesOfAllGroups<ClosedPositionsTable>(mModel, announceRows);
}

void CalculationSettings::setHistorySize(std::int32_t size) {
    if (size == mHistorySize) return;
    mHistorySize = size;
    forTablesOfAllGroups<ClosedPositionsTable>(mModel, [](auto& trades) { trades.resizeHistory(); });
}

}  // namespace model
