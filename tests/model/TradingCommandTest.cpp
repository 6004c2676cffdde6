/*
 * Checks how the outcome of trading commands is gathered and read. A bunch is driven through
 * hand-finished commands to show when it notifies and with which status. Server answers are turned
 * into errors and text values, and the shared Parties instance is filled step by step to show the
 * window name it builds.
 */
#include <gtest/gtest.h>

#include "TestCommand.h"
#include "base/Context.h"
#include "base/Record.h"
#include "base/XmlNode.h"
#include "model/commands/ITradingResponse.h"
#include "model/commands/Parties.h"
#include "model/commands/ResponseProperties.h"
#include "model/commands/TradingCommandBunch.h"

namespace model {

TEST(TradingCommandBunchTest, announcesItselfOnceWithItsLastCommand) {
    TradingCommandBunch bunch;
    // A bunch without commands counts as completed.
    EXPECT_EQ(bunch.status(), CommandStatus::COMPLETED);
    std::string heard;
    auto completed = bunch.addStatusListener(CommandStatus::COMPLETED, [&](auto&) { heard += "completed "; });
    auto failed = bunch.addStatusListener(CommandStatus::FAILED, [&](auto&) { heard += "failed "; });
    auto a = std::make_shared<TestCommand>(), b = std::make_shared<TestCommand>();
    bunch.addCommand(a);
    bunch.addCommand(b);
    // The refusal is held back while b is still processing; the bunch announces nothing until its
    // last command ends.
    a->finish(TradingError{1, "Refused."});
    EXPECT_EQ(heard, "");
    EXPECT_EQ(bunch.status(), CommandStatus::PROCESSING);
    b->finish();
    // One failed command makes the whole bunch fail, even though the last one to finish succeeded.
    EXPECT_EQ(heard, "failed ");
}

TEST(TradingCommandTest, readsErrorsAndValuesOfAnswers) {
    auto answer = base::XmlNode::parse(
        "<Answer><ErrorMessage "
        "ErrorCode='x'><Message>No</Message><Message>money.</Message></ErrorMessage></Answer>");
    // The code 'x' is not a number and reads as 0, and the two Message elements are joined with a
    // space.
    EXPECT_EQ(TradingError::fromResponseXML(*answer.value()), (TradingError{0, "No money."}));
    EXPECT_EQ(TradingError::fromResponseXML(*base::XmlNode::element("Answer")), std::nullopt);

    struct Response : ITradingResponse {
        base::Value data() const override {
            return std::make_shared<base::Record>(base::Record{{"OrderId", 17}, {"TradeID", ""}});
        }
    } response;
    // Numbers come back as text, so 17 gives "17". The fallback applies to a missing field only:
    // the empty TradeID stays empty.
    EXPECT_EQ(ResponseProperties::getString(&response, "OrderId", "none"), "17");
    EXPECT_EQ(ResponseProperties::getString(&response, "TradeID", "none"), "");
    EXPECT_EQ(ResponseProperties::getString(&response, "Other", "none"), "none");
    // A null response is allowed and gives the fallback, which is empty by default.
    EXPECT_EQ(ResponseProperties::getString(nullptr, "OrderId"), "");
}

TEST(PartiesTest, namesTheWindowOfTheNextOrder) {
    base::Context context;
    auto& parties = Parties::instance();
    parties.makerDomain = "maker";
    parties.applicationName = "App";
    EXPECT_EQ(parties.build(), "[maker,C,13,App,4,d,4001]");
    parties.originatorWindow = "DLG";
    // The originator window adds two more fields at the end; without it they are left out
    // altogether.
    EXPECT_EQ(parties.build(), "[maker,C,13,App,4,d,4001,DLG,4004]");
}

}  // namespace model
