// The chart library's one link to market data: the price transport, the live quotes, and the instruments and
// periods that a chart may show. There is at most one per process; the chart module creates it.
#pragma once

#include <functional>
#include <memory>
#include <optional>

#include "base/EventDispatcher.h"
#include "base/IDateConverter.h"
#include "base/ports/Ports.h"
#include "chart/area/ListenerList.h"
#include "chart/control/IInstrumentsStatusListener.h"
#include "chart/control/InstrumentsAdapter.h"
#include "chart/control/PeriodsAdapter.h"
#include "chart/host/IInstrumentsSubscription.h"
#include "chart/host/ITradingApplication.h"
#include "net/session/ITradingTransportProvider.h"
#include "prices/transport/IQuoteSource.h"
#include "prices/transport/ITransport.h"
#include "prices/transport/ITransportStatusListener.h"

namespace config {
class ExternalizationManager;
}

namespace chart {

class ChartComponent final : public base::EventDispatcher,
                             public std::enable_shared_from_this<ChartComponent>,
                             public prices::ITransportStatusListener,
                             public net::ITransportStatusListener,
                             public IInstrumentsSubscriptionListener {
public:
    // Charts may load data now. It is raised again at every status change of the trading connection.
    static constexpr base::EventType<base::Event> COMPLETE{"complete"};
    static constexpr base::EventType<base::Event> FAILED{"failed"};  // see `failure`

    struct Sources {
        std::shared_ptr<prices::ITransport> transport;
        std::shared_ptr<prices::IQuoteSource> quoteSource;
    };

    static ChartComponent* instance();  // null while there is none

    // Create it with std::make_shared. Throws std::logic_error while another component exists.
    ChartComponent(const base::Ports& ports, std::shared_ptr<ITradingApplication> host,
                   prices::ITransportStatusListener* transportListener = nullptr,
                   config::ExternalizationManager* externalizationManager = nullptr);
    ~ChartComponent() override { finalize(); }
    void finalize();

    // Finalizes the transport before. Without an argument the prices come through the host's trading connection.
    void bindTransport(std::shared_ptr<prices::ITransport> transport = nullptr);
    // For tests and demonstrations: what `bindTransport` uses when the host has no trading connection. Without
    // it there is no transport then, so that a trader is never shown simulated prices.
    void setDeveloperSources(std::function<Sources()> create) { mCreateDeveloperSources = std::move(create); }

    bool isConnected() const;
    bool isTradingConnected() const;
    // Why the transport is not ready; empty while it has not failed.
    const std::string& failure() const { return mFailure; }
    bool useTradingSessionTransport() const { return mUseTradingSessionTransport; }
    void setUseTradingSessionTransport(bool use) { mUseTradingSessionTransport = use; }

    const base::Ports& ports() const { return mPorts; }
    const std::shared_ptr<ITradingApplication>& hostApplication() const { return mHost; }
    const std::shared_ptr<prices::ITransport>& transport() const { return mSources.transport; }
    const std::shared_ptr<prices::IQuoteSource>& quoteSource() const { return mSources.quoteSource; }
    config::ExternalizationManager* externalizationManager() const { return mExternalizationManager; }
    // Both are null until the transport is ready, and valid until the next `bindTransport`.
    const InstrumentsAdapter* instrDataProvider() const;
    const PeriodsAdapter* periodDataProvider() const { return mPeriods ? &*mPeriods : nullptr; }

    const std::shared_ptr<const base::IDateConverter>& dateConverter() const { return mDateConverter; }
    void setDateConverter(std::shared_ptr<const base::IDateConverter> converter) {
        mDateConverter = std::move(converter);
    }

    void addTransportListener(prices::ITransportStatusListener* listener) { mTransportListeners.add(listener); }
    void removeTransportListener(prices::ITransportStatusListener* listener) {
        mTransportListeners.remove(listener);
    }
    void addInstrumentsListener(IInstrumentsStatusListener* listener) { mInstrumentsListeners.add(listener); }
    void removeInstrumentsListener(IInstrumentsStatusListener* listener) { mInstrumentsListeners.remove(listener); }

    void onReady(prices::ITransport& transport) override;
    void onError(prices::ITransport& transport, const base::Error& error) override;
    void onTransportStatusChanged(net::TransportStatus status) override;
    void onSubscriptionChange(IInstrumentsSubscription& subscription) override;

private:
    Sources createSources();
    void releaseTransport();
    void filterInstruments() const;

    const base::Ports mPorts;
    const std::shared_ptr<ITradingApplication> mHost;
    config::ExternalizationManager* const mExternalizationManager;
    std::function<Sources()> mCreateDeveloperSources;
    Sources mSources;
    std::string mFailure;
    std::optional<prices::InstrumentCollection> mSupportedInstruments;  // set once the transport is ready
    // Filtered at the first query after a change.
    mutable std::optional<InstrumentsAdapter> mInstruments;
    mutable bool mAreInstrumentsCurrent = false;
    std::optional<PeriodsAdapter> mPeriods;
    std::shared_ptr<const base::IDateConverter> mDateConverter;
    bool mUseTradingSessionTransport = true;
    ListenerList<prices::ITransportStatusListener> mTransportListeners;
    ListenerList<IInstrumentsStatusListener> mInstrumentsListeners;
    base::Subscription mTradingStatus;
};

}  // namespace chart
