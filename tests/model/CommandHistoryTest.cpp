#include "model/history/CommandHistoryRegistry.h"

#include "ModelFixture.h"
#include "base/ResourceManager.h"
#include "model/commands/ITradingCommand.h"
#include "model/enums/SymbolSubscriptionType.h"
#include "model/history/CommandHistoryRecord.h"

namespace model {

namespace {

struct LoggedCommand : ITradingCommand, base::EventDispatcher, std::enable_shared_from_this<LoggedCommand> {
    CommandStatus state = CommandStatus::PROCESSING;
    std::optional<TradingError> failure;

    CommandStatus status() const override { return state; }
    CommandType type() const override { return CommandType::OpenTrade; }
    std::optional<TradingError> error() const override { return failure; }
    std::shared_ptr<ITradingRequest> request() const override { return nullptr; }
    std::shared_ptr<ITradingResponse> response() const override { return nullptr; }
    base::Subscription addStatusListener(CommandStatus status, StatusHandler handler) override {
        return subscribe(status == CommandStatus::FAILED ? commandFailed : commandCompleted, std::move(handler));
    }
    void finish(std::optional<TradingError> error = {}) {
        failure = std::move(error);
        state = failure ? CommandStatus::FAILED : CommandStatus::COMPLETED;
        dispatch(CommandStatusEvent(failure ? commandFailed : commandCompleted, shared_from_this()));
    }
};

class CommandHistoryTest : public ModelFixture {
protected:
    CommandHistoryTest() {
        auto offer = model.offers()->createRow();
        offer->setObject("currency", "EUR/USD");
        offer->setObject("fractionDigits", 4);
        offer->setObject("contractSize", 1);
        model.offers()->addRow(offer);
        auto account = model.accounts()->createRow();
        account->setObject("accountId", "A1");
        account->setObject("accountName", "Main");
        model.accounts()->addRow(account);
    }

    std::shared_ptr<CommandHistoryRecord> last() {
        return std::static_pointer_cast<CommandHistoryRecord>(log.rows().all().back());
    }
    void setText(std::string_view id, std::string_view text) {
        base::ResourceManager::instance().setText("en_US", "fxrvTextResources", id, text);
    }

    CommandHistoryRegistry& log = *model.commandRegistry();
    std::shared_ptr<LoggedCommand> command = std::make_shared<LoggedCommand>();
};

}  // namespace

TEST_F(CommandHistoryTest, describesAnOrderInTheUsersWords) {
    setText("HistMarketOrder", "{3} {4} {2} at {1}, {5}{0}");
    setText("HistSold", "Sold");
    EXPECT_TRUE(log.addCreateMarketOrderRecord(command, 1.2345, "EUR/USD", MarketSide::SELL, 100000, "A1"));
    EXPECT_EQ(last()->description(), "Sold 100K EUR/USD at 1.2345, Main");
    EXPECT_FALSE(log.addCreateMarketOrderRecord(command, 1, "GBP/USD", MarketSide::SELL, 1, "A1"));
    EXPECT_FALSE(log.addCreateMarketOrderRecord(command, 1, "EUR/USD", MarketSide::SELL, 1, "A2"));
    EXPECT_FALSE(log.addCreateMarketOrderRecord(nullptr, 1, "EUR/USD", MarketSide::SELL, 1, "A1"));
    EXPECT_FALSE(log.addSubscribeRecord(command, "EUR/USD", 3));
    EXPECT_EQ(log.rowCount(), 1u);
}

TEST_F(CommandHistoryTest, recordsFollowTheirCommand) {
    log.addAddToOCORecord(command, "O7", 57);
    EXPECT_EQ(last()->nameResourceId(), "HistAddToOCO");
    EXPECT_EQ(last()->parameters().size(), 2u);
    EXPECT_EQ(last()->getObject("status"), base::Value("processing"));
    EXPECT_FALSE(last()->completedTime());
    command->finish(TradingError{5, "No such order."});
    EXPECT_EQ(last()->status(), CommandStatus::FAILED);
    EXPECT_EQ(last()->error(), "No such order.");
    EXPECT_TRUE(last()->completedTime());

    auto late = std::make_shared<LoggedCommand>();
    log.addChangePasswordRecord(late);
    model.clearTables();  // a new login
    late->finish();
    log.addLogin();
    EXPECT_EQ(last()->status(), CommandStatus::COMPLETED);
    EXPECT_TRUE(last()->completedTime());
}

}  // namespace model
