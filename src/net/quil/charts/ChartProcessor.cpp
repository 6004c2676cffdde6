/*
 * Stands between the charts and the queue of commands. sendRequest() notes who asked, then answers
 * at once, lets the request wait, or sends it in a command that names this object as the sender.
 * The answer thus comes back to onRequestCompleted() or onRequestFailed(), which pass the result
 * to the sender noted in the request. An answer with properties also fills mPeriods, which serves
 * later requests for periods.
 */
#include "net/quil/charts/ChartProcessor.h"

#include <utility>

#include "base/NumberText.h"
#include "base/Record.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/offer/OffersTable.h"
#include "model/tables/TableGroup.h"
#include "net/quil/charts/ChartHistoryProcessor.h"
#include "net/quil/charts/ChartRequest.h"
#include "net/quil/charts/ChartResponse.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/trading/InitChartsResponse.h"
#include "net/quil/trading/QuilTradingResponse.h"
#include "net/session/ExternalCommand.h"

namespace net::quil {

namespace {

// The sender is held weakly: if it is gone by now, the answer is dropped.
void completeChartRequest(const std::shared_ptr<ChartRequest>& request, base::Value data) {
    if (const auto sender = request->sender.lock()) {
        sender->onRequestCompleted(request, std::make_shared<ChartResponse>(std::move(data)));
    }
}

void failChartRequest(const std::shared_ptr<ChartRequest>& request, const model::TradingError& error) {
    if (const auto sender = request->sender.lock()) sender->onRequestFailed(request, error);
}

// The server has no list of amounts.
base::Value amountsOfCharts() {
    auto amounts = std::make_shared<base::ValueList>(std::vector<base::Value>{0});
    return std::make_shared<base::Record>(base::Record{{"amounts", std::move(amounts)}});
}

}  // namespace

bool ChartProcessor::sendRequest(const std::shared_ptr<model::ITradingRequest>& request,
                                 std::weak_ptr<IRequestSender> sender) {
    const auto chartRequest = std::dynamic_pointer_cast<ChartRequest>(request);
    // False leaves a request of another type to the caller; it is also the result when mSend
    // doesn't take the command.
    if (!chartRequest) return false;
    chartRequest->sender = std::move(sender);
    // weak_from_this() needs an object that a shared_ptr owns; otherwise it is empty and the
    // answer can't find its way back.
    if (chartRequest->goesToServer()) return mSend(std::make_shared<ExternalCommand>(request, weak_from_this()));
    if (chartRequest->kind() == ChartRequest::Kind::Amounts) {
        completeChartRequest(chartRequest, amountsOfCharts());
    } else if (mPeriods) {
        completeChartRequest(chartRequest, mPeriods);
    } else {
        // Nothing is sent for it: the answer to a request for properties, or the failure of one,
        // releases it.
        mWaitingForPeriods.push_back(chartRequest);
    }
    return true;
}

void ChartProcessor::onRequestCompleted(const std::shared_ptr<model::ITradingRequest>& request,
                                        const std::shared_ptr<model::ITradingResponse>& response) {
    const auto chartRequest = std::dynamic_pointer_cast<ChartRequest>(request);
    const auto* answer = dynamic_cast<const QuilTradingResponse*>(response.get());
    const auto properties = answer ? answer->data().object<InitChartsResponse>() : nullptr;
    const bool asksForProperties = chartRequest->kind() == ChartRequest::Kind::Properties;
    // The answer must fit the question in both directions: properties need an InitChartsResponse,
    // and a history must not get one.
    if (!answer || asksForProperties != (properties != nullptr)) {
        return onRequestFailed(request, {0, "Invalid response"});
    }
    if (!properties) return completeChartRequest(chartRequest, readHistory(*answer));

    // Comes before the completions, because it fills in the point sizes and mPeriods that they
    // hand out.
    takeProperties(*properties);
    completeChartRequest(chartRequest, properties->instruments);
    // The exchange empties the member first, so a sender that makes a new request from its
    // callback doesn't change the list being walked.
    for (const auto& waiting : std::exchange(mWaitingForPeriods, {})) completeChartRequest(waiting, mPeriods);
}

void ChartProcessor::onRequestFailed(const std::shared_ptr<model::ITradingRequest>& request,
                                     const model::TradingError& error) {
    const auto chartRequest = std::dynamic_pointer_cast<ChartRequest>(request);
    failChartRequest(chartRequest, error);
    // Only properties bring the periods, so a failed history leaves the waiting requests alone.
    if (chartRequest->kind() != ChartRequest::Kind::Properties) return;
    for (const auto& waiting : std::exchange(mWaitingForPeriods, {})) failChartRequest(waiting, error);
}

void ChartProcessor::takeProperties(const InitChartsResponse& answer) {
    const auto* offers = mModel.mainGroup().get<model::OffersTable>();
    for (auto& instrument : answer.instruments->instruments) {
        // An instrument without an offer keeps the point size that came with the answer.
        if (const auto offer = offers->findOffer(instrument.name)) instrument.pointSize = offer->pip();
    }
    mPeriods = answer.periods;
    auto& properties = mModel.properties();
    // Support can only be taken away here: once false, it stays false whatever the answer says.
    properties.setVolumeSupported(properties.isVolumeSupported() && answer.tickVolumeSupported);
}

std::shared_ptr<ChartHistoryResponseData> ChartProcessor::readHistory(const QuilTradingResponse& answer) const {
    auto history = ChartHistoryProcessor::processHistory(answer.data().toText());
    history->lastMinuteVolume = base::toNumber(answer.getParameter(FixDefs::FLDTAG_LAST_MINUTE_VOLUME));
    // An empty parameter counts as missing and leaves lastMinute untouched.
    if (auto minute = answer.getParameter(FixDefs::FLDTAG_LAST_MINUTE); !minute.empty()) {
        history->lastMinute = std::move(minute);
    }
    return history;
}

}  // namespace net::quil
