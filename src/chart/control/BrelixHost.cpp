#include "chart/control/BrelixHost.h"

#include <algorithm>
#include <vector>

#include "base/Loop.h"
#include "base/TimeZoneManager.h"
#include "base/ports/HttpClient.h"
#include "chart/control/ChartCanvas.h"
#include "chart/control/ChartControl.h"
#include "chart/control/MarketVolumeLoader.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"
#include "net/session/ITradingTransportProvider.h"

namespace chart {

namespace {
constexpr std::string_view volumeFailedText = "Failed to load market volume";
constexpr std::string_view unknownInstrumentText = "The instrument is not supported";
}  // namespace

BrelixHost::BrelixHost(const base::Ports& ports, std::shared_ptr<prices::ITransport> transport,
                       std::shared_ptr<prices::CollectionManager> historyManager, ChartControl* control)
    : mPorts(ports), mTransport(std::move(transport)), mHistoryManager(std::move(historyManager)) {
    if (control) mControl = std::static_pointer_cast<ChartControl>(control->shared_from_this());
}

ITradingApplication* BrelixHost::application() const {
    const auto control = mControl.lock();
    return control ? control->hostApplication().get() : nullptr;
}

// Indicators that are computed on the changed one follow it here: on a weekend no quote would update them.
void BrelixHost::updateView(const indicators::IIndicatorInstance& instance) {
    const auto control = mControl.lock();
    if (!control) return;
    std::vector changed{&instance};
    for (const auto& element : control->elementsManager().getIndicatorElements()) {  // a source comes first
        auto& shown = *element->instance();
        if (&shown != &instance) {
            if (std::ranges::count(changed, shown.sourceIndicator().get()) == 0) continue;
            shown.update(true);
            changed.push_back(&shown);
        }
        auto* area = static_cast<ChartArea*>(element->getArea());
        if (!area) continue;
        area->getCanvas().updateLabel();
        area->invalidate();
        // A countdown in the legend has no values to fit, and must not undo a zoom of the price axis every second.
        if (area->isAutoscaleVertically() && shown.getOutputCount() > 0) area->fitVertically();
    }
}

bool BrelixHost::isVolumeSupported() const {
    const auto control = mControl.lock();
    return control && control->isVolumeSupported();
}

base::CivilTime BrelixHost::serverTime() const {
    if (const auto* connection = application() ? application()->transportProvider() : nullptr)
        return connection->serverTime();
    const auto utc = base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(mPorts.loop.wallClock());
    return prices::Period::dateConverter().convertUTCToServer(utc);
}

std::string BrelixHost::getTradingProperty(std::string_view name, std::string_view defaultValue) const {
    const auto* dataModel = application() ? application()->dataModel() : nullptr;
    return dataModel ? dataModel->properties().getPropertyStr(name, defaultValue) : std::string(defaultValue);
}

std::string BrelixHost::sessionId() const {
    auto* connection = application() ? application()->transportProvider() : nullptr;
    const auto* session = connection ? connection->tradingSession() : nullptr;
    return session ? session->sessionId() : std::string();
}

void BrelixHost::requestMarketVolume(const indicators::MarketVolumeRequest& request,
                                     MarketVolumeCallback callback) {
    const std::string address = getTradingProperty("MKT_SUM_URL", "");
    if (address.empty() || sessionId().empty()) return callback(volumeFailedText);
    const auto* offers = application()->dataModel()->offers();
    const auto offer = offers ? offers->findRow("currency", request.history->getInstrument()->getName()) : nullptr;
    if (!offer) return callback(unknownInstrumentText);

    const MarketVolumeLoader loader(request);
    const auto url = loader.url(address, sessionId(), offer->getInt("offerId"), mPorts.loop.now());  // never log it
    const auto place = mVolumeRequests.emplace(mVolumeRequests.end());
    *place = mPorts.http.send({.url = url}, [=, this](base::Result<base::HttpResponse> answer) {
        const auto running = std::move(*place);  // keeps this function alive until it returns
        mVolumeRequests.erase(place);
        if (!answer.ok() || answer.value().status != 200) return callback(volumeFailedText);
        loader.read(answer.value().body);
        callback({});
    });
}

}  // namespace chart
