// Tells the trader what became of the commands that he has sent, and of the orders and positions on his pages:
// once, and only what is certain. There is one for each session.
//
// A page registers a command before it sends it. Later it reports that the command has failed, that the trader
// leaves before the answer, or that a row is gone, and chooses no sentence itself. While a command about a row has
// no outcome, the end of that row waits for it: the command may have caused it.
#pragma once

#include <chrono>
#include <functional>
#include <list>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>
#include <vector>

#include "base/EventDispatcher.h"
#include "base/Subscription.h"
#include "model/commands/ITradingCommand.h"
#include "model/rows/Row.h"
#include "ui/contracts/IAlertFactory.h"

namespace net {
class ITradingSession;
}

namespace ui {

// A command, and what it is about.
struct Errand {
    std::shared_ptr<model::ITradingCommand> command;
    std::vector<model::RowRef> rows = {};  // orders and positions; the one that explains most comes first
    bool endsRows = false;                 // if it is carried out, nothing is left of them
};

struct CommandEndEvent : base::Event {
    CommandEndEvent(base::EventType<CommandEndEvent> type, const model::ITradingCommand& command, bool isCarriedOut,
                    bool isUntold)
        : Event(type), command(command), isCarriedOut(isCarriedOut), isUntold(isUntold) {}

    const model::ITradingCommand& command;
    bool isCarriedOut;
    bool isUntold;  // ... and nobody has told the trader, nor will
};
inline constexpr base::EventType<CommandEndEvent> commandEnd{"commandEnd"};

class Outcomes : public base::EventDispatcher {
public:
    using Command = model::ITradingCommand;

    Outcomes(std::shared_ptr<IAlertFactory> alerts, std::shared_ptr<net::ITradingSession> session);
    ~Outcomes() override;

    // They are sent together. `refused` is called if the server refuses all of them.
    using Refused = std::function<void()>;
    void follow(std::vector<Errand> errands, Refused refused = {});
    // The command, or one that was sent with it, has failed while its page is open. `closed` is not called if the
    // trader reads what became of its row instead. Returns the topic of a message that the outcome is unknown, for
    // one that replaces it; else an empty text.
    std::string tellFailure(const Command& command, IAlertFactory::CloseHandler closed = {});
    // The trader leaves the page before the answer. What has not left the device is stopped; of the rest he reads
    // that it was sent, unless the answer comes at once, and then the result.
    void leave(const Command& command);
    // The same for a screen whose closing does not mean that he wants to stop it: he reads only of a failure.
    void leaveQuietly(const Command& command);

    // A row that a page shows is gone. The note follows if it was an order that has been executed, and not by a
    // command of the trader. `told` is called when the trader knows; the page may then close.
    void onRowGone(const model::RowRef& row, std::string note = {}, std::function<void()> told = {});
    void setKnown(const model::RowRef& row);  // the trader has read elsewhere that it is gone

    // The dealer has decided on an order. The text is empty if the trader's tables show the result.
    void onDealerDecided(std::string_view orderId, bool isCarriedOut, std::string text);
    // Who can say more about a carried out command than that the server has accepted it. It returns false if it
    // cannot, else it calls the function later, perhaps without a sentence.
    using Tell = std::function<void(const std::string& sentence)>;
    using Describe = std::function<bool(const Command& command, Tell tell)>;
    void setDescribe(Describe describe) { mDescribe = std::move(describe); }
    void onLeavingSession();  // what is closed from now on was not closed by the trader

private:
    enum class Page { open, left, leftQuietly, stopping };
    struct Part : Errand {
        bool isPending = true;
        bool isUntold = false;         // it was carried out, and the trader has not read that yet
        std::string heldOrderId = {};  // while the dealer decides
        base::Subscription completed = {}, failed = {};
    };
    struct Group {
        std::list<Part> parts;
        Refused refused;
        Page page = Page::open;
        std::string topic;
        std::string decision = {};  // the dealer's last one, as the trader has read it
        base::Subscription notice;
    };
    struct RowEnd {
        model::RowRef row;
        std::string key;
        std::chrono::milliseconds deadline;
        std::string note = {};
        std::vector<std::function<void()>> told = {};
        bool isOfEarlierPage = false;
    };
    using Groups = std::list<Group>;
    using RowEnds = std::list<RowEnd>;

    std::string newTopic();
    Groups::iterator groupOf(const Command& command);
    void onAnswer(Groups::iterator group, Part& part);
    void end(Groups::iterator group, Part& part, bool isCarriedOut, bool isTold);
    model::RowRef lostRow(const Group& group) const;
    std::string tellFailure(const Group& group, std::string text, IAlertFactory::CloseHandler closed = {});
    void reportLeft(const Group& group);
    RowEnds::iterator findEnd(const model::RowRef& row);
    void checkRows();
    bool isDue(const RowEnd& end) const;
    void tell(const RowEnd& end);

    const std::shared_ptr<IAlertFactory> mAlerts;
    const std::shared_ptr<net::ITradingSession> mSession;
    Describe mDescribe;
    bool mIsLeaving = false;
    int mLastTopic = 0;
    Groups mGroups;    // of commands without an outcome
    RowEnds mRowEnds;  // that are still to be told
    std::set<std::string, std::less<>> mKnownEnds;
    std::map<std::string, std::string> mUncertain;  // the topic of the message that may follow about a row
    base::Subscription mCheck;
};

}  // namespace ui
