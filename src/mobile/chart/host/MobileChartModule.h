// The application's entry to the chart library: adapts it to touch, binds it to the trading session or to the
// public price archive, creates the chart controls, and owns the stored drawings.
#pragma once

#include "base/Subscriptions.h"
#include "chart/control/ChartControlModule.h"
#include "mobile/chart/store/ChartsStore.h"

namespace net {
class ITradingSession;
}

namespace mobile {

class TradingApplicationWrapper;

class MobileChartModule final : public chart::ChartControlModule {
public:
    static MobileChartModule& instance();  // created at the first call, so that the start does not pay for it
    static MobileChartModule* existing();  // null before that
    static void destroy();                 // before the application ends

    MobileChartModule(TradingApplication& application, std::shared_ptr<TradingApplicationWrapper> host);
    ~MobileChartModule() override;

    // Both release the shared chart and all else that belongs to the binding before. Call `initialize` after them,
    // except to unbind. The session or the model must stay alive until the next binding.
    void bindToSession(net::ITradingSession* session);
    void bindToTransport(std::shared_ptr<prices::ITransport> transport, model::FXDataModel& model);
    void initialize() override;

    // The control itself is always the view.
    std::unique_ptr<chart::ChartControlImpl> createControl(
        chart::HScrollableRule::Formatter horzFormatter = nullptr,
        chart::VScrollableRule::Formatter vertFormatter = nullptr, bool wrap = false) override;
    const std::shared_ptr<prices::CollectionManager>& histories() const { return mHistories; }  // null if unbound
    ChartsStore& store() { return mStore; }

protected:
    void loadDefaultColorScheme() override;

private:
    void unbind();
    void releaseSharedChart();
    void onOptionChanged(std::string_view option);
    void onLocaleChanged();
    void applyWeekendMode();
    void resetDrawingsToScheme();

    const std::shared_ptr<TradingApplicationWrapper> mHost;
    std::shared_ptr<prices::ITransport> mBareTransport;  // null while bound to a session
    std::shared_ptr<prices::CollectionManager> mHistories;
    ChartsStore mStore;
    base::Subscription mSchemeChange;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
