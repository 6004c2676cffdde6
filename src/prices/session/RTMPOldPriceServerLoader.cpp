#include "prices/session/RTMPOldPriceServerLoader.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "base/NumberText.h"
#include "model/FXDataModel.h"
#include "model/offer/OffersTable.h"
#include "model/tables/TableGroup.h"

namespace prices {
namespace {

// "20260105-12:34:00" or "20260105-12:34:00.250"; the separators are not examined.
std::optional<base::CivilTime> readTimestamp(std::string_view text) {
    const auto field = [text](std::size_t at, std::size_t count) {
        return at < text.size() ? base::leadingInt(text.substr(at, count)) : 0;
    };
    return base::CivilTime::ofValid(
        {field(0, 4), field(4, 2), field(6, 2), field(9, 2), field(12, 2), field(15, 2), field(18, 3)});
}

// Sorted by date. A bar without a date or without one of its prices cannot be drawn and is left out.
std::vector<PriceRecord> pricesOf(const net::ChartHistoryResponseData& answer, bool ticks) {
    std::vector<PriceRecord> prices;
    for (const auto& bar : answer.historyPeriods) {
        const auto bid =
            ticks ? Ohlc::flat(bar.bidClose) : Ohlc{bar.bidOpen, bar.bidHigh, bar.bidLow, bar.bidClose};
        const auto ask =
            ticks ? Ohlc::flat(bar.askClose) : Ohlc{bar.askOpen, bar.askHigh, bar.askLow, bar.askClose};
        if (bar.date > base::CivilTime() && bid.isFinite() && ask.isFinite())
            prices.push_back({*bar.date, bid, ask, std::isfinite(bar.volume) ? bar.volume : 0});
    }
    std::ranges::stable_sort(prices, {}, &PriceRecord::date);
    return prices;
}

Ohlc raised(const Ohlc& side, double by) {
    return {side.open + by, side.high + by, side.low + by, side.close + by};
}

std::string failureText(const base::Error& error) {
    if (error.code != ChartRequestChannel::sessionError) return error.text;
    return error.text.empty() ? "Error" : "Error: " + error.text;
}

}  // namespace

RTMPOldPriceServerLoader::RTMPOldPriceServerLoader(ChartRequestChannel& channel,
                                                   std::shared_ptr<ITransportListener> listener,
                                                   HistoryRequest request)
    : mChannel(channel), mListener(std::move(listener)), mRequest(std::move(request)) {}

void RTMPOldPriceServerLoader::send(std::optional<base::CivilTime> from, std::optional<base::CivilTime> to) {
    mChannel.send<net::ChartHistoryResponseData>(
        [&](net::IChartRequestFactory& factory) {
            return factory.getHistory(mRequest.instrument->getName(), mRequest.period.getID(), from, to,
                                      mRequest.maximumCount);
        },
        [self = shared_from_this()](const auto& answer) {
            if (answer)
                self->onAnswer(**answer);
            else
                self->mListener->onError(failureText(answer.error()));
        });
}

void RTMPOldPriceServerLoader::onAnswer(const net::ChartHistoryResponseData& answer) {
    const auto older = pricesOf(answer, mRequest.period.getUnit() == PeriodUnit::TICK);
    const bool isNewest = mReceivedCount == 0;
    mReceivedCount += older.size();

    // The answers overlap at the date that a repeated request ends with.
    if (!older.empty())
        std::erase_if(mPrices, [&](const PriceRecord& price) { return price.date <= older.back().date; });
    mPrices.insert(mPrices.begin(), older.begin(), older.end());
    if (isNewest) takeRunningMinute(answer);

    if (std::cmp_less(mReceivedCount, mRequest.minimumCount) && older.size() > 1)
        return send({}, older.front().date);
    addMarkups();
    deliver();
}

// Takes the running minute out of the last bar's volume, because live ticks will report that minute again.
void RTMPOldPriceServerLoader::takeRunningMinute(const net::ChartHistoryResponseData& answer) {
    const auto minute = readTimestamp(answer.lastMinute.value_or(""));
    if (!minute || !std::isfinite(answer.lastMinuteVolume) || (mRequest.to && *minute > *mRequest.to)) return;

    mRunningMinute = {*minute, answer.lastMinuteVolume};
    if (!mPrices.empty()) mPrices.back().volume = std::max(0.0, mPrices.back().volume - answer.lastMinuteVolume);
}

void RTMPOldPriceServerLoader::addMarkups() {
    auto* dataModel = mChannel.dataModel();
    const auto* offers = dataModel ? dataModel->mainGroup().get<model::OffersTable>() : nullptr;
    const auto offer = offers ? offers->findOffer(mRequest.instrument->getName()) : nullptr;
    if (!offer) return;
    for (auto& price : mPrices) {
        price.bid = raised(price.bid, offer->sellAdj());
        price.ask = raised(price.ask, offer->buyAdj());
    }
}

void RTMPOldPriceServerLoader::deliver() {
    for (const auto& price : mPrices) mListener->onPrice(price);
    if (mRunningMinute) mListener->updateLastBarVolume(mRunningMinute->utc, mRunningMinute->volume);
    mListener->onFinish();
}

}  // namespace prices
