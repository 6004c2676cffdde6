// One line of the actions log: what the user did, when, and what became of it.
#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "base/Subscription.h"
#include "model/commands/CommandStatus.h"
#include "model/history/CommandHistoryParam.h"
#include "model/rows/Row.h"

namespace model {

class CommandHistoryRegistry;
class ITradingCommand;

class CommandHistoryRecord final : public Row {
public:
    // Without a command it is completed at once. With one it tracks the command's status after `follow` is called.
    CommandHistoryRecord(CommandHistoryRegistry& registry, std::shared_ptr<ITradingCommand> command,
                         std::string_view nameResourceId);
    void follow();

    const RowFields& fields() const override;

    const std::shared_ptr<ITradingCommand>& command() const { return mCommand; }
    const std::string& nameResourceId() const { return mNameResourceId; }
    CommandStatus status() const;
    const std::string& error() const { return mError; }
    std::optional<base::CivilTime> sentTime() const { return mSentTime; }            // on the device's clock
    std::optional<base::CivilTime> completedTime() const { return mCompletedTime; }  // likewise

    const std::vector<CommandHistoryParam>& parameters() const { return mParameters; }
    void addDescriptionParam(CommandHistoryParam parameter) { mParameters.push_back(std::move(parameter)); }
    void addDescriptionParamAt(CommandHistoryParam parameter, std::size_t position);  // past the end: appends

    // The parameters follow the text in parentheses instead of filling its placeholders.
    bool shouldAppendParameters() const { return mAppendParameters; }
    void setShouldAppendParameters(bool append) { mAppendParameters = append; }

    // In the present language. The text names the first parameter "{1}".
    std::string description() const;

private:
    void onFinished();
    std::string parameterText(const CommandHistoryParam& parameter) const;
    std::string amountToString(double amount) const;

    const std::shared_ptr<ITradingCommand> mCommand;
    const std::string mNameResourceId;
    bool mAppendParameters = false;
    std::string mError;
    std::optional<base::CivilTime> mSentTime;
    std::optional<base::CivilTime> mCompletedTime;
    std::vector<CommandHistoryParam> mParameters;
    std::array<base::Subscription, 2> mSubscriptions;
};

}  // namespace model
