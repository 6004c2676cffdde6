// The amount rules for one kind of instrument: which amounts are offered, and which typed amount is valid.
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
    // It has its own copy of the formatter, so that another field's symbol cannot affect it.
    AmountController(const model::FXDataModel& model, AmountFormatter formatter)
        : mModel(model), mFormatter(std::move(formatter)) {}

    AmountFormatter& formatter() { return mFormatter; }
    const AmountFormatter& formatter() const { return mFormatter; }

    // In place of lots; `validateAmount` has a message for each.
    static constexpr std::int32_t tooLarge = -1, notWhole = -2;

    static std::int32_t getLotsFromAmountK(double amountK, std::int32_t contractSize);  // truncated to whole lots
    std::int32_t getLots(std::int32_t contractSize, std::string_view text) const;
    std::string getAmountText(std::int32_t contractSize, std::int32_t lots) const;

    std::int32_t getAccountBaseUnitSize(std::string_view accountId) const;
    static std::int32_t baseUnitSizeOf(const model::Row& account);
    std::int32_t getAccountMaxLot(std::string_view accountId) const;  // 0: no bound
    std::int32_t minLot() const;                                      // of the whole system
    std::int32_t maxLot() const;
    std::int64_t getAmountDivisor(const model::Row& offer, std::int32_t unit) const;  // the step, in units

    // Five amounts for each power of ten, and the maximum if it shortens the list. With `capped`, the maximum is
    // what can be closed: it is always included, and the offer's own does not apply.
    std::vector<std::int32_t> getAmounts(const model::Row& offer, std::int32_t unit, std::int32_t minimum,
                                         std::int32_t maximum, bool capped) const;

    // The message for the trader if the lots are invalid; otherwise empty.
    std::string validateAmount(const model::Row& offer, std::int32_t lots, std::int32_t baseUnitSize,
                               std::int32_t minimum, std::int32_t maximum, bool capped = false) const;

private:
    static std::int32_t topOf(const model::Row& offer, std::int32_t maximum, bool capped);

    const model::FXDataModel& mModel;
    AmountFormatter mFormatter;
};

}  // namespace ui
