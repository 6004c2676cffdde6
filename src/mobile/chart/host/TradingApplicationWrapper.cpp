/*
 * Presents the current session or a bare data model to the chart library. Each binding ends the
 * instrument subscription before it and builds new adapters from the model; unbound, the accessors
 * return null.
 */
#include "mobile/chart/host/TradingApplicationWrapper.h"

#include "mobile/chart/adapters/ChartInstrumentsSubscription.h"
#include "mobile/chart/adapters/ChartTradingProperties.h"
#include "model/FXDataModel.h"
#include "net/session/ITradingSession.h"

namespace mobile {

TradingApplicationWrapper::TradingApplicationWrapper() = default;
// Defined here because destroying `mProperties` needs the complete type, which the header only
// declares.
TradingApplicationWrapper::~TradingApplicationWrapper() = default;

void TradingApplicationWrapper::bind(net::ITradingSession* session) {
    mSession = session;
    // `dataModel` reads `mSession`, so the session must be set first.
    bindToModel(dataModel());
}

// Leaves `mSession` alone: a caller with a bare model must first bind a null session, as the
// module's `unbind` does.
void TradingApplicationWrapper::bindToModel(model::FXDataModel* model) {
    if (const auto subscription = std::exchange(mSubscription, nullptr)) subscription->finalize();
    mProperties.reset();
    if (!model) return;
    mSubscription = std::make_shared<ChartInstrumentsSubscription>(model->offers());
    mSubscription->initialize();
    mProperties = std::make_unique<ChartTradingProperties>(model->properties());
}

net::ITradingTransportProvider* TradingApplicationWrapper::transportProvider() { return mSession; }

chart::IInstrumentsSubscription* TradingApplicationWrapper::instrumentsSubscription() {
    return mSubscription.get();
}

chart::ITradingProperties* TradingApplicationWrapper::tradingProperties() { return mProperties.get(); }

model::FXDataModel* TradingApplicationWrapper::dataModel() { return mSession ? &mSession->dataModel() : nullptr; }

}  // namespace mobile
