// The application as the chart library sees it: the session, its subscribed symbols and its trading properties.
#pragma once

#include <memory>

#include "chart/host/DefaultApplication.h"

namespace net {
class ITradingSession;
}

namespace mobile {

class ChartInstrumentsSubscription;
class ChartTradingProperties;

class TradingApplicationWrapper final : public chart::DefaultApplication {
public:
    TradingApplicationWrapper();
    ~TradingApplicationWrapper() override;

    // The session or the model must stay alive until the next binding. Null unbinds.
    void bind(net::ITradingSession* session);
    void bindToModel(model::FXDataModel* model);

    net::ITradingTransportProvider* transportProvider() override;
    chart::IInstrumentsSubscription* instrumentsSubscription() override;
    chart::ITradingProperties* tradingProperties() override;
    model::FXDataModel* dataModel() override;

private:
    net::ITradingSession* mSession = nullptr;
    std::shared_ptr<ChartInstrumentsSubscription> mSubscription;
    std::unique_ptr<ChartTradingProperties> mProperties;
};

}  // namespace mobile
