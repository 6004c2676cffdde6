#include "ui/trading/LeftCommands.h"

#include "base/LocalizedText.h"
#include "base/StringUtils.h"
#include "model/commands/TradingCommandBunch.h"
#include "ui/contracts/IAlertFactory.h"

namespace ui {

LeftCommands::~LeftCommands() = default;

template <class Sent>
void LeftCommands::follow(const std::shared_ptr<Sent>& sent) {
    mEntries.push_back({.command = sent});
    const auto entry = std::prev(mEntries.end());
    entry->completed =
        sent->addStatusListener(model::CommandStatus::COMPLETED, [this, entry](auto&) { mEntries.erase(entry); });
    entry->failed = sent->addStatusListener(model::CommandStatus::FAILED, [this, entry](auto&) {
        const auto failed = std::static_pointer_cast<Sent>(entry->command);
        mEntries.erase(entry);
        tell(*failed);
    });
}

void LeftCommands::add(const std::shared_ptr<model::ITradingCommand>& command) { follow(command); }
void LeftCommands::add(const std::shared_ptr<model::TradingCommandBunch>& bunch) { follow(bunch); }

void LeftCommands::tell(const model::ITradingCommand& command) {
    const auto error = command.error();
    const auto message = error ? base::StringUtils::trim(error->message) : "";
    const auto text = base::localizedText("MsgOrderFailedMeanwhile", {std::string(message)});
    mAlerts->error(text);
}

void LeftCommands::tell(const model::TradingCommandBunch& bunch) {
    for (std::size_t i = 0; i < bunch.commandCount(); ++i) {
        const auto& command = *bunch.getCommand(i);
        if (command.status() == model::CommandStatus::FAILED) return tell(command);
    }
}

}  // namespace ui
