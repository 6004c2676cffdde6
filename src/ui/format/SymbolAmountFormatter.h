// Writes the amounts of rows: forex and all other instruments have a formatter each.
//
// Every call leaves its row's pip cost and unit size in the formatters; set them yourself before formatting without
// a row.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>

#include "ui/format/AmountFormatter.h"

namespace model {
class FXDataModel;
class Row;
}  // namespace model

namespace ui {

class SymbolAmountFormatter {
public:
    explicit SymbolAmountFormatter(const model::FXDataModel& model) : mModel(model) {}

    const std::shared_ptr<AmountFormatter>& forexFormatter() const { return mForex; }
    void setForexFormatter(std::shared_ptr<AmountFormatter> formatter) { set(mForex, std::move(formatter)); }
    const std::shared_ptr<AmountFormatter>& CFDFormatter() const { return mCFD; }
    void setCFDFormatter(std::shared_ptr<AmountFormatter> formatter) { set(mCFD, std::move(formatter)); }
    const std::shared_ptr<AmountFormatter>& getFormatter(std::int32_t instrumentType) const;

    void setup(const model::Row& row);
    void setupDirect(double pipCost, std::int32_t baseUnitSize);

    // Both are empty for a total over instruments of several kinds.
    std::string formatAmountK(const model::Row& row, double amountK);
    std::string formatWithUnit(const model::Row& row, double amountK);

    std::string amountColumnTitle() const;
    AmountFormat mainFormat() const;

private:
    void set(std::shared_ptr<AmountFormatter>& member, std::shared_ptr<AmountFormatter> formatter);
    const AmountFormatter* formatterFor(const model::Row& row);  // null if it has no amount to show
    std::int32_t instrumentTypeOf(const model::Row& row);
    std::int32_t baseUnitSizeOf(const model::Row& row) const;
    const AmountFormatter* mainFormatter() const;

    const model::FXDataModel& mModel;
    std::shared_ptr<AmountFormatter> mForex, mCFD;
    std::unordered_map<std::int32_t, std::int32_t> mInstrumentTypes;  // by offer id
};

}  // namespace ui
