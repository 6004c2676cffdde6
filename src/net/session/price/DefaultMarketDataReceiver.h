// Brings quotes to the offers of all groups, each flush as one server update of the data model.
#pragma once

#include "net/session/price/IMarketDataReceiver.h"

namespace model {
class FXDataModel;
}

namespace net {

class DefaultMarketDataReceiver final : public IMarketDataReceiver {
public:
    explicit DefaultMarketDataReceiver(model::FXDataModel& model) : mModel(model) {}

    void startReceiving() override;
    void receiveMarketData(const MarketDataMessage& message) override;
    void stopReceiving() override;

private:
    model::FXDataModel& mModel;
};

}  // namespace net
