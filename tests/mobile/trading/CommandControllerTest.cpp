#include "mobile/trading/forms/CommandController.h"

#include <gtest/gtest.h>

#include "model/TestCommand.h"
#include "ui/dialogs/CommandDialogFixture.h"

namespace mobile {
namespace {

struct BunchSender final : CommandController {
    using CommandController::CommandController;
    using CommandController::isCommandProcessing;
    using CommandController::sendBunch;
};

using Answer = std::optional<model::TradingError>;  // none: the command succeeds

class SentBunches : public ui::CommandDialogFixture {
protected:
    SentBunches() { setText("MsgCommandNotSent", "Not sent"); }

    // Sends a command for each answer. The result, and the messages of the way there.
    std::string send(const std::vector<Answer>& answers) {
        const auto bunch = std::make_shared<model::TradingCommandBunch>();
        std::vector<std::shared_ptr<model::TestCommand>> commands;
        for (std::size_t i = 0; i < answers.size(); ++i)
            bunch->addCommand(commands.emplace_back(std::make_shared<model::TestCommand>()));
        alerts->shown.clear();
        std::string result;
        sender->sendBunch(bunch, [&](bool success) { result += success ? "completed" : "failed"; });
        for (std::size_t i = 0; i < answers.size(); ++i) {
            EXPECT_TRUE(result.empty() && sender->isCommandProcessing()) << i;
            commands[i]->finish(answers[i]);
        }
        EXPECT_FALSE(sender->isCommandProcessing());
        for (const auto& each : alerts->shown) result += ": " + each.text;
        return result;
    }

    std::shared_ptr<BunchSender> sender = std::make_shared<BunchSender>(environment);
};

TEST_F(SentBunches, EndOnceAndShowTheLastReason) {
    const model::TradingError noMargin{.message = "No margin"}, isClosed{.message = "Closed"}, silent;
    EXPECT_EQ(send({{}, {}}), "completed");
    EXPECT_EQ(send({noMargin, isClosed}), "failed: Closed");
    EXPECT_EQ(send({silent, silent}), "failed");
    EXPECT_EQ(send({}), "failed: Not sent");
}

// The trader reads why a bunch failed although its screen is gone.
TEST_F(SentBunches, AreFollowedWithoutTheirScreen) {
    const auto bunch = std::make_shared<model::TradingCommandBunch>();
    const auto command = std::make_shared<model::TestCommand>();
    bunch->addCommand(command);
    setText("MsgAboutEarlierPage", "Earlier: {0}");
    sender->sendBunch(bunch);
    sender.reset();
    command->finish(model::TradingError{.message = "No margin"});
    ASSERT_EQ(alerts->shown.size(), 1u);
    EXPECT_EQ(alerts->shown[0].text, "Earlier: No margin");
}

}  // namespace
}  // namespace mobile
