// Sends the chart requests of a session and turns their answers into chart records. The server has no messages for
// periods and amounts: those requests wait for the answer to the properties request.
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "base/Subscriptions.h"
#include "net/session/ChartResponseData.h"
#include "net/session/ExternalCommand.h"
#include "net/vorn2/charts/ChartRequest.h"

namespace model {
class FXDataModel;
}

namespace net::vorn2 {

class ChartProcessor {
public:
    using Send = std::function<void(const std::shared_ptr<model::ITradingCommand>&)>;

    ChartProcessor(model::FXDataModel& model, Send send) : mModel(model), mSend(std::move(send)) {}

    void sendRequest(const std::shared_ptr<ChartRequest>& request, std::weak_ptr<IRequestSender> sender);
    std::shared_ptr<model::ITradingResponse> processChartResponse(const ChartRequest& request,
                                                                  const TransportMessage& answer);
    void failPendingCommands(const model::TradingError& error);

private:
    void answerPendingCommands();
    base::Value readProperties(const TransportMessage& answer);
    base::Value readHistory(const TransportMessage& answer) const;

    model::FXDataModel& mModel;
    const Send mSend;

    std::shared_ptr<ExternalCommand> mPropertiesCommand;  // the last one
    base::Subscriptions mPropertiesStatus;
    std::vector<std::shared_ptr<ExternalCommand>> mPendingCommands;

    std::shared_ptr<ChartPeriodResponseData> mPeriodsAnswer;
    std::map<std::string, ChartInstrumentData, std::less<>> mInstruments;
    std::map<std::string, ChartPeriodData, std::less<>> mPeriods;
};

}  // namespace net::vorn2
