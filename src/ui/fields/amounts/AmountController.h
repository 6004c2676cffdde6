// Reckons with amounts for one kind of instrument: which ones are on offer, and which typed one is allowed.
//
// Minimums, maximums and steps are lots; one lot is one contract of the instrument.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "ui/format/AmountFormatter.h"

namespace model {
class FXDataModel;
class Row;
}  // namespace model

namespace ui {

class AmountController {
public:
    // Its own formatter: no other field's symbol changes what is read here.
    AmountController(const model::FXDataModel& model, AmountFormatter formatter)
        : mModel(model), mFormatter(std::move(formatter)) {}

    AmountFormatter& formatter() { return mFormatter; }
    const AmountFormatter& formatter() const { return mFormatter; }

    // Cut to whole lots; -1 where there are more than 32 bits hold.
    static std::int32_t getLotsFromAmountK(double amountK, std::int32_t contractSize);
    std::int32_t getLots(std::int32_t contractSize, std::string_view text) const;
    std::string getAmountText(std::int32_t contractSize, std::int32_t lots) const;

    std::int32_t getAccountBaseUnitSize(std::string_view accountId) const;
    static std::int32_t baseUnitSizeOf(const model::Row& account);
    std::int32_t getAccountMaxLot(std::string_view accountId) const;  // 0: no bound
    std::int32_t minLot() const;                                      // of the whole system
    std::int32_t maxLot() const;
    std::int64_t getAmountDivisor(const model::Row& offer, std::int32_t unit) const;  // the step, in units

    // Five amounts for each power of ten. With `capped`, or where it cuts the list short, the maximum stands there,
    // too.
    std::vector<std::int32_t> getAmounts(const model::Row& offer, std::int32_t unit, std::int32_t minimum,
                                         std::int32_t maximum, bool capped) const;

    // What is wrong with so many lots, for the trader; empty when nothing is.
    std::string validateAmount(const model::Row& offer, std::int32_t lots, std::int32_t baseUnitSize,
                               std::int32_t minimum, std::int32_t maximum) const;

private:
    static std::int32_t topOf(const model::Row& offer, std::int32_t maximum);

    const model::FXDataModel& mModel;
    AmountFormatter mFormatter;
};

}  // namespace ui
