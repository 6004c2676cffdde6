/*
 * Turns chart requests into commands and the server's answers into chart records. A properties
 * answer fills the maps of instruments and periods, and a history answer is decoded with the
 * precision and the period length found there, so properties have to be read before a history. The
 * status of the last properties command also settles the queue of local requests: completion
 * answers them, failure passes its error on to them.
 */
#include "net/vorn2/charts/ChartProcessor.h"

#include <array>
#include <cmath>
#include <cstdint>
#include <optional>
#include <string_view>

#include "base/Record.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "net/session/BinaryResponse.h"

namespace net::vorn2 {

namespace {

constexpr std::int32_t tickInterval = 1;
constexpr double minuteLength = 60'000;

// In milliseconds; 0 for years.
double lengthOf(const ChartPeriodData& period) {
    // Indexed by the interval code: code 4 with a duration of 2 gives 1000 * 86,400 * 2 =
    // 172,800,000. A month counts as 30 days. A negative code turns into a huge index and gives 0,
    // like other codes past the table.
    constexpr std::array seconds{0, 1, 60, 3'600, 86'400, 604'800, 2'592'000};
    const auto interval = static_cast<std::size_t>(period.interval);
    return interval < seconds.size() ? 1000.0 * seconds[interval] * period.duration : 0;
}

// Decodes the times of a history's bars, in their order.
class BarTimes {
public:
    // The base date counts milliseconds for ticks and minutes for bars, so a base of 1440 for bars
    // is 2 January 1990, 00:00.
    BarTimes(const ChartPeriodData& period, double baseDate)
        : mIsTick(period.interval == tickInterval),
          mStep(lengthOf(period)),
          mBase(baseDate * (mIsTick ? 1 : minuteLength) +
                static_cast<double>(ChartRequest::DATE_BASE.milliseconds())) {}

    // An offset of 0 means the period after the previous one. Else ticks count milliseconds from the previous tick,
    // and bars count minutes from the base.
    std::optional<base::CivilTime> next(double offset) {
        constexpr double latestTime = 1e15;
        // For one-minute bars the offsets 0, 0, 5 give the base, the base plus 1 minute and the
        // base plus 5 minutes.
        if (offset == 0) {
            mPrevious = mPrevious ? *mPrevious + mStep : mBase;
        } else {
            mPrevious = mIsTick ? mPrevious.value_or(mBase) + offset : mBase + offset * minuteLength;
        }
        // Casting a double that int64 cannot hold is undefined, so the range is tested first; the
        // negated comparison catches NaN as well. The refused value stays in `mPrevious`, and
        // later ticks count from it.
        if (!(std::abs(*mPrevious) < latestTime)) return std::nullopt;
        return base::CivilTime(static_cast<std::int64_t>(*mPrevious));
    }

private:
    const bool mIsTick;
    const double mStep, mBase;
    std::optional<double> mPrevious;
};

// A history that cannot be decoded still yields a response, with this record as its data.
base::Value chartError(const char* text) { return std::make_shared<ChartErrorResponseData>(text); }

base::Value chartAmounts() {
    return std::make_shared<base::Record>(
        base::Record{{"amounts", std::make_shared<base::ValueList>(std::vector<base::Value>{0})}});
}

}  // namespace

void ChartProcessor::sendRequest(const std::shared_ptr<ChartRequest>& request,
                                 std::weak_ptr<IRequestSender> sender) {
    const auto command = std::make_shared<ExternalCommand>(request, std::move(sender));
    const auto id = request->commandId();
    if (id == ChartRequest::CMD_PERIODS || id == ChartRequest::CMD_AMOUNTS) {
        mPendingCommands.push_back(command);
        // After a completed properties command no further event would come to release the queue,
        // so it is answered at once.
        if (mPropertiesCommand && mPropertiesCommand->status() == model::CommandStatus::COMPLETED)
            answerPendingCommands();
        return;
    }
    if (id == ChartRequest::CMD_PROPERTIES) {
        // The queue is tied to the newest properties command: listeners of the earlier one are
        // dropped, while requests already waiting stay queued for the new answer.
        mPropertiesCommand = command;
        mPropertiesStatus.clear();
        // Both listeners are added before the command is sent, so a status change during sending
        // is not missed.
        mPropertiesStatus +=
            command->addStatusListener(model::CommandStatus::COMPLETED, [this](auto&) { answerPendingCommands(); });
        mPropertiesStatus += command->addStatusListener(
            model::CommandStatus::FAILED, [this](auto& event) { failPendingCommands(*event.command->error()); });
    }
    mSend(command);
}

void ChartProcessor::answerPendingCommands() {
    // The queue is emptied before the first callback runs, so a request added by a callback goes
    // into a new vector and does not disturb this loop.
    for (const auto& command : std::exchange(mPendingCommands, {})) {
        // The cast holds because only `sendRequest` fills the queue, and it makes each command
        // from a ChartRequest.
        const bool wantsPeriods =
            static_cast<const ChartRequest&>(*command->request()).commandId() == ChartRequest::CMD_PERIODS;
        command->onCompleted(
            std::make_shared<BinaryResponse>(wantsPeriods ? base::Value(mPeriodsAnswer) : chartAmounts()));
    }
}

void ChartProcessor::failPendingCommands(const model::TradingError& error) {
    for (const auto& command : std::exchange(mPendingCommands, {})) command->onFailed(error);
}

std::shared_ptr<model::ITradingResponse> ChartProcessor::processChartResponse(const ChartRequest& request,
                                                                              const TransportMessage& answer) {
    // What is not a history is read as properties, since requests for periods and amounts are
    // never sent by `sendRequest`.
    const bool isHistory = request.commandId() == ChartRequest::CMD_HISTORY;
    return std::make_shared<BinaryResponse>(isHistory ? readHistory(answer) : readProperties(answer));
}

base::Value ChartProcessor::readProperties(const TransportMessage& answer) {
    const auto instruments = std::make_shared<ChartInstrumentResponseData>();
    // The list of periods starts afresh with each answer, but the maps are only added to or
    // overwritten, so entries of earlier answers remain known to `readHistory`.
    mPeriodsAnswer = std::make_shared<ChartPeriodResponseData>();
    for (const auto& group : answer.repeatingGroups()) {
        if (group.name() != "Instruments" && group.name() != "Periods") continue;
        for (const auto& entry : group.groups()) {
            if (entry->name() == "HistoryInstrument") {
                ChartInstrumentData instrument{entry->getString("Name"), entry->getInt("Precision"),
                                               entry->getInt("SortOrder")};
                // The point size comes from the offers table; without a row for the instrument it
                // keeps its initial value.
                if (const auto offer = mModel.offers()->findRow("currency", instrument.name))
                    instrument.pointSize = offer->getNumber("pip");
                instruments->instruments.push_back(mInstruments[instrument.name] = instrument);
            } else if (entry->name() == "HistoryPeriod") {
                const ChartPeriodData period{entry->getString("Id"), entry->getInt("Interval"),
                                             entry->getInt("Duration")};
                mPeriodsAnswer->periods.push_back(mPeriods[period.id] = period);
            }
        }
    }
    return instruments;
}

base::Value ChartProcessor::readHistory(const TransportMessage& answer) const {
    const auto instrument = mInstruments.find(answer.getString("Instrument"));
    if (instrument == mInstruments.end()) return chartError("Wrong instrument in chart response");
    const auto period = mPeriods.find(answer.getString("Period"));
    if (period == mPeriods.end()) return chartError("Wrong period in chart response");
    // A missing group is an error, while a group without entries gives an empty history.
    const auto* rates = answer.getRepeatingGroupByName("Rates");
    if (!rates) return chartError("No rates in price history chart response");

    // Prices are whole steps of the last decimal, relative to the base rate.
    const double stepsPerUnit = std::pow(10.0, instrument->second.precision);
    const double baseRate = answer.getNumber("BaseRate");
    BarTimes times(period->second, answer.getNumber("BaseDate"));
    const auto history = std::make_shared<ChartHistoryResponseData>();
    for (const auto& entry : rates->groups()) {
        // Entries have to be read in the server's order with one call of `next` each, because a
        // date of 0 is counted from the entry before.
        if (entry->name() != "PeriodRate") continue;
        const auto price = [&](std::string_view name) {
            // With a precision of 5, a base rate of 110000 and a value of 25, the price is 110025
            // / 100000 = 1.10025.
            return (baseRate + entry->getNumber(name)) / stepsPerUnit;
        };
        history->historyPeriods.push_back({times.next(entry->getNumber("Date")), price("BidOpen"), price("BidHigh"),
                                           price("BidLow"), price("BidClose"), price("AskOpen"), price("AskHigh"),
                                           price("AskLow"), price("AskClose")});
    }
    return history;
}

}  // namespace net::vorn2
