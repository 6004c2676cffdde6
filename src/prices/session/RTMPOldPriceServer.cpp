#include "prices/session/RTMPOldPriceServer.h"

#include <algorithm>
#include <utility>

#include "base/Loop.h"
#include "model/FXDataModel.h"
#include "prices/PriceText.h"
#include "prices/session/RTMPOldPriceServerLoader.h"
#include "prices/session/TradingDayOffset.h"

namespace prices {
namespace {

base::Result<Period> periodOf(const net::ChartPeriodData& record, bool isFirst) {
    if (record.interval < intValue(PeriodUnit::TICK) || record.interval > intValue(PeriodUnit::MONTH))
        return base::Error{0, "Unknown period unit received"};
    const auto unit = static_cast<PeriodUnit>(record.interval);
    if (isFirst && (unit != PeriodUnit::TICK || record.duration != 1))
        return base::Error{0, "The first period is not 1-tick"};
    return Period::create(record.duration, unit);
}

}  // namespace

RTMPOldPriceServer::RTMPOldPriceServer(ITransportStatusListener* client, net::ITradingTransportProvider& session)
    : TransportBase(client), mChannel(session, [this] { initialize(); }) {
    if (mChannel.isOpen()) initialize();
}

void RTMPOldPriceServer::initialize() {
    if (mFinalized || isReady()) return;
    if (auto* model = mChannel.dataModel()) setTradingDayOffset(model->properties());

    const auto watch = mLifetime.watch();
    if (!mInstruments && !std::exchange(mAskingForInstruments, true)) {
        mChannel.send<net::ChartInstrumentResponseData>(
            &net::IChartRequestFactory::getInstruments,
            mLifetime.guard([this](const auto& answer) { onInstruments(answer); }));
    }
    if (!watch.expired() && !mPeriods && !std::exchange(mAskingForPeriods, true)) {
        mChannel.send<net::ChartPeriodResponseData>(
            &net::IChartRequestFactory::getPeriods,
            mLifetime.guard([this](const auto& answer) { onPeriods(answer); }));
    }
}

void RTMPOldPriceServer::onFailure(const base::Error& error) {
    auto* model = mChannel.dataModel();
    if (model && error.code == ChartRequestChannel::connectionError) {
        mRetry = model->loop().after(std::chrono::seconds(10), [this] {
            if (mChannel.isOpen()) initialize();
        });
    }
    notifyError(error);
}

void RTMPOldPriceServer::onInstruments(
    const ChartRequestChannel::Answer<net::ChartInstrumentResponseData>& answer) {
    mAskingForInstruments = false;
    if (!answer) return onFailure(answer.error());

    auto records = (*answer)->instruments;
    std::ranges::stable_sort(records, {}, &net::ChartInstrumentData::sortOrder);
    mInstruments.emplace();
    for (const auto& record : records)
        mInstruments->addInstrument(std::make_shared<Instrument>(record.name, record.precision, record.pointSize));
    if (isReady()) notifyReady();
}

void RTMPOldPriceServer::onPeriods(const ChartRequestChannel::Answer<net::ChartPeriodResponseData>& answer) {
    mAskingForPeriods = false;
    if (!answer) return onFailure(answer.error());

    const auto watch = mLifetime.watch();
    const auto& records = (*answer)->periods;
    ServerSupportedPeriodCollection periods;
    for (const auto& record : records) {
        if (const auto period = periodOf(record, &record == &records.front()))
            periods.addSupportedPeriod({record.id, period->getLength(), period->getUnit()});
        else
            notifyError(period.error());
        if (watch.expired()) return;
    }
    mPeriods = std::move(periods);
    if (isReady()) notifyReady();
}

void RTMPOldPriceServer::getHistory(std::shared_ptr<ITransportListener> listener, const HistoryRequest& request) {
    if (mFinalized) return listener->onError(priceText(PriceResourceId::PriceNoConnection));
    std::make_shared<RTMPOldPriceServerLoader>(mChannel, std::move(listener), request)->start();
}

void RTMPOldPriceServer::finalize() {
    TransportBase::finalize();
    mFinalized = true;
    mLifetime.cancelCallbacks();
    mInstruments.reset();
    mPeriods.reset();
}

}  // namespace prices
