/*
 * Checks when the queue lets commands leave, what ends them and which events it reports. The
 * fixture plays the session behind the queue: it posts commands, feeds answers back by request id
 * and collects sends and endings in one log. Messages land in a fake transport, time moves when a
 * test advances the loop, and a table poll is over when a test runs its callback. sent() and
 * takeLog() return what is new since their last call, so the order of the steps matters. The last
 * test mixes all of this at random.
 */
#include "net/quil/trading/CommandQueue.h"

#include <random>

#include <gtest/gtest.h>

#include "base/ResourceManager.h"
#include "model/ModelFixture.h"
#include "net/quil/FakeMessageTransport.h"
#include "net/quil/message/FixDefs.h"
#include "net/quil/trading/ICommandSession.h"
#include "net/quil/trading/QuilTradingResponse.h"
#include "net/quil/trading/TradingRequest.h"
#include "net/session/TradingCommand.h"

namespace net::quil {
namespace {

using namespace std::chrono_literals;
using model::CommandStatus;

InputObjectRef received(const Message& message) { return InputObjectFactory::create(message); }

// 112 ties the answer to its request. The refusal comes out of the queue as "No money": the code
// in front and the line break are cut off.
std::shared_ptr<Message> answerTo(const std::string& id, bool refused = false) {
    auto message = std::make_shared<Message>(refused ? "U52" : "U55");
    message->setStringValue("112", id);
    if (refused) message->setStringValue("9029", "ORA-20001:No money\n");
    return message;
}

class CommandQueueTest : public model::ModelFixture, public ICommandSession {
protected:
    using CommandRef = std::shared_ptr<TradingCommand>;

    CommandQueueTest() {
        // Endings without an answer from the server take their texts from these resources.
        auto& texts = base::ResourceManager::instance();
        texts.setText("en_US", "fxrvTextResources", "IDERRORA_20104", "no answer");
        texts.setText("en_US", "fxrvTextResources", "MsgCommandNotSent", "not sent");
        texts.setText("en_US", "fxrvTextResources", "MsgCommandWithdrawn", "stopped");
        newQueue();
    }
    // Closing ends what is still open, and the listeners then write into the log, so it has to
    // happen while the members exist.
    ~CommandQueueTest() override { queue->close(); }

    void newQueue(RequestKind kind = RequestKind::table) {
        // Takes the current transport, so a test that replaces the transport has to call this
        // again.
        queue = std::make_shared<CommandQueue>(loop, *this, model.properties(), transport, kind);
        queue->setAsync(false);
    }

    // Its name is its command id. How it ends is written into the log.
    CommandRef command(int name, std::int32_t contingency = model::ContingencyType::Undefined,
                       model::CommandType type = model::CommandType::OpenTrade) {
        auto request = std::make_shared<TradingRequest>(name);
        request->setContingencyType(contingency);
        auto command = std::make_shared<TradingCommand>(request, type);
        // Both endings are heard, so a command that ended twice would show twice in the log.
        for (const auto status : {CommandStatus::COMPLETED, CommandStatus::FAILED}) {
            listeners.push_back(command->addStatusListener(status, [this, name](model::CommandStatusEvent& event) {
                const auto error = event.command->error();
                log += std::to_string(name) + (error ? ":" + error->message : ":done") + " ";
            }));
        }
        return command;
    }
    // A private command is not announced: the log gets its ending without "sent" and "finished".
    void post(int name, bool isPrivate = true) { queue->postCommand(command(name), isPrivate); }
    std::shared_ptr<model::TradingCommandBunch> bunch(std::initializer_list<int> names) {
        auto bunch = std::make_shared<model::TradingCommandBunch>();
        for (const int name : names) bunch->addCommand(command(name));
        return bunch;
    }
    // The messages since the last call, by their commands.
    std::string sent() {
        std::string names;
        for (; seen < transport->posted.size(); ++seen) {
            names += transport->posted[seen]->getStringValue("9028").value_or("") + " ";
        }
        return names;
    }
    // The number counts request ids, not names. The two agree while commands go out in the order
    // of their names, but in BatchesByKind S-1 is a whole batch. For a single answer the result
    // tells whether a command was still waiting for it.
    bool answer(int number, bool refused = false) {
        return queue->processObject(received(*answerTo("S-" + std::to_string(number), refused)));
    }
    std::string takeLog() { return std::exchange(log, {}); }

public:
    std::shared_ptr<model::ITradingResponse> createResponse(const Command&, const InputObjectRef& answer) override {
        return std::make_shared<QuilTradingResponse>(answer);
    }
    // The status has to be settled before this call. A command that ran out of time passes through
    // here like an answered one.
    void processCommandResponse(const Command& command) override {
        EXPECT_NE(command->status(), CommandStatus::PROCESSING);
        ++processed;
    }
    void onCommandSent(const Command&) override { log += "sent "; }
    void onCommandFinished(const Command&) override { log += "finished "; }

protected:
    // Shared with the queue. Tests steer it through loggedIn, waiting and onPost, and read posted
    // and afterPoll.
    std::shared_ptr<FakeMessageTransport> transport = std::make_shared<FakeMessageTransport>();
    std::shared_ptr<CommandQueue> queue;
    std::vector<base::Subscription> listeners;
    std::string log;
    std::size_t seen = 0;
    int processed = 0;
};

TEST_F(CommandQueueTest, OneAfterTheOther) {
    for (const int name : {1, 2, 3, 4}) post(name);
    EXPECT_EQ(sent(), "1 ");
    // Unknown, repeated and late ids are turned down without disturbing the command under way.
    EXPECT_FALSE(answer(7));
    EXPECT_TRUE(answer(1));
    EXPECT_FALSE(answer(1));
    EXPECT_EQ(sent(), "2 ");
    // A refusal makes room for the next command just as a success does.
    EXPECT_TRUE(answer(2, true));
    EXPECT_EQ(sent(), "3 ");
    loop.advance(40s);
    EXPECT_EQ(sent(), "4 ");
    EXPECT_FALSE(answer(3));  // too late
    answer(4);
    EXPECT_EQ(takeLog(), "1:done 2:No money 3:no answer 4:done ");
    EXPECT_TRUE(queue->isEmpty());
    EXPECT_EQ(processed, 4);
}

TEST_F(CommandQueueTest, AllAtOnceWhenAsynchronous) {
    post(1);
    post(2);
    // The switch does not release 2, which already waits. 3 is posted afterwards and leaves at
    // once, 2 still needs the answer to 1.
    queue->setAsync(true);
    post(3);
    EXPECT_EQ(sent(), "1 3 ");
    answer(1);
    EXPECT_EQ(sent(), "2 ");
}

TEST_F(CommandQueueTest, TheFirstAnswerToABunchReleasesTheNextOne) {
    // A bunch leaves as a whole, so three messages are out before the first answer. 4 is looked
    // for after the answers to 2, 1 and 3.
    queue->postBunch(bunch({1, 2, 3}), true);
    queue->postBunch(bunch({}), true);  // must not stop those behind it
    post(4);
    EXPECT_EQ(sent(), "1 2 3 ");
    answer(2);
    answer(1);
    answer(3);
    EXPECT_EQ(sent(), "4 ");
}

TEST_F(CommandQueueTest, AnnouncesWhatOthersSend) {
    // The announcements enclose the command's own listener: "sent" before it, "finished" after it,
    // for a refusal too.
    post(1, false);
    answer(1);
    post(2, true);
    answer(2);
    post(3, false);
    answer(3, true);
    EXPECT_EQ(takeLog(), "sent 1:done finished 2:done sent 3:No money finished ");
}

// They show why it was refused. Other commands do not wait with it.
TEST_F(CommandQueueTest, ARefusalThatMayMeanALostRowWaitsForTheTables) {
    // Posts twice on purpose: a command under way is not sent again, and "sent" appears once.
    const auto postDeletion = [this](int name) {
        const auto deletion = command(name, model::ContingencyType::Undefined, model::CommandType::DeleteOrder);
        queue->postCommand(deletion, false);
        queue->postCommand(deletion, false);
        return deletion;
    };
    const auto first = postDeletion(1);
    post(2);
    // This refusal is held back until the table poll is through, yet it makes room, and 2 leaves.
    // Posting the first once more changes nothing. 2 opens a trade, so its refusal counts at once.
    answer(1, true);
    queue->postCommand(first, false);
    answer(2, true);
    EXPECT_EQ(sent(), "1 2 ");
    EXPECT_EQ(takeLog(), "sent 2:No money ");
    ASSERT_EQ(transport->afterPoll.size(), 1u);
    transport->afterPoll.front()();
    EXPECT_EQ(takeLog(), "1:No money finished ");

    postDeletion(3);
    answer(3, true);
    // The callback is not run this time, so the queue's own patience has to end the command.
    loop.advance(CommandQueue::TABLE_PATIENCE);
    EXPECT_EQ(takeLog(), "sent 3:No money finished ") << "the poll has failed";

    postDeletion(4);
    answer(4, true);
    // The refusal had already arrived, so closing ends the command with the server's text and not
    // with "no answer".
    queue->close();
    EXPECT_EQ(takeLog(), "sent 4:No money finished ");
    // The callbacks of all three deletions are still in the list. Run this late, they must not end
    // a command a second time.
    for (const auto& polled : transport->afterPoll) polled();
    EXPECT_EQ(takeLog(), "");
}

TEST_F(CommandQueueTest, ACommandIsSentOnce) {
    const auto order = command(1);
    // Asynchronous, so that no queueing holds the repeats back. The third post comes after the end
    // and is ignored as well.
    queue->setAsync(true);
    queue->postCommand(order, false);
    queue->postCommand(order, false);
    answer(1);
    queue->postCommand(order, false);
    EXPECT_EQ(sent(), "1 ");
    EXPECT_EQ(takeLog(), "sent 1:done finished ");
}

TEST_F(CommandQueueTest, SaysWhetherACommandMayHaveReachedTheServer) {
    // 1 does not reach the transport at all, which is why sent() begins with 2 at the end.
    transport->loggedIn = false;
    post(1);
    EXPECT_EQ(takeLog(), "1:not sent ");
    transport->loggedIn = true;
    // Lists ids that were posted but are still in the client. When their time is up they count as
    // not sent, and the trader can tell them from commands the server may have carried out.
    transport->waiting = {"S-2"};
    post(2);
    loop.advance(40s);  // it never left the client
    EXPECT_EQ(takeLog(), "2:not sent ");
    post(3);
    post(4);
    // 3 has left and may have taken effect; 4 was still queued behind it. The two endings must
    // differ.
    queue->close();
    EXPECT_EQ(takeLog(), "3:no answer 4:not sent ");
    post(5);
    EXPECT_EQ(takeLog(), "5:not sent ");
    EXPECT_EQ(sent(), "2 3 ");
}

TEST_F(CommandQueueTest, TimeRunsForEachCommand) {
    // Shifts the command against the checks, which come at 10, 20, 30 and 40 seconds. It survives
    // the one at 30, so its own age counts, with a limit between 25 and 35 seconds.
    loop.advance(5s);
    post(1);  // 25 seconds old at the third check, 35 at the fourth
    loop.advance(25s);
    EXPECT_EQ(takeLog(), "");
    loop.advance(10s);
    EXPECT_EQ(takeLog(), "1:no answer ");
}

TEST_F(CommandQueueTest, TheTradersCommandsWaitForOneAnotherOnlyShortly) {
    newQueue(RequestKind::command);
    post(1);
    loop.advance(500ms);
    // Posted at 500 ms. At 1400 ms 2 and 3 have waited 900 ms and stay, at 1600 ms it is 1100 ms
    // and they leave: the wait runs from their own posting, not from that of 1.
    post(2);
    post(3);
    loop.advance(900ms);
    EXPECT_EQ(sent(), "1 ");
    loop.advance(200ms);
    EXPECT_EQ(sent(), "2 3 ");
    post(4);
    for (const int number : {1, 2, 3}) answer(number);
    EXPECT_EQ(sent(), "4 ") << "a prompt server gets them in their order";
}

TEST_F(CommandQueueTest, TheTradersCommandsLeaveSoonOrNever) {
    newQueue(RequestKind::command);
    // 1 and 2 stay in the client and are given up between 4.9 and 5.1 seconds. 3 of the same bunch
    // has left and goes on waiting for its answer.
    transport->waiting = {"S-1", "S-2"};
    queue->postBunch(bunch({1, 2, 3}), false);
    takeLog();
    loop.advance(4900ms);
    EXPECT_EQ(takeLog(), "");
    loop.advance(200ms);
    EXPECT_EQ(takeLog(), "1:not sent finished 2:not sent finished ");
    answer(3);

    post(4);
    post(5);
    // The answer to 4 still counts after ten minutes. 5 was queued behind it, is too old by now
    // and ends unsent instead of leaving late.
    loop.stall(10min);  // the device sleeps
    answer(4);
    EXPECT_EQ(sent(), "1 2 3 4 ");
    EXPECT_EQ(takeLog(), "3:done finished 4:done 5:not sent ");
}

TEST_F(CommandQueueTest, WhatHasNotLeftCanBeStopped) {
    newQueue(RequestKind::command);
    // Gives three states to stop from: 1 has left, 2 and 3 are posted but still in the client, 5
    // is queued.
    transport->waiting = {"S-2", "S-3"};
    const auto first = command(1), last = command(5);
    const auto several = bunch({2, 3});
    const auto postAll = [&] {
        queue->postCommand(first, false);
        // The pauses let the bunch go to the transport while 1 is unanswered.
        loop.advance(1s);
        queue->postBunch(several, false);
        loop.advance(1s);
        queue->postCommand(last, false);
    };
    postAll();
    takeLog();
    std::string left;
    for (const auto& each : {first, last}) {
        left += queue->hasLeft(*each) ? "yes " : "no ";
        // For 1 this has no effect: it has left and stays PROCESSING.
        queue->withdraw(*each);
    }
    EXPECT_FALSE(queue->hasLeft(*several->getCommand(0)));
    // Naming 2 stops the whole bunch, 3 included. 5 had not been announced as sent, so it ends
    // without "finished".
    queue->withdraw(*several->getCommand(0));
    EXPECT_EQ(left, "yes no ");
    EXPECT_EQ(takeLog(), "5:stopped 2:stopped finished 3:stopped finished ");
    EXPECT_EQ(first->status(), CommandStatus::PROCESSING);
    EXPECT_EQ(last->error()->kind, model::TradingError::Kind::notSent);
    // Neither the stopped commands nor 1 may leave a second time.
    postAll();
    EXPECT_EQ(sent(), "1 2 3 ");
}

TEST_F(CommandQueueTest, BatchesByKind) {
    model.properties().setProperty("SupportBatchRequest", "true");
    auto orders = bunch({34, 34});
    // Another kind goes into a batch of its own, and both batches leave without an answer in
    // between. The ids run on: S-1 for the first batch, S-2 and S-3 for its parts, S-4 for the
    // second.
    orders->addCommand(command(131, model::ContingencyType::OCO));
    orders->setBunchResponseRequired(true);
    queue->postBunch(orders, true);
    ASSERT_EQ(transport->posted.size(), 2u);
    EXPECT_EQ(
        textOf(*transport->posted[0]),
        "35=U54.Batch.Req SID=S 112=S-1 262=S-1 336=T 625=U 9073=1 9028=34 9036=["
        "35=U54 SID=S 336=T 625=U 112=S-2 9028=34 9016=[9017=QID 9018=S-2|9017=QTXT 9018=WOLP] 9020=1|"
        "35=U54 SID=S 336=T 625=U 112=S-3 9028=34 9016=[9017=QID 9018=S-3|9017=QTXT 9018=WOLP] 9020=2] 372=U54");
    EXPECT_EQ(transport->posted[1]->getIntValue("1385"), model::ContingencyType::OCO);

    // One answer to all, with an unknown part, one that belongs to nobody and one that is missing.
    Message answers("U54.Batch");
    auto embedded = std::make_shared<FieldGroupList>();
    // S-3 ends its command, while S-2 is missing and stays open. The call returns false although
    // one part was used.
    for (const auto& part : {std::make_shared<Message>("?"), answerTo("S-9"), answerTo("S-3")}) embedded->put(part);
    answers.setListValue("9036", embedded);
    EXPECT_FALSE(queue->processObject(received(answers)));
    EXPECT_EQ(takeLog(), "34:done ");

    // Refusing the batch by its own id reaches the part still open. S-3 has ended and is left
    // alone.
    answer(1, true);  // the whole message is refused
    EXPECT_EQ(takeLog(), "34:No money ");
    answer(4, true);
    EXPECT_EQ(takeLog(), "131:No money ");
    // A failure decides the status of the bunch, though one of its commands was completed.
    EXPECT_EQ(orders->status(), CommandStatus::FAILED);
    EXPECT_TRUE(queue->isEmpty());
}

TEST_F(CommandQueueTest, TheAnswerMayComeInsideThePosting) {
    // The answer arrives before the posting has returned, so the queue must already know the
    // command by then. "sent" still comes first in the log, for a bunch even twice before the
    // first ending.
    transport->onPost = [this](const MessageRef& message) {
        queue->processObject(received(*answerTo(message->getStringValue("112").value(), true)));
    };
    post(1, false);
    queue->postBunch(bunch({2, 3}), false);
    EXPECT_EQ(takeLog(), "sent 1:No money finished sent sent 2:No money finished 3:No money finished ");
}

// Whatever happens in whatever order: each command ends once, with a text if it failed, and leaves at most once.
TEST_F(CommandQueueTest, EveryCommandEndsOnce) {
    for (unsigned seed = 0; seed < 50; ++seed) {
        std::mt19937 random(seed);
        const auto chance = [&](unsigned percent) { return random() % 100 < percent; };
        std::map<int, int> ends;
        std::vector<std::pair<int, CommandRef>> commands;
        std::vector<base::Subscription> subscriptions;
        // A fresh transport has no messages yet, so the ids are checked for each seed apart.
        transport = std::make_shared<FakeMessageTransport>();
        queue->close();
        newQueue();
        model.properties().setProperty("SupportBatchRequest", seed % 2 ? "true" : "false");

        // A std::function, because the listener inside calls make again. The bound of 200 commands
        // there keeps such chains finite.
        const std::function<CommandRef()> make = [&] {
            const int name = static_cast<int>(commands.size()) + 1;
            // Deletions bring in the refusals that wait for the tables.
            const auto type = chance(50) ? model::CommandType::OpenTrade : model::CommandType::DeleteOrder;
            auto made = std::make_shared<TradingCommand>(std::make_shared<TradingRequest>(34), type);
            commands.emplace_back(name, made);
            for (const auto status : {CommandStatus::COMPLETED, CommandStatus::FAILED}) {
                subscriptions.push_back(
                    made->addStatusListener(status, [&, name](model::CommandStatusEvent& event) {
                        ++ends[name];
                        if (const auto error = event.command->error()) EXPECT_FALSE(error->message.empty());
                        if (commands.size() < 200 && chance(20)) queue->postCommand(make(), chance(50));
                        if (chance(2)) queue->close();
                        // Drops the fixture's reference to the queue from inside its own callback.
                        // The commands left in it still have to end, as the last loop counts them
                        // too.
                        if (chance(2)) newQueue();
                    }));
            }
            return made;
        };
        const auto respond = [&](const MessageRef& message) {
            auto answer = answerTo(message->getStringValue("112").value(), chance(50));
            // Most batches are answered part by part with some parts missing, so the commands left
            // over have to end in another way.
            if (message->msgType() == "U54.Batch.Req" && chance(70)) {
                answer = std::make_shared<Message>("U54.Batch");
                auto parts = std::make_shared<FieldGroupList>();
                for (const auto& part : message->getListValue("9036")->groups()) {
                    if (chance(80)) parts->put(answerTo(part->getStringValue("112").value(), chance(30)));
                }
                answer->setListValue("9036", parts);
            }
            queue->processObject(received(*answer));
        };
        transport->onPost = [&](const MessageRef& message) {
            if (chance(10)) respond(message);
        };
        for (int step = 0; step < 60; ++step) {
            if (chance(40)) queue->postCommand(make(), chance(50));
            if (chance(20)) {
                auto several = std::make_shared<model::TradingCommandBunch>();
                for (int i = 0; i < 3; ++i) several->addCommand(make());
                queue->postBunch(several, chance(50));
            }
            if (chance(10)) queue->setAsync(!queue->isAsync());
            if (chance(10)) transport->loggedIn = !transport->loggedIn;
            if (chance(30)) loop.advance(7s);
            // Taken out of the transport first, because a callback may lead to new entries while
            // the loop runs.
            for (const auto& polled : std::exchange(transport->afterPoll, {})) polled();
            if (!transport->posted.empty() && chance(60)) {
                // Picks from all messages so far, so repeated and late answers occur, also for a
                // queue that has been replaced.
                respond(transport->posted[random() % transport->posted.size()]);
            }
        }
        // The handler refers to locals of this seed and has to go before they do.
        transport->onPost = nullptr;
        while (!queue->isEmpty()) queue->close();  // a listener may have made a new one
        std::set<std::string> ids;
        for (const auto& message : transport->posted) {
            const auto parts = message->getListValue("9036");
            // A batch counts by the ids of its parts. insert() gives false for an id seen before,
            // which would mean a second sending.
            if (!parts) EXPECT_TRUE(ids.insert(message->getStringValue("112").value()).second);
            for (std::size_t i = 0; parts && i < parts->size(); ++i) {
                EXPECT_TRUE(ids.insert(parts->groups()[i]->getStringValue("112").value()).second);
            }
        }
        // For a command that did not end, ends[name] creates a 0 and the comparison fails.
        for (const auto& [name, each] : commands)
            ASSERT_EQ(ends[name], 1) << "seed " << seed << " command " << name;
    }
}

}  // namespace
}  // namespace net::quil
