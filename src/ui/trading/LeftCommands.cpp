/*
 * Follows commands and bunches whose page the trader has left, and tells what became of them. Both
 * forms of add go through follow, which first tries to stop what has not left yet, and otherwise
 * keeps an entry with a listener for each outcome and a delayed notice. The listener that fires
 * removes the entry. A failure is reported at once, while a completion goes to onCompleted, which
 * waits for the dealer's decisions. The entries and mToldRows let tellsEndOf answer whether a
 * row's end is told here.
 */
#include "ui/trading/LeftCommands.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "base/StringUtils.h"
#include "model/FXDataModel.h"
#include "model/commands/TradingCommandBunch.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/trading/TableTrust.h"

namespace ui {

namespace {

constexpr std::chrono::milliseconds quickAnswer{1000};  // needs no notice before it

std::string aboutEarlierPage(std::string_view text) {
    return base::localizedText("MsgAboutEarlierPage", {std::string(base::StringUtils::trim(text))});
}

// Those of a bunch leave together.
const model::ITradingCommand& firstOf(const model::TradingCommandBunch& bunch) { return *bunch.getCommand(0); }
// Lets stop treat a single command and a bunch alike.
const model::ITradingCommand& firstOf(const model::ITradingCommand& command) { return command; }

}  // namespace

LeftCommands::LeftCommands(std::shared_ptr<IAlertFactory> alerts, std::shared_ptr<net::ITradingSession> session)
    : mAlerts(std::move(alerts)), mSession(std::move(session)) {}

LeftCommands::~LeftCommands() = default;

// From now on stop withdraws nothing and follow plans no notice. Notices already planned are
// ended, but the entries stay, so their outcomes are still reported.
void LeftCommands::onLeavingSession() {
    mIsLeaving = true;
    for (auto& each : mEntries) each.notice.end();
}

// True means that the matter is settled and told, so there is nothing to follow. It is false while
// leaving or reconnecting, without a session, or if the command has left already.
template <class Sent>
bool LeftCommands::stop(const Sent& sent) {
    if (mIsLeaving || !mSession || isReconnecting(*mSession) || mSession->hasLeft(firstOf(sent))) return false;
    mSession->withdraw(firstOf(sent));
    // Read after withdraw, so that it shows the error as it stands then. The kind notSent is told
    // as information in its own words, and another kind as an error about the earlier page.
    const auto failure = failureOf(sent);
    const bool isStopped = failure.kind == model::TradingError::Kind::notSent;
    report(isStopped ? failure.message : aboutEarlierPage(failure.message), !isStopped);
    return true;
}

// Does nothing for a command that is no longer processing. With reportsSuccess false only a
// failure is told: the command is not withdrawn, no notice is planned, and completion just removes
// the entry.
template <class Sent>
void LeftCommands::follow(const std::shared_ptr<Sent>& sent, RefusalReason reason,
                          std::function<std::string(const Sent&)> describeFailure, bool reportsSuccess, Rows rows,
                          RefusalReason partReason) {
    if (sent->status() != model::CommandStatus::PROCESSING || (reportsSuccess && stop(*sent))) return;
    mEntries.push_back({.command = sent, .rows = std::move(rows)});
    // Both listeners keep this iterator, so mEntries must be a container whose iterators survive
    // when other entries are added or removed.
    const auto entry = std::prev(mEntries.end());
    entry->completed =
        sent->addStatusListener(model::CommandStatus::COMPLETED, [this, entry, reason, reportsSuccess](auto&) {
            // The command and the rows are taken out first, because erase destroys the entry that
            // holds them.
            const auto completed = std::static_pointer_cast<Sent>(entry->command);
            const auto rows = std::move(entry->rows);
            mEntries.erase(entry);
            if (!reportsSuccess) return;
            // Noted before the dealer has decided; onCompleted takes the rows out again if an
            // order was not filled.
            mChangedRows.insert(mChangedRows.end(), rows.begin(), rows.end());
            if constexpr (std::is_same_v<Sent, model::TradingCommandBunch>) {
                std::vector<const model::ITradingCommand*> commands;
                for (std::size_t i = 0; i < completed->commandCount(); ++i)
                    commands.push_back(completed->getCommand(i).get());
                onCompleted(commands, reason, rows);
            } else {
                onCompleted({completed.get()}, reason, rows);
            }
        });
    // The text comes from reason, then from partReason if that knows nothing, and at last from
    // describeFailure. A known reason is shown as information and an unknown one as an error. The
    // first listener copied reason and this one moves it, so nothing after this may use it.
    entry->failed = sent->addStatusListener(
        model::CommandStatus::FAILED, [this, entry, reason = std::move(reason), partReason = std::move(partReason),
                                       describeFailure, reportsSuccess](auto&) {
            const auto failed = std::static_pointer_cast<Sent>(entry->command);
            auto known = reasonOf(failureOf(*failed), reason);
            if (known.empty()) known = reasonOf(failureOf(*failed), partReason);
            const bool isKnown = !known.empty();
            // A known reason already tells the end of a row; the call only notes that it is told.
            auto text = withEnd(isKnown ? "" : describeFailure(*failed), reason, entry->rows);
            if (isKnown) text = std::move(known);
            mEntries.erase(entry);
            // Where the end of the row has closed the page, the text needs no reminder of that page.
            report(isKnown && !reportsSuccess ? std::move(text) : aboutEarlierPage(text), !isKnown);
        });
    // A reconnect or a logout closes pages, too, and explains it itself.
    if (!reportsSuccess || mIsLeaving || !mSession || isReconnecting(*mSession)) return;
    // An answer after 400 ms removes the entry together with its notice, and the trader sees only
    // the outcome.
    entry->notice = mSession->dataModel().loop().after(
        quickAnswer, [this] { mAlerts->information(base::localizedText("MsgSentAlready")); });
}

// The body of follow is in this source, so the two types it serves are instantiated here. Another
// type of Sent needs a line of its own.
template void LeftCommands::follow(const std::shared_ptr<model::ITradingCommand>&, RefusalReason,
                                   std::function<std::string(const model::ITradingCommand&)>, bool, Rows,
                                   RefusalReason);
template void LeftCommands::follow(const std::shared_ptr<model::TradingCommandBunch>&, RefusalReason,
                                   std::function<std::string(const model::TradingCommandBunch&)>, bool, Rows,
                                   RefusalReason);

// The type is spelled out because it cannot be deduced from a lambda given for a std::function.
void LeftCommands::add(const std::shared_ptr<model::ITradingCommand>& command, RefusalReason reason, Rows rows) {
    follow<model::ITradingCommand>(
        command, std::move(reason), [](const auto& failed) { return failureOf(failed).message; }, true,
        std::move(rows));
}

// For a bunch the line made from the note comes before the message of the failure.
void LeftCommands::add(const std::shared_ptr<model::TradingCommandBunch>& bunch, RefusalReason reason,
                       FailureNote note, Rows rows, RefusalReason partReason) {
    follow<model::TradingCommandBunch>(
        bunch, std::move(reason),
        [note = std::move(note)](const auto& failed) {
            return failureNoteLine(failed, note) + failureOf(failed).message;
        },
        true, std::move(rows), std::move(partReason));
}

// True also for a row whose command is still being followed, before anything has been told.
bool LeftCommands::tellsEndOf(const model::RowRef& row) const {
    return contains(mToldRows, row) ||
           std::ranges::any_of(mEntries, [&row](const Entry& each) { return contains(each.rows, row); });
}

// A reference to a row that is gone locks to null, so it no longer matches an existing row.
bool LeftCommands::contains(const Rows& rows, const model::RowRef& row) {
    return std::ranges::any_of(rows, [&row](const auto& each) { return each.lock() == row; });
}

// Adds the end of the rows on a new line and notes that it is told. Without a reason, without rows
// or with an empty end, the text comes back unchanged and nothing is noted.
std::string LeftCommands::withEnd(const std::string& text, const RefusalReason& reason, const Rows& rows) {
    const auto end = reason && !rows.empty() ? reason() : "";
    if (end.empty()) return text;
    mToldRows.insert(mToldRows.end(), rows.begin(), rows.end());
    return text + "\n" + end;
}

// Reports success once every order that the dealer still holds is decided, and only if all were
// filled and none was told elsewhere. Without a dealer nothing is waited for, and the report comes
// at once.
void LeftCommands::onCompleted(const std::vector<const model::ITradingCommand*>& commands,
                               const RefusalReason& reason, const Rows& rows) {
    struct Undecided {
        std::size_t orders = 1;  // this function is the first to be waited for
        bool areFilled = true;
    };
    // Shared with the callback, since answers may come after this function has returned. With two
    // orders held the count goes from 1 to 3, falls to 2 at the end of the function, and reaches 0
    // with the second answer.
    const auto undecided = std::make_shared<Undecided>();
    const Settled settled = mLifetime.guard([this, undecided, reason, rows](bool isFilled, bool isTold) {
        // One order that is not filled or already told keeps back the report for the whole bunch.
        undecided->areFilled &= isFilled && !isTold;
        if (!isFilled) std::erase_if(mChangedRows, [&rows](auto& each) { return contains(rows, each.lock()); });
        if (--undecided->orders == 0 && undecided->areFilled)
            report(aboutEarlierPage(withEnd(base::localizedText("MsgAcceptedMeanwhile"), reason, rows)));
    });
    for (const auto* command : commands) {
        // Counted before the dealer is asked, because it might answer at once and the count would
        // reach 0 too early. If it does not take the command, the count goes back.
        ++undecided->orders;
        if (!mDealer || !mDealer(*command, settled)) --undecided->orders;
    }
    // Gives up this function's own share; its values leave areFilled as it is.
    settled(true, false);
}

// Passes on only the bad outcome. Without a dealer notFilled is never called.
void LeftCommands::whenNotFilled(const model::ITradingCommand& command, std::function<void()> notFilled) const {
    if (!mDealer) return;
    mDealer(command, [notFilled = std::move(notFilled)](bool isFilled, bool) {
        if (!isFilled) notFilled();
    });
}

void LeftCommands::report(std::string text, bool isFailure) {
    if (isFailure)
        mAlerts->error(std::move(text));
    else
        mAlerts->information(std::move(text));
}

}  // namespace ui
