#include "model/ecn/ECNBuySellSummary.h"

#include <string_view>

#include "model/ecn/ECNNetSummary.h"
#include "model/ecn/ECNOrder.h"
#include "model/offer/Offer.h"
#include "model/order/ClosedPosition.h"
#include "model/order/OpenPosition.h"

namespace model {

namespace {

using Side = ECNBuySellSummary;

template <auto Getter>
constexpr RowField fieldOfNetSummary(std::string_view name) {
    const auto read = [](const Row& row) {
        const auto net = static_cast<const Side&>(row).netSummary();
        return net ? detail::readField<Getter>(*net) : base::Value();
    };
    return {name, read, nullptr};
}

constexpr RowField ecnSideFields[] = {
    field<&Side::isBuy>("isBuy"),
    field<&Side::isBuy>("isNetBuy"),
    field<&Side::netSummary>("netSummary"),
    field<&Side::executions>("executions"),
    field<&Side::closedPositions>("closedPositions"),
    field<&Side::amountK>("amountK"),
    field<&Side::averageRate>("averageRate"),
    field<&Side::marketRate>("marketRate"),
    field<&Side::plRealized>("plRealized"),
    field<&Side::plUnrealized>("plUnrealized"),
    field<&Side::com>("com"),
    field<&Side::roll>("roll"),
    field<&Side::hasOpen>("hasOpen"),
    field<&Side::isEmpty>("isEmpty"),
    fieldOfNetSummary<&Summary::currency>("currency"),
    fieldOfNetSummary<&Summary::instrumentType>("instrumentType"),
    fieldOfNetSummary<&Summary::mixedInstrumentType>("mixedInstrumentType"),
    fieldOfNetSummary<&Summary::tradingUnitSize>("tradingUnitSize"),
    fieldOfNetSummary<&Summary::pipCost>("pipCost"),
    fieldOfNetSummary<&Summary::defaultSortOrder>("defaultSortOrder"),
};

}  // namespace

ECNBuySellSummary::ECNBuySellSummary(ECNNetSummary& netSummary, bool isBuy)
    : Row(netSummary.table()), mNetSummary(&netSummary), mIsBuy(isBuy) {}

const RowFields& ECNBuySellSummary::fields() const {
    static const RowFields fields(ecnSideFields);
    return fields;
}

void ECNBuySellSummary::unlink() {
    mNetSummary = nullptr;
    mExecutions.abandon();
    mClosedPositions.abandon();
}

RowRef ECNBuySellSummary::netSummary() const { return mNetSummary ? mNetSummary->shared_from_this() : nullptr; }

std::int32_t ECNBuySellSummary::ratePrecision() const {
    return mNetSummary ? mNetSummary->ratePrecision() : Row::ratePrecision();
}

double ECNBuySellSummary::marketRate() const {
    const auto offer = mNetSummary ? mNetSummary->offer() : nullptr;
    if (!offer) return 0;
    return mIsBuy ? offer->sell() : offer->buy();
}

double ECNBuySellSummary::plUnrealized() const {
    if (!mNetSummary) return 0;
    return mIsBuy ? mNetSummary->plBuy() : mNetSummary->plSell();
}

double ECNBuySellSummary::com() const {
    if (!mNetSummary) return mCom;
    return mCom + (mIsBuy ? mNetSummary->comBuy() : mNetSummary->comSell());
}

bool ECNBuySellSummary::hasOpen() const {
    return mNetSummary && (mIsBuy ? mNetSummary->lotBuy() : mNetSummary->lotSell()) > 0;
}

void ECNBuySellSummary::recalc() {
    if (!mNetSummary) return;
    mAmountK = mCom = mPLRealized = 0;
    double lots = 0, lotsTimesRate = 0;
    for (const auto& row : mExecutions.all()) {
        const auto& execution = static_cast<const ECNOrder&>(*row);
        mPLRealized += execution.grossPL();
        if (!execution.isPartialFill()) {
            mAmountK += execution.filledAmountK();
            mCom += execution.com();
        } else if (execution.filledAmount() > 0) {
            lots += execution.filledAmount();
            lotsTimesRate += execution.filledAmount() *
                             (execution.filledRate() != 0 ? execution.filledRate() : execution.rate());
        }
    }
    for (const auto& row : mNetSummary->ancientPositions().all()) {
        const auto& position = static_cast<const OpenPosition&>(*row);
        if (position.isBuy() != mIsBuy) continue;
        lots += position.lot();
        lotsTimesRate += position.lot() * position.open();
        mCom += position.com();
        mAmountK += position.amountK();
    }
    mAverageRate = lots > 0 ? lotsTimesRate / lots : 0;
    for (const auto& row : mClosedPositions.all()) {
        const auto& position = static_cast<const ClosedPosition&>(*row);
        mCom += position.com();
        mPLRealized += position.grossPL();
    }
}

}  // namespace model
