#include "ui/fields/amounts/AmountController.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <limits>

#include "base/LocalizedText.h"
#include "config/texts/CommonMessageResourceId.h"
#include "model/FXDataModel.h"
#include "model/TradingCalculator.h"
#include "model/TradingProperties.h"
#include "model/enums/InstrumentType.h"
#include "model/tables/Table.h"
#include "ui/format/AmountCalculator.h"

namespace ui {

using config::CommonMessageResourceId;
using model::TradingCalculator;

std::int32_t AmountController::getLotsFromAmountK(double amountK, std::int32_t contractSize) {
    if (contractSize == 0) return 0;
    const double lots = AmountCalculator::wholeUnits(amountK * 1000 / contractSize);
    constexpr double most = std::numeric_limits<std::int32_t>::max();
    return lots >= -most && lots <= most ? static_cast<std::int32_t>(lots) : tooLarge;
}

std::int32_t AmountController::getLots(std::int32_t contractSize, std::string_view text) const {
    const double amountK = mFormatter.parseAmountK(text), lots = contractSize ? amountK * 1000 / contractSize : 0;
    if (std::abs(lots - std::round(lots)) > 1e-6 * std::max(1.0, lots)) return notWhole;
    return getLotsFromAmountK(amountK, contractSize);
}

std::string AmountController::getAmountText(std::int32_t contractSize, std::int32_t lots) const {
    return mFormatter.formatToType(TradingCalculator::calcAmountKForSize(contractSize, lots));
}

// ---- bounds

std::int32_t AmountController::getAccountBaseUnitSize(std::string_view accountId) const {
    const auto account = mModel.accounts() ? mModel.accounts()->findRow("accountId", accountId) : nullptr;
    return account ? baseUnitSizeOf(*account) : mModel.properties().baseUnitSize();
}

std::int32_t AmountController::baseUnitSizeOf(const model::Row& account) {
    const auto size = account.getInt("baseUnitSize");
    return size != 0 ? size : account.table().dataModel().properties().baseUnitSize();
}

std::int32_t AmountController::getAccountMaxLot(std::string_view accountId) const {
    const auto account = mModel.accounts() ? mModel.accounts()->findRow("accountId", accountId) : nullptr;
    const auto limit = account ? account->getInt("amountLimit") : 0, most = maxLot();
    return limit != 0 && (most == 0 || limit <= most) ? limit : most;
}

std::int32_t AmountController::minLot() const { return mModel.properties().getPropertyInt("MIN_QUANTITY", 0); }
std::int32_t AmountController::maxLot() const { return mModel.properties().getPropertyInt("MAX_QUANTITY", 0); }

std::int64_t AmountController::getAmountDivisor(const model::Row& offer, std::int32_t unit) const {
    return std::int64_t{TradingCalculator::getOfferBaseUnitSize(offer, unit)} * offer.getInt("contractSize");
}

// One bound for the list and for what is typed. What is held can be closed, also above the limit of a new order.
std::int32_t AmountController::topOf(const model::Row& offer, std::int32_t maximum, bool capped) {
    if (capped) return maximum;
    const bool isForex = offer.getInt("instrumentType") == model::InstrumentType::Forex;
    const auto ofOffer = offer.getInt("maxQuantity");
    if (ofOffer == 0 || (isForex && maximum != 0)) return maximum;
    return maximum == 0 ? ofOffer : std::min(ofOffer, maximum);
}

// ---- the list

std::vector<std::int32_t> AmountController::getAmounts(const model::Row& offer, std::int32_t unit,
                                                       std::int32_t minimum, std::int32_t maximum,
                                                       bool capped) const {
    if (offer.getInt("contractSize") == 0) return {};
    constexpr std::array<std::int64_t, 5> factors{0, 1, 2, 3, 4};
    std::int64_t step = std::max(1, TradingCalculator::getOfferBaseUnitSize(offer, unit));
    std::int64_t first = std::max(offer.getInt("minQuantity"), minimum);
    first = std::max(step, (first + step - 1) / step * step);
    std::int64_t last = std::min<std::int64_t>(first + 99 * step, std::numeric_limits<std::int32_t>::max());
    const std::int64_t top = topOf(offer, maximum, capped);
    if (top != 0 && last > top) {
        last = top;
        capped = true;
    }

    std::vector<std::int32_t> amounts;
    std::size_t index = 0;
    for (auto amount = first; amount <= last; amount = first + step * factors[index]) {
        amounts.push_back(static_cast<std::int32_t>(amount));
        if (++index < factors.size()) continue;
        index = 0;
        first *= 10;
        step *= 10;
    }
    if (capped && top != 0 && std::ranges::find(amounts, top) == amounts.end()) {
        amounts.push_back(static_cast<std::int32_t>(top));
    }
    return amounts;
}

// ---- what was typed

std::string AmountController::validateAmount(const model::Row& offer, std::int32_t lots, std::int32_t baseUnitSize,
                                             std::int32_t minimum, std::int32_t maximum, bool capped) const {
    const auto contractSize = offer.getInt("contractSize");
    const auto most = topOf(offer, maximum, capped);
    const auto step = TradingCalculator::getOfferBaseUnitSize(offer, baseUnitSize);
    const auto message = [&](std::string_view id, std::int32_t amount) {
        return base::localizedText(
            id, {mFormatter.formatToType(TradingCalculator::calcAmountKForSize(contractSize, amount))});
    };
    if (lots == notWhole) return message(CommonMessageResourceId::MsgAmountNotDivisible, std::max(1, step));
    if (lots < 0) {
        return most != 0 ? message(CommonMessageResourceId::MsgAmountTooLarge, most)
                         : message(CommonMessageResourceId::MsgAmountNotDivisible, step);
    }
    if ((minimum > 0 && lots == minimum) || (most > 0 && lots == most)) return {};
    if (most != 0 && lots > most) return message(CommonMessageResourceId::MsgAmountTooLarge, most);
    const auto least = minimum > 0 ? minimum : std::max(1, step);
    if (lots == 0 || lots < minimum) return message(CommonMessageResourceId::MsgAmountTooSmall, least);
    if (lots % std::max(1, step) != 0) return message(CommonMessageResourceId::MsgAmountNotDivisible, step);
    return {};
}

}  // namespace ui
