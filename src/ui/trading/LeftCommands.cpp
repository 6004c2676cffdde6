#include "ui/trading/LeftCommands.h"

#include "base/LocalizedText.h"
#include "model/commands/TradingCommandBunch.h"
#include "ui/contracts/IAlertFactory.h"

namespace ui {

LeftCommands::~LeftCommands() = default;

template <class Sent>
void LeftCommands::follow(const std::shared_ptr<Sent>& sent,
                          std::function<std::string(const Sent&)> describeFailure) {
    mEntries.push_back({.command = sent});
    const auto entry = std::prev(mEntries.end());
    entry->completed =
        sent->addStatusListener(model::CommandStatus::COMPLETED, [this, entry](auto&) { mEntries.erase(entry); });
    entry->failed = sent->addStatusListener(model::CommandStatus::FAILED, [this, entry, describeFailure](auto&) {
        const auto failed = std::static_pointer_cast<Sent>(entry->command);
        const auto text = base::localizedText("MsgOrderFailedMeanwhile", {describeFailure(*failed)});
        mEntries.erase(entry);
        mAlerts->error(text);
    });
}

void LeftCommands::add(const std::shared_ptr<model::ITradingCommand>& command) {
    follow<model::ITradingCommand>(command, [](const auto& failed) { return failureText(failed); });
}

void LeftCommands::add(const std::shared_ptr<model::TradingCommandBunch>& bunch, FailureNote note) {
    follow<model::TradingCommandBunch>(bunch, [note = std::move(note)](const auto& failed) {
        return failureNoteLine(failed, note) + failureText(failed);
    });
}

}  // namespace ui
