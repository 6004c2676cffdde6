/*
 * Runs one command to success and another to failure, and compares the notifications they cause.
 * Listeners and sender write into the same log, so the expected text fixes both their order and
 * their number. Calls that arrive after a command has ended must add nothing.
 */
#include <gtest/gtest.h>

#include "net/session/BinaryResponse.h"
#include "net/session/ExternalCommand.h"

namespace net {

struct CommandSender : IRequestSender {
    void onRequestCompleted(const std::shared_ptr<model::ITradingRequest>&,
                            const std::shared_ptr<model::ITradingResponse>& response) override {
        log += "sender " + response->data().toText() + ";";
    }
    void onRequestFailed(const std::shared_ptr<model::ITradingRequest>&,
                         const model::TradingError& error) override {
        log += "sender " + error.message + ";";
    }
    std::string log;
};

// A late answer to a command that has timed out must not tell the trader something else.
TEST(TradingCommandTest, endsOnceAndNotifiesItsListenersBeforeItsSender) {
    // The sender outlives both commands, so its log is taken and emptied after each round.
    const auto sender = std::make_shared<CommandSender>();
    for (const bool fails : {false, true}) {
        const auto command = std::make_shared<ExternalCommand>(nullptr, sender);
        const auto listen = [&](model::CommandStatusEvent& event) {
            // Looking at the response here shows that it is already set when listeners hear of the
            // completion.
            sender->log +=
                std::string(code(event.command->status())) + (event.command->response() ? " with data;" : ";");
        };
        const auto completed = command->addStatusListener(model::CommandStatus::COMPLETED, listen);
        const auto failed = command->addStatusListener(model::CommandStatus::FAILED, listen);
        const auto processing = command->addStatusListener(model::CommandStatus::PROCESSING, listen);
        // In the failing round onCompleted() comes too late as well. The PROCESSING listener stays
        // silent in both rounds.
        if (fails) command->onFailed({1, "refused"});
        command->onCompleted(std::make_shared<BinaryResponse>("data"));
        command->onFailed({2, "too late"});
        EXPECT_EQ(std::exchange(sender->log, {}),
                  fails ? "failed;sender refused;" : "completed with data;sender data;");
    }
}

}  // namespace net
