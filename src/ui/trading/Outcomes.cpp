/*
 * Keeps commands that were sent together as a group until each has an outcome, and rows that are
 * gone until their end can be told. An answer goes through onAnswer to end, or waits for
 * onDealerDecided if the dealer may hold the order. When the last part has ended, the group leaves
 * mGroups, and reportLeft speaks for a page that was closed. A lost row waits in mRowEnds, where a
 * timer checks it against the pending parts and the tables before tell reports it. Through
 * mUncertain its sentence takes the topic of an earlier message about the command.
 */
#include "ui/trading/Outcomes.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "base/NumberText.h"
#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "ui/trading/ExecutionCheck.h"
#include "ui/trading/FailureText.h"
#include "ui/trading/OrderAnswer.h"
#include "ui/trading/RemovalText.h"
#include "ui/trading/TableTrust.h"

namespace ui {

namespace {

constexpr std::chrono::milliseconds quickAnswer{1000};  // needs no notice before it
constexpr std::chrono::milliseconds rowCheckPeriod{100};

// Table type and key value together, so that an order and a position with the same number stay
// apart, while two references to the same row give the same text.
std::string keyOf(const model::Row& row) {
    return base::toText(static_cast<int>(row.table().type())) + " " + row.getString(row.table().keyField());
}

std::string aboutEarlierPage(std::string_view text) {
    return base::localizedText("MsgAboutEarlierPage", {std::string(base::StringUtils::trim(text))});
}

bool hasFailed(const Errand& errand) { return errand.command->status() == model::CommandStatus::FAILED; }
bool isRefusedByServer(const Errand& errand) {
    return hasFailed(errand) && failureOf(*errand.command).kind == model::TradingError::Kind::refused;
}

// The row whose end explains why the command came to nothing; null if there is none. A closing of several positions
// is explained only if none of them is left.
model::RowRef lostRow(const Errand& errand) {
    const auto gone = std::ranges::find_if(errand.rows, isGone);
    const bool explains =
        gone != errand.rows.end() && (!errand.endsRows || std::ranges::all_of(errand.rows, isGone));
    return explains ? *gone : nullptr;
}

// With what the trader must know before he tries again.
std::string failureText(const auto& errands) {
    std::string text;
    std::vector<model::RowRef> notClosed;
    bool isPartlyPlaced = false;
    std::size_t closings = 0;
    for (const Errand& each : errands) {
        isPartlyPlaced |= hasOpenedSomething(*each.command);
        if (each.endsRows) closings += each.rows.size();
        if (!hasFailed(each)) continue;
        text = failureOf(*each.command).message;
        notClosed.insert(notClosed.end(), each.rows.begin(), each.rows.end());
    }
    if (isPartlyPlaced) return base::localizedText("MsgOrdersPartlyPlaced") + "\n" + text;
    // Closings that succeeded count as well: if one of two single closings fails, closings is 2,
    // and the text names the ticket of the failed one alone.
    if (closings < 2) return text;
    return base::localizedText("MsgClosingNotConfirmed", {ticketsOf(notClosed)}) + "\n" + text;
}

}  // namespace

Outcomes::Outcomes(std::shared_ptr<IAlertFactory> alerts, std::shared_ptr<net::ITradingSession> session)
    : mAlerts(std::move(alerts)), mSession(std::move(session)) {}

Outcomes::~Outcomes() = default;

void Outcomes::onLeavingSession() {
    mIsLeaving = true;
    // The told functions of the waiting rows are dropped without a call, and onRowGone takes no
    // more rows from here on.
    mRowEnds.clear();
    for (auto& each : mGroups) each.notice.end();
}

// ---- commands

std::string Outcomes::newTopic() { return "command " + base::toText(++mLastTopic); }

void Outcomes::follow(std::vector<Errand> errands, Refused refused) {
    if (errands.empty()) return;
    const auto group = mGroups.emplace(mGroups.end());
    group->refused = std::move(refused);
    group->topic = newTopic();
    for (auto& errand : errands) {
        auto& part = group->parts.emplace_back(Part{std::move(errand)});
        // The listener keeps an iterator and a reference into the lists. Both stay valid while
        // other groups come and go, which a vector would not guarantee.
        const auto react = [this, group, &part](auto&) { onAnswer(group, part); };
        part.completed = part.command->addStatusListener(model::CommandStatus::COMPLETED, react);
        part.failed = part.command->addStatusListener(model::CommandStatus::FAILED, react);
    }
}

Outcomes::Groups::iterator Outcomes::groupOf(const Command& command) {
    return std::ranges::find_if(mGroups, [&command](const Group& group) {
        return std::ranges::any_of(group.parts, [&](auto& part) { return part.command.get() == &command; });
    });
}

void Outcomes::onAnswer(Groups::iterator group, Part& part) {
    const OrderAnswer answer(*part.command);
    // The part stays pending under this order id, which holds back its group and the ends of its
    // rows until onDealerDecided gets the same id.
    if (answer.isPerhapsHeld)
        part.heldOrderId = answer.orderId;
    else
        end(group, part, !hasFailed(part), false);
}

void Outcomes::onDealerDecided(std::string_view orderId, bool isCarriedOut, std::string text) {
    const bool isTold = !text.empty();
    const auto tell = [&](Group& group) {
        // What was said of another order that was sent with it stays, unless it is the same.
        if (!group.decision.empty() && text != group.decision) group.topic = newTopic();
        group.decision = text;
        mAlerts->information(std::move(text), {}, group.topic);
    };
    for (auto group = mGroups.begin(); group != mGroups.end(); ++group) {
        const auto part = std::ranges::find(group->parts, orderId, &Part::heldOrderId);
        if (part == group->parts.end()) continue;
        // If the order was not carried out because its row is gone, the sentence about the row
        // replaces the dealer's text.
        if (const auto lost = isCarriedOut ? nullptr : ui::lostRow(*part))
            onRowGone(lost);
        else if (isTold)
            tell(*group);
        // The loop must stop here, because end may take the group out of mGroups and destroy it.
        return end(group, *part, isCarriedOut, isTold);
    }
    mAlerts->information(std::move(text));
}

void Outcomes::end(Groups::iterator group, Part& part, bool isCarriedOut, bool isTold) {
    part.isPending = false;
    part.isUntold = isCarriedOut && !isTold;
    for (const auto& row : part.rows) {
        // The command itself explains why these rows vanish, so tell will not report them again.
        if (isCarriedOut && part.endsRows) setKnown(row);
        // What the trader has entered is not lost, or perhaps not.
        if (const auto rowEnd = findEnd(row); rowEnd != mRowEnds.end() && !isRefusedByServer(part))
            rowEnd->note.clear();
    }
    // This comes before the group is removed, so a listener that calls tellFailure still finds it.
    // For a page that was left, isUntold is false here, since reportLeft takes over.
    dispatch(CommandEndEvent(commandEnd, *part.command, isCarriedOut, part.isUntold && group->page == Page::open));
    if (std::ranges::any_of(group->parts, &Part::isPending)) return;
    Groups ended;
    // The local list keeps the group alive until this function returns, while groupOf no longer
    // finds it. The refused function can thus follow new commands without meeting the old group.
    ended.splice(ended.begin(), mGroups, group);
    if (group->refused && std::ranges::all_of(group->parts, isRefusedByServer)) group->refused();
    reportLeft(*group);
}

// ---- what the trader reads about them

// The same for all that have failed.
model::RowRef Outcomes::lostRow(const Group& group) const {
    model::RowRef lost;
    for (const auto& part : group.parts) {
        if (!hasFailed(part)) continue;
        // One failure without a lost row, or one before sending, is enough to give null. Of two
        // failed commands with one explained, the trader reads the failure text instead.
        const bool wasSent = failureOf(*part.command).kind != model::TradingError::Kind::notSent;
        lost = wasSent && !mIsLeaving ? ui::lostRow(part) : nullptr;
        if (!lost) return nullptr;
    }
    return lost;
}

// It may be followed by a certain sentence about a row.
std::string Outcomes::tellFailure(const Group& group, std::string text, IAlertFactory::CloseHandler closed) {
    bool isUncertain = false;
    for (const auto& part : group.parts) {
        if (!hasFailed(part) || failureOf(*part.command).kind != model::TradingError::Kind::unknown) continue;
        isUncertain = true;
        // When the end of this row is told later, tell takes this topic, and the certain sentence
        // follows the uncertain one.
        for (const auto& row : part.rows) mUncertain[keyOf(*row)] = group.topic;
    }
    mAlerts->error(std::move(text), std::move(closed), group.topic);
    return isUncertain ? group.topic : "";
}

std::string Outcomes::tellFailure(const Command& command, IAlertFactory::CloseHandler closed) {
    const auto group = groupOf(command);
    // The group may have ended already, or the command was never followed. Then its own message is
    // shown, without a topic.
    if (group == mGroups.end()) {
        mAlerts->error(failureOf(command).message, std::move(closed));
    } else if (const auto lost = lostRow(*group)) {
        onRowGone(lost);
    } else {
        return tellFailure(*group, failureText(group->parts), std::move(closed));
    }
    return {};
}

void Outcomes::leave(const Command& command) {
    const auto group = groupOf(command);
    if (group == mGroups.end()) return;
    // Set before the early return below, so that reportLeft still reports a result that arrives
    // later.
    group->page = Page::left;
    // A reconnect or a logout closes pages, too, and explains it itself.
    if (mIsLeaving || !mSession || isReconnecting(*mSession)) return;
    const auto& first = *group->parts.front().command;  // they leave together
    if (mSession->hasLeft(first)) {
        group->notice = mSession->dataModel().loop().after(quickAnswer, [this, topic = group->topic] {
            mAlerts->information(base::localizedText("MsgSentAlready"), {}, topic);
        });
        return;
    }
    // Set before the withdrawal: if that makes the command fail at once, reportLeft must already
    // see that the trader stopped it, and the group may not exist afterwards.
    group->page = Page::stopping;
    mSession->withdraw(first);
}

void Outcomes::leaveQuietly(const Command& command) {
    if (const auto group = groupOf(command); group != mGroups.end()) group->page = Page::leftQuietly;
}

void Outcomes::reportLeft(const Group& group) {
    if (group.page == Page::open) return;
    const auto failed = std::ranges::find_if(group.parts, hasFailed);
    if (failed == group.parts.end()) {
        // One part that was told, for example by the dealer's text, is enough to keep the general
        // sentence away.
        if (group.page == Page::leftQuietly || !std::ranges::all_of(group.parts, &Part::isUntold)) return;
        // It may be called long after the group is gone, so it holds copies of what it needs and
        // refers neither to the group nor to this object.
        const Tell tell = [alerts = mAlerts, topic = group.topic](const std::string& sentence) {
            const auto accepted = aboutEarlierPage(base::localizedText("MsgAcceptedMeanwhile"));
            alerts->information(sentence.empty() ? accepted : sentence, {}, topic);
        };
        if (!mDescribe || !mDescribe(*group.parts.front().command, tell)) tell("");
    } else if (const auto lost = lostRow(group)) {
        // A row's end then appears under the topic of the group, in place of a separate message.
        mUncertain[keyOf(*lost)] = group.topic;  // the notice that it was sent
        onRowGone(lost);
        // Must follow onRowGone, which makes the entry. The mark lets tell speak even if the end
        // of the row is already known.
        findEnd(lost)->isOfEarlierPage = group.page == Page::left;
    } else if (group.page == Page::stopping &&
               failureOf(*failed->command).kind == model::TradingError::Kind::notSent) {
        mAlerts->information(failureText(group.parts), {}, group.topic);
    } else {
        tellFailure(group, aboutEarlierPage(failureText(group.parts)));
    }
}

// ---- rows that are gone

Outcomes::RowEnds::iterator Outcomes::findEnd(const model::RowRef& row) {
    return std::ranges::find(mRowEnds, keyOf(*row), &RowEnd::key);
}

void Outcomes::setKnown(const model::RowRef& row) { mKnownEnds.insert(keyOf(*row)); }

void Outcomes::onRowGone(const model::RowRef& row, std::string note, std::function<void()> told) {
    if (!row || !mSession || mIsLeaving) return;
    auto& loop = mSession->dataModel().loop();
    auto end = findEnd(row);
    // A second report of the same row keeps the first deadline. It adds its told function, and its
    // note replaces the old one unless it is empty.
    if (end == mRowEnds.end())
        end = mRowEnds.insert(end,
                              {.row = row, .key = keyOf(*row), .deadline = loop.now() + ExecutionCheck::patience});
    if (!note.empty()) end->note = std::move(note);
    if (told) end->told.push_back(std::move(told));
    if (!mCheck) mCheck = loop.every(rowCheckPeriod, [this] { checkRows(); });
}

void Outcomes::checkRows() {
    RowEnds due;
    for (auto each = mRowEnds.begin(); each != mRowEnds.end();) {
        const auto end = each++;
        // The iterator has moved on before the splice takes its element away. Due rows leave the
        // list before they are told, because a told function may call onRowGone and change
        // mRowEnds.
        if (isDue(*end)) due.splice(due.end(), mRowEnds, end);
    }
    if (mRowEnds.empty()) mCheck.end();
    for (const auto& end : due) tell(end);
}

// All commands that may have caused it have an outcome, and the tables show whether an order was executed.
bool Outcomes::isDue(const RowEnd& end) const {
    // Keys are compared, not references, since a command and a page may hold the same row through
    // different references.
    const auto concerns = [&end](const Part& part) {
        return part.isPending &&
               std::ranges::any_of(part.rows, [&end](auto& row) { return keyOf(*row) == end.key; });
    };
    for (const auto& group : mGroups) {
        if (std::ranges::any_of(group.parts, concerns)) return false;
    }
    if (!areRowsCurrent(*mSession)) return false;
    // An order waits until its execution shows in the tables or its deadline passes; other rows
    // need no such wait. The deadline runs on while a command is pending, so the order may be due
    // as soon as that command ends.
    return end.row->table().type() != model::TableType::Orders ||
           mSession->dataModel().loop().now() >= end.deadline || isExecuted(*end.row);
}

void Outcomes::tell(const RowEnd& end) {
    // Taken out even if nothing is told below, so that a topic serves one row end at most.
    const auto uncertain = mUncertain.extract(end.key);
    // Checked again, because the row may be back in its table since it was reported.
    if (isMissing(end.row) && (end.isOfEarlierPage || !mKnownEnds.contains(end.key))) {
        setKnown(end.row);
        auto text = removalText(*end.row);
        if (!end.note.empty() && !uncertain && isExecuted(*end.row)) text += "\n" + end.note;
        mAlerts->information(end.isOfEarlierPage ? aboutEarlierPage(text) : std::move(text), {},
                             uncertain ? uncertain.mapped() : "");
    }
    // Called even when no message was needed, since the page waits for this before it closes.
    for (const auto& told : end.told) told();
}

}  // namespace ui
