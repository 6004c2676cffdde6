/*
 * Keeps one logged action as a table row and builds its text on demand. The constructor stamps the
 * sent time, `follow` subscribes to the command's two final states, and whichever comes stores the
 * error and the completion time inside a row update. Only the resource id and the parameters are
 * stored, so the description follows a later change of the language or of the registry's amount
 * formatter.
 */
#include "model/history/CommandHistoryRecord.h"

#include <algorithm>
#include <utility>

#include "base/Convertor.h"
#include "base/ResourceManager.h"
#include "base/TimeZoneManager.h"
#include "model/commands/ITradingCommand.h"
#include "model/history/CommandHistoryRegistry.h"
#include "model/resources/Bundles.h"

namespace model {

CommandHistoryRecord::CommandHistoryRecord(CommandHistoryRegistry& registry,
                                           std::shared_ptr<ITradingCommand> command,
                                           std::string_view nameResourceId)
    : Row(registry),
      mCommand(std::move(command)),
      mNameResourceId(nameResourceId),
      mSentTime(base::TimeZoneManager::instance().deviceTime()) {
    if (!mCommand) mCompletedTime = mSentTime;
}

// Kept apart from the constructor because `onFinished` calls `shared_from_this`, which needs a
// shared pointer that already owns the record.
void CommandHistoryRecord::follow() {
    if (!mCommand) return;
    mSubscriptions = {mCommand->addStatusListener(CommandStatus::COMPLETED, [this](auto&) { onFinished(); }),
                      mCommand->addStatusListener(CommandStatus::FAILED, [this](auto&) { onFinished(); })};
}

const RowFields& CommandHistoryRecord::fields() const {
    using Record = CommandHistoryRecord;
    static constexpr RowField table[] = {
        field<&Record::nameResourceId>("nameResourceId"),
        field<&Record::description>("description"),
        field<&Record::sentTime>("sentTime"),
        field<&Record::completedTime>("completedTime"),
        field<&Record::error>("error"),
        field<&Record::status>("status"),
    };
    static const RowFields fields(table);
    return fields;
}

// Read from the command at each call, so no stored copy can fall behind it.
CommandStatus CommandHistoryRecord::status() const {
    return mCommand ? mCommand->status() : CommandStatus::COMPLETED;
}

// The position is capped at the present count: with two parameters, position 5 becomes 2 and the
// new one goes last.
void CommandHistoryRecord::addDescriptionParamAt(CommandHistoryParam parameter, std::size_t position) {
    const auto offset = static_cast<std::ptrdiff_t>(std::min(position, mParameters.size()));
    mParameters.insert(mParameters.begin() + offset, std::move(parameter));
}

void CommandHistoryRecord::onFinished() {
    auto self = shared_from_this();  // a listener may empty the log
    // The fields change between the start and the finish of the row update, so both calls must
    // enclose every assignment.
    table().startRowUpdate(self);
    if (auto error = mCommand->error()) mError = error->message;
    mCompletedTime = base::TimeZoneManager::instance().deviceTime();
    mSubscriptions = {};
    table().finishRowUpdate(self);
}

// An unknown resource id gives an empty text. Without parameters the text is returned unfilled,
// even if it has placeholders.
std::string CommandHistoryRecord::description() const {
    auto text = Bundles::getHistoryString(mNameResourceId);
    if (!text || text->empty() || mParameters.empty()) return text.value_or("");
    if (mAppendParameters) {
        // The first pass takes " (" and leaves ", " for the later ones, so "Order" with 7 and 8
        // becomes "Order (7, 8)".
        const char* separator = " (";
        for (auto& parameter : mParameters)
            text->append(std::exchange(separator, ", ")).append(parameterText(parameter));
        return *text + ")";
    }
    std::vector<std::string> values{""};  // placeholders count from "{1}"
    for (auto& parameter : mParameters) values.push_back(parameterText(parameter));
    return base::ResourceManager::fill(*text, values);
}

std::string CommandHistoryRecord::parameterText(const CommandHistoryParam& parameter) const {
    auto& value = parameter.value;
    switch (parameter.type) {
        case CommandHistoryParamType::STRING:
            return value.toText();
        case CommandHistoryParamType::RATE:
            return base::Convertor::toPriceString(value.toNumber(), parameter.fractionDigits);
        case CommandHistoryParamType::AMOUNT:
            return amountToString(value.toNumber());
        case CommandHistoryParamType::DATE:
            return base::Convertor::toDateTimeString(value.time() ? std::optional(*value.time()) : std::nullopt);
        case CommandHistoryParamType::RESOURCE_ID:
            return Bundles::getHistoryString(value.toText()).value_or("");
    }
    return {};
}

// With a formatter, 250000 units are passed on as 250 thousands; without one they read "250K". The
// cast holds because the constructor accepts no other kind of table.
std::string CommandHistoryRecord::amountToString(double amount) const {
    auto& formatter = static_cast<CommandHistoryRegistry&>(table()).amountFormatter();
    return formatter ? formatter->formatAmountK(amount / 1000)
                     : base::Convertor::toAmountString(amount, 1000, 0) + "K";
}

}  // namespace model
