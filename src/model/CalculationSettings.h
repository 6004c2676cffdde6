// The values with which all offers and positions of a session calculate. They follow the selected account and the
// options; a change reaches the rows at once.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "model/enums/PLMode.h"

namespace model {

class FXDataModel;

class CalculationSettings {
public:
    explicit CalculationSettings(FXDataModel& model) : mModel(model) {}

    void refreshProperties();  // takes the server's base unit size if none is set yet

    std::int32_t baseUnitSize() const { return mBaseUnitSize; }  // 0 while unknown
    void setBaseUnitSize(std::int32_t size);  // recalculates the offers even if the size is unchanged

    // What the account requires: a fraction of each offer's own requirement, or money for each unit of amount.
    double marginReqPercent() const { return mMarginReqPercent; }
    double marginReqMoney() const { return mMarginReqMoney; }
    void setMarginRequirements(double percent, double money);

    // The account whose leverage profile gives the offers their margin requirements. Without a profile those of the
    // server count.
    const std::string& marginAccountId() const { return mMarginAccountId; }
    void setMarginAccountId(std::string_view accountId);
    void recalcMarginRequirements();

    PLMode plMode() const { return mPLMode; }
    void setPLMode(PLMode mode);

    std::int32_t historySize() const { return mHistorySize; }  // of closed positions; 0 for no limit
    void setHistorySize(std::int32_t size);

private:
    FXDataModel& mModel;
    std::int32_t mBaseUnitSize = 0;
    double mMarginReqPercent = 1;
    double mMarginReqMoney = 0;
    std::string mMarginAccountId;
    PLMode mPLMode = PLMode::Total;
    std::int32_t mHistorySize = 0;
};

}  // namespace model
