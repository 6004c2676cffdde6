/*
 * Checks the log of the user's commands: the sentence each record shows, which records are
 * refused, and how a record takes over the end of its command. A record is added with a command
 * that is still running; finishing the command then sets status, error and time in the record. The
 * sentences come from text resources whose placeholders are numbers of the record's parameters.
 */
#include "model/history/CommandHistoryRegistry.h"

#include "ModelFixture.h"
#include "TestCommand.h"
#include "base/ResourceManager.h"
#include "model/enums/SymbolSubscriptionType.h"
#include "model/history/CommandHistoryRecord.h"

namespace model {

namespace {

class CommandHistoryTest : public ModelFixture {
protected:
    // The log refuses orders for an unknown symbol or account, so one of each has to exist before
    // a test adds records.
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

    // The log must have a row, and the cast relies on its rows being history records.
    std::shared_ptr<CommandHistoryRecord> last() {
        return std::static_pointer_cast<CommandHistoryRecord>(log.rows().all().back());
    }
    void setText(std::string_view id, std::string_view text) {
        base::ResourceManager::instance().setText("en_US", "fxrvTextResources", id, text);
    }

    CommandHistoryRegistry& log = *model.commandRegistry();
    std::shared_ptr<TestCommand> command = std::make_shared<TestCommand>();
};

}  // namespace

TEST_F(CommandHistoryTest, describesAnOrderInTheUsersWords) {
    // The numbers pick parameters, in any order: {3} is the side, {4} the amount, {2} the symbol,
    // {1} the rate and {5} the account's name. {0} adds nothing to this sentence.
    setText("HistMarketOrder", "{3} {4} {2} at {1}, {5}{0}");
    setText("HistSold", "Sold");
    EXPECT_TRUE(log.addCreateMarketOrderRecord(command, 1.2345, "EUR/USD", MarketSide::SELL, 100000, "A1"));
    EXPECT_EQ(last()->description(), "Sold 100K EUR/USD at 1.2345, Main");
    EXPECT_FALSE(log.addCreateMarketOrderRecord(command, 1, "GBP/USD", MarketSide::SELL, 1, "A1"));
    EXPECT_FALSE(log.addCreateMarketOrderRecord(command, 1, "EUR/USD", MarketSide::SELL, 1, "A2"));
    EXPECT_FALSE(log.addCreateMarketOrderRecord(nullptr, 1, "EUR/USD", MarketSide::SELL, 1, "A1"));
    EXPECT_FALSE(log.addSubscribeRecord(command, "EUR/USD", 3));
    // The refused calls must not leave a row behind either.
    EXPECT_EQ(log.rowCount(), 1u);
}

TEST_F(CommandHistoryTest, aParameterCanBeInserted) {
    log.addRemoveFromOCORecord(command, "b");
    last()->addDescriptionParamAt({CommandHistoryParamType::STRING, "a"}, 0);
    // An index past the end appends instead of failing, so "b" gets "a" before it and "c" after
    // it.
    last()->addDescriptionParamAt({CommandHistoryParamType::STRING, "c"}, 9);
    std::string values;
    for (const auto& parameter : last()->parameters()) values += parameter.value.toText();
    EXPECT_EQ(values, "abc");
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

    auto late = std::make_shared<TestCommand>();
    log.addChangePasswordRecord(late);
    // The command is still running when its record goes, and finishing it afterwards must do no
    // harm.
    model.clearTables();  // a new login
    late->finish();
    // A login has no command to wait for, so its record is complete at once.
    log.addLogin();
    EXPECT_EQ(last()->status(), CommandStatus::COMPLETED);
    EXPECT_TRUE(last()->completedTime());
}

}  // namespace model
