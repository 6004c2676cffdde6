#include "model/account/LeverageProfileTable.h"

#include "base/NumberText.h"
#include "base/XmlNode.h"
#include "model/CalculationSettings.h"
#include "model/FXDataModel.h"
#include "model/account/LeverageProfile.h"

namespace model {

LeverageProfileTable::LeverageProfileTable(TableGroup& group, FXDataModel& model)
    : Table(TYPE, group, "ALP", model) {
    addColumnDesc({"profileId", RowDataType::STRING});
    addColumnDesc({"offerId", RowDataType::INTEGER});
    addColumnDesc({"usedMargin", RowDataType::MONEY});
    addColumnDesc({"usedMarginAware", RowDataType::MONEY});
}

RowRef LeverageProfileTable::createRow() { return std::make_shared<LeverageProfile>(*this); }

bool LeverageProfileTable::fillRow(const base::XmlNode& element, const RowRef& row) {
    auto& profile = static_cast<LeverageProfile&>(*row);
    profile.setProfileId(element.attribute("ALPID"));
    profile.setOfferId(base::lenientInt(element.attribute("OfferId")));
    profile.setUsedMargin(base::lenientNumber(element.attribute("UsedMargin")));
    profile.setUsedMarginAware(base::lenientNumber(element.attribute("UsedMarginAware")));
    return true;
}

RowRef LeverageProfileTable::cloneRow(const RowRef& row, Table& target) const {
    const auto source = std::dynamic_pointer_cast<LeverageProfile>(row);
    if (!source) return nullptr;
    auto copy = std::make_shared<LeverageProfile>(target);
    copy->setProfileId(source->profileId());
    copy->setOfferId(source->offerId());
    copy->setUsedMargin(source->usedMargin());
    copy->setUsedMarginAware(source->usedMarginAware());
    copy->setUsedMarginEntry(source->usedMarginEntry());
    return copy;
}

void LeverageProfileTable::addRowImpl(const RowRef& row) {
    const auto& profile = static_cast<const LeverageProfile&>(*row);
    if (const auto old = findProfile(profile.profileId(), profile.offerId())) removeRow(old);
    Table::addRowImpl(row);
    mRowsAdded = true;
}

std::shared_ptr<LeverageProfile> LeverageProfileTable::findProfile(std::string_view profileId,
                                                                   std::int32_t offerId) const {
    return std::static_pointer_cast<LeverageProfile>(mByKey.findFirst(LeverageProfile::keyOf(profileId, offerId)));
}

void LeverageProfileTable::onRowAdded(const RowRef& row) {
    mByKey.update(row);
    static_cast<LeverageProfile&>(*row).recalcMMR();
}

void LeverageProfileTable::onAfterServerUpdate() {
    if (!mRowsAdded) return;
    mRowsAdded = false;
    dataModel().calculationSettings().recalcMarginRequirements();
}

}  // namespace model
