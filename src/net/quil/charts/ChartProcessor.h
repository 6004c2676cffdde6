// Answers the requests of charts: some itself, the others through the server.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "net/session/ChartResponseData.h"
#include "net/session/IRequestSender.h"

namespace model {
class FXDataModel;
}
namespace net {
class TradingCommand;
}

namespace net::quil {

class ChartRequest;
class InitChartsResponse;
class QuilTradingResponse;

class ChartProcessor final : public IRequestSender, public std::enable_shared_from_this<ChartProcessor> {
public:
    // Hands a command to the queue of chart requests; false where there is none yet.
    using Send = std::function<bool(std::shared_ptr<TradingCommand>)>;

    ChartProcessor(model::FXDataModel& model, Send send) : mModel(model), mSend(std::move(send)) {}

    // See ITradingTransportProvider. A request for periods waits until the instruments have arrived.
    bool sendRequest(const std::shared_ptr<model::ITradingRequest>& request, std::weak_ptr<IRequestSender> sender);

private:
    using Request = std::shared_ptr<ChartRequest>;

    void onRequestCompleted(const std::shared_ptr<model::ITradingRequest>& request,
                            const std::shared_ptr<model::ITradingResponse>& response) override;
    void onRequestFailed(const std::shared_ptr<model::ITradingRequest>& request,
                         const model::TradingError& error) override;

    void takeProperties(const InitChartsResponse& answer);
    std::shared_ptr<ChartHistoryResponseData> readHistory(const QuilTradingResponse& answer) const;

    model::FXDataModel& mModel;
    const Send mSend;
    std::shared_ptr<ChartPeriodResponseData> mPeriods;  // null before the first answer
    std::vector<Request> mWaitingForPeriods;
};

}  // namespace net::quil
