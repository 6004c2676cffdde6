/*
 * Ties the process's chart component to a price transport and turns what that transport reports
 * into the lists and events that charts use. `bindTransport` drops the old transport, installs the
 * new one and runs `onReady` itself if that one is ready already. `onReady` copies instruments and
 * periods, and COMPLETE goes out once `isConnected` holds too. The instrument list is filtered
 * lazily, in `instrDataProvider`.
 */
#include "chart/control/ChartComponent.h"

#include <stdexcept>
#include <unordered_map>
#include <utility>

#include "base/Context.h"
#include "prices/factory/TransportFactory.h"
#include "prices/session/MarketQuoteSource.h"

namespace chart {

namespace {
struct CurrentChartComponent {
    ChartComponent* component = nullptr;
};

ChartComponent*& currentChartComponent() { return base::Context::current().get<CurrentChartComponent>().component; }
}  // namespace

ChartComponent* ChartComponent::instance() { return currentChartComponent(); }

ChartComponent::ChartComponent(const base::Ports& ports, std::shared_ptr<ITradingApplication> host,
                               prices::ITransportStatusListener* transportListener,
                               config::ExternalizationManager* externalizationManager)
    : mPorts(ports), mHost(std::move(host)), mExternalizationManager(externalizationManager) {
    // The check precedes the registration, and a constructor that throws runs no destructor, so
    // the existing component stays registered.
    if (instance()) throw std::logic_error("Can not have more than one instance of a chart component");
    currentChartComponent() = this;
    if (transportListener) addTransportListener(transportListener);
}

void ChartComponent::finalize() {
    releaseTransport();
    if (auto* subscription = mHost->instrumentsSubscription()) subscription->removeListener(this);
    // The destructor comes here again after an explicit call. By then another component may have
    // registered, whose entry must stay, or the context may be gone.
    if (base::Context::exists() && instance() == this) currentChartComponent() = nullptr;
}

void ChartComponent::releaseTransport() {
    mTradingStatus.end();
    mFailure.clear();
    mSupportedInstruments.reset();
    mInstruments.reset();
    mPeriods.reset();
    // The member is emptied before the transport is finalized, so an `onReady` that arrives
    // meanwhile returns at its first check.
    if (const auto transport = std::exchange(mSources.transport, nullptr)) {
        transport->setClient(nullptr);
        transport->finalize();
    }
}

void ChartComponent::bindTransport(std::shared_ptr<prices::ITransport> transport) {
    releaseTransport();
    if (transport)
        mSources.transport = std::move(transport);
    else
        mSources = createSources();
    if (auto* connection = mHost->transportProvider()) mTradingStatus = connection->addStatusListener(this);
    if (const auto bound = mSources.transport) {
        bound->setClient(this);
        if (bound->isReady()) onReady(*bound);
    }
}

ChartComponent::Sources ChartComponent::createSources() {
    auto* connection = mHost->transportProvider();
    if (!connection) return mCreateDeveloperSources ? mCreateDeveloperSources() : Sources{};
    return {prices::TransportFactory::CreateOldRTMPTransport(this, *connection),
            std::make_shared<prices::MarketQuoteSource>(*connection)};
}

bool ChartComponent::isConnected() const {
    // By default the instruments alone do not suffice: the trading connection must be Initialized
    // as well. Either may come last, so both `onReady` and `onTransportStatusChanged` test this.
    return mSupportedInstruments && (!mUseTradingSessionTransport || isTradingConnected());
}

bool ChartComponent::isTradingConnected() const {
    const auto* connection = mHost->transportProvider();
    return connection && connection->connectionStatus() == net::TransportStatus::Initialized;
}

void ChartComponent::onReady(prices::ITransport& transport) {
    if (!mSources.transport) return;  // it is still being created; `bindTransport` follows
    const auto* instruments = transport.getSupportedInstruments();
    const auto* periods = transport.getSupportedPeriods();
    if (!instruments || !periods) return;
    if (auto* subscription = mHost->instrumentsSubscription()) subscription->addListener(this);
    mFailure.clear();
    mSupportedInstruments = *instruments;
    mPeriods.emplace(*periods);
    mAreInstrumentsCurrent = false;
    mTransportListeners.notify([&](auto& listener) { listener.onReady(transport); });
    if (isConnected()) dispatch(base::Event(COMPLETE));
}

void ChartComponent::onError(prices::ITransport& transport, const base::Error& error) {
    // Once the instruments are known, an error still reaches the transport listeners but sets no
    // failure text and raises no FAILED.
    if (!mSupportedInstruments) {
        mFailure = error.text;
        dispatch(base::Event(FAILED));
    }
    mTransportListeners.notify([&](auto& listener) { listener.onError(transport, error); });
}

void ChartComponent::onTransportStatusChanged(net::TransportStatus) {
    if (isConnected()) dispatch(base::Event(COMPLETE));
}

void ChartComponent::onSubscriptionChange(IInstrumentsSubscription&) {
    if (!mSupportedInstruments) return;
    mAreInstrumentsCurrent = false;
    mInstrumentsListeners.notify([](auto& listener) { listener.onInstrumentsStatusChanged(); });
}

const InstrumentsAdapter* ChartComponent::instrDataProvider() const {
    // The exchange marks the list as current and yields the old mark, so repeated queries filter
    // once per change.
    if (mSupportedInstruments && !std::exchange(mAreInstrumentsCurrent, true)) filterInstruments();
    return mInstruments ? &*mInstruments : nullptr;
}

void ChartComponent::filterInstruments() const {
    const auto* subscription = mHost->instrumentsSubscription();
    // Without a subscription the full supported list is offered. With one, the result follows the
    // subscription's order and drops unsupported names: subscribed A, B, C with supported C, A
    // gives A, C.
    mInstruments.emplace(subscription ? prices::InstrumentCollection() : *mSupportedInstruments);
    if (!subscription) return;
    std::unordered_map<std::string_view, prices::InstrumentRef> supported;
    for (const auto& instrument : *mSupportedInstruments) supported.try_emplace(instrument->getName(), instrument);
    for (const auto& name : subscription->getSubscribedList())
        if (const auto found = supported.find(name); found != supported.end()) mInstruments->addItem(found->second);
}

}  // namespace chart
