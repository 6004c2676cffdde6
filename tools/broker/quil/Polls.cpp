/*
 * Answers polls from two logs, one for table changes and one for mails, and from the current
 * quotes. The client sends a position for each of the three, gets what came after it, and finds
 * the new positions in the header. `onBook` writes the change log as the book changes, while
 * `answer` changes nothing but the batch, so a poll can be asked again.
 */
#include "broker/quil/Polls.h"

#include <algorithm>

#include "base/NumberText.h"
#include "broker/QuoteWriter.h"
#include "broker/Users.h"
#include "broker/quil/Answers.h"
#include "broker/quil/RowText.h"
#include "broker/quil/Tables.h"
#include "net/quil/message/FixDefs.h"

namespace broker::quil {

namespace {

using net::quil::FixDefs;

constexpr int levelsOfDepth = 3;

// Without a position reading starts at `first`. Others are limited to 0 through 2^53, since a
// negative or huge number would not survive the cast; up to there a double also holds whole
// numbers exactly. "-5" becomes 0.
std::uint64_t placeOf(std::string_view heard, std::uint64_t first) {
    return heard.empty() ? first : static_cast<std::uint64_t>(std::clamp(base::lenientNumber(heard), 0.0, 0x1p53));
}

// Those that the poll names between commas, else those that the user follows.
bool isWanted(int offerId, std::string_view named, const User& user) {
    if (named.empty()) return Users::subscription(user, offerId) != 'D';
    while (!named.empty()) {
        const auto id = named.substr(0, named.find(','));
        // Compared as numbers, so a poll that names 12 does not match offer 1.
        if (base::lenientInt(id) == offerId) return true;
        named.remove_prefix(std::min(id.size() + 1, named.size()));
    }
    return false;
}

}  // namespace

// The subscription is the last member, so the logs that its handler fills are there before it and
// are destroyed after it.
Polls::Polls(base::Loop& loop, const Market& market, Book& book, const Tables& tables)
    : mLoop(loop),
      mMarket(market),
      mBook(book),
      mTables(tables),
      mBookChanges(book.subscribe(bookChanged, [this](BookEvent& event) { onBook(event); })) {}

Polls::Answer Polls::answer(const net::Params& params, const Session& session, Batch& batch) const {
    const int unwanted = intOf(params, "MessageFlags");
    // Tables stay away if all bits of the trading mask are set, whereas a single bit of the market
    // mask is enough to stop prices.
    const bool tables =
        batch.withTables && (unwanted & FixDefs::CHANNEL_TRADING_DATA) != FixDefs::CHANNEL_TRADING_DATA;
    const bool prices = (unwanted & FixDefs::CHANNEL_MARKET_DATA) == 0;

    std::string quotesHeard(textOf(params, "BrcastID"));
    // A position left by an earlier poll of the batch wins over the one in the parameters.
    std::string changesHeard = batch.changesHeard.value_or(std::string(textOf(params, "MsgID")));
    std::string mailsHeard = batch.mailsHeard.value_or(std::string(textOf(params, "MailID")));
    std::string lines;
    if (tables) {
        // A client without positions gets the changes since its login, but mails from the very
        // beginning.
        lines = mChanges.since(placeOf(changesHeard, session.begin), session.user->login) +
                mMails.since(placeOf(mailsHeard, 0), session.user->login);
        batch.changesHeard = changesHeard = base::toText(mChanges.last());
        batch.mailsHeard = mailsHeard = base::toText(mMails.last());
    }
    const auto instruments = textOf(params, "POLL_INSTRUMENT");
    // The bytes have no place for table lines or positions, so they are used only when there are
    // no lines. They count as news and end a wait.
    if (prices && batch.asBytes && lines.empty()) return {{}, quoteBytes(instruments, *session.user), true};
    if (prices) {
        const bool depth = textOf(params, "MarketDepth") == "true";
        lines += offerLines(instruments, placeOf(quotesHeard, 0), depth, *session.user);
        // The highest id of all quotes, wanted or not. The market must have at least one quote.
        quotesHeard = base::toText(std::ranges::max(mMarket.quotes(), {}, &Quote::id).id);
    }
    std::string head = "0;" + dasTime(mLoop.wallClock());
    // Positions 812, 40 and 3 give "0;", the time and ";812;40;3;".
    for (auto& heard : {quotesHeard, changesHeard, mailsHeard}) head.append(";").append(heard);
    return {head + ";\n" + lines, {}, !lines.empty()};
}

std::string Polls::offerLines(std::string_view wanted, std::uint64_t heard, bool depth, const User& user) const {
    std::string lines;
    for (auto& quote : mMarket.quotes()) {
        if (quote.id <= heard || !isWanted(quote.offerId, wanted, user)) continue;
        lines.append(depth ? "DOFFER;U;" : "OFFER;U;");
        lines.append(depth ? mTables.depthRow(quote) : mTables.row(quote)).append("\n");
    }
    return lines;
}

// All of them, whatever the client has: nobody tells whether it got the last ones.
std::string Polls::quoteBytes(std::string_view wanted, const User& user) const {
    QuoteWriter writer(QuoteWriter::Form::extended);
    for (auto& quote : mMarket.quotes())
        if (isWanted(quote.offerId, wanted, user)) writer.add(quote, levelsOfDepth);
    return writer.bytes();
}

void Polls::onBook(const BookEvent& event) {
    // Both arrays are indexed by the values of the event's enums and must keep their order.
    constexpr std::string_view tables[]{"ACCT", "TRADE", "CLSDTRADE", "ORDER"};
    constexpr ChangeLog::Operation operations[]{ChangeLog::Operation::insert, ChangeLog::Operation::update,
                                                ChangeLog::Operation::remove};
    // For a removal the id stands in for the row, as the record may no longer be there to look up.
    std::string row = event.id;
    if (event.change != BookChange::remove) {
        switch (event.table) {
            case BookTable::accounts:
                row = mTables.row(*mBook.account(event.id));
                break;
            case BookTable::trades:
                row = mTables.row(*mBook.trade(event.id));
                break;
            case BookTable::closedTrades:
                // Taken from the end of the list, so the event has to come right after the closed
                // trade was appended.
                row = mTables.row(mBook.closedTrades().back());
                break;
            case BookTable::orders:
                row = mTables.row(*mBook.order(event.id));
                break;
        }
    }
    // The log is kept by login, so the account must still be in the book, even when the event
    // reports a removal.
    mChanges.add(mBook.account(event.accountId)->login, tables[static_cast<std::size_t>(event.table)],
                 operations[static_cast<std::size_t>(event.change)], event.id, row);
}

}  // namespace broker::quil
