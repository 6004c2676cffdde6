/*
 * Writes the records of the book and the market as text rows and gathers them into tables for a
 * user. The `row` overloads put values at fixed field numbers; the polls use the same ones for
 * single changes, so a table and its updates agree. Whole tables begin with `header`, and some end
 * with the lines that `addRecords` stored beforehand. Rates are written with the digits of their
 * instrument, which must therefore be known.
 */
#include "broker/quil/Tables.h"

#include <cmath>

#include "base/StringUtils.h"
#include "broker/Depth.h"
#include "broker/ServerTerms.h"
#include "broker/quil/RowText.h"

namespace broker::quil {

namespace {

// Starts whole tables. Single rows for polls go without it.
constexpr std::string_view header = "0\n";

std::string_view side(bool buy) { return buy ? "B" : "S"; }

}  // namespace

std::string Tables::row(const Account& account) const {
    // Asked for once and used twice: 30000 cents give 300.00 in field 5 and half of it, 150.00, in
    // field 15.
    const auto margin = mBook.usedMargin(account.id);
    return RowText()
        .at(0, account.id)
        .money(4, account.balance)
        .money(5, margin)
        .at(6, account.marginCall ? "Y" : "N")
        .at(7, account.name)
        .at(10, account.login)
        .at(13, account.kind)
        .money(15, margin / 2)
        .money(16, account.dayBegin)
        .money(17, 0)
        .at(31, "P")
        .at(32, 1)
        .at(33, 1)
        .at(34, std::string_view(&account.hedging, 1))
        .at(37, 50'000'000)
        .at(39, 1000)
        .at(45, account.marginPercent / 100)
        .at(47, account.login)
        .text();
}

// The account and the instrument are used without a check, so a trade must not outlive its account
// in the book.
std::string Tables::row(const Trade& trade) const {
    return RowText()
        .at(0, trade.id)
        .at(4, trade.accountId)
        .at(5, accountName(trade.accountId))
        .at(6, trade.offerId)
        .money(7, trade.roll)
        .money(8, 0)
        .at(9, trade.openTime)
        .at(10, trade.open, findInstrument(trade.offerId)->digits)
        .at(12, side(trade.buy))
        .at(13, trade.amount)
        .money(20, mBook.margin(trade))
        .text();
}

// The numbering differs from that of open trades: the profit takes field 9 and moves the opening
// time to 10 and the opening rate to 12.
std::string Tables::row(const ClosedTrade& trade) const {
    const int digits = findInstrument(trade.offerId)->digits;
    return RowText()
        .at(0, trade.id)
        .at(4, trade.accountId)
        .at(5, accountName(trade.accountId))
        .at(6, trade.offerId)
        .money(7, trade.roll)
        .money(8, 0)
        .money(9, trade.profit)
        .at(10, trade.openTime)
        .at(11, trade.closeTime)
        .at(12, trade.open, digits)
        .at(14, trade.close, digits)
        .at(16, side(trade.buy))
        .at(17, trade.amount)
        .text();
}

std::string Tables::row(const Order& order) const {
    const int digits = findInstrument(order.offerId)->digits;
    // A named row, unlike in the other overloads, because some fields at the end depend on the
    // order.
    RowText row;
    // Without a trailing step, field 28 is a plain 0 with no decimals. Field 43 is Y for an order
    // that has no primary one.
    row.at(0, order.id)
        .at(4, order.time)
        .at(5, stateCode(order))
        .at(6, order.lifetime)
        .at(7, order.rate, digits)
        .at(9, order.tradeId)
        .at(10, order.accountId)
        .at(11, accountName(order.accountId))
        .at(12, order.offerId)
        .at(13, side(order.buy))
        .at(14, order.amount)
        .at(15, order.closing ? "C" : "O")
        .at(16, waitingSide(order))
        .at(27, order.trailingStep)
        .at(28, order.trailingStep > 0 ? order.trailedFrom : 0, order.trailingStep > 0 ? digits : 0)
        .at(29, order.timeInForce)
        .at(32, typeCode(order))
        .at(33, "W")
        .at(43, order.primaryId.empty() ? "Y" : "N")
        .at(45, order.group)
        .at(46, order.peg ? base::toText(order.peg->pips) : "0");
    // Without a peg field 51 stays empty, while field 46 says 0.
    if (order.peg) row.at(51, static_cast<int>(order.peg->from));
    row.at(52, order.net ? "Y" : "N").at(53, contingencyCode(order));
    if (!order.primaryId.empty()) row.at(54, order.primaryId);
    // If there is an expiry but no primary order, field 54 is left empty before it. With neither,
    // the row ends at field 53.
    if (order.expires) row.at(55, *order.expires);
    return row.text();
}

std::string Tables::row(const Quote& quote) const {
    const int digits = findInstrument(quote.offerId)->digits;
    // The id goes through `toText` because the overload for numbers takes an int. Clients send it
    // back as their position.
    return RowText()
        .at(0, quote.offerId)
        .at(1, base::toText(quote.id))
        .at(4, quote.time)
        .at(5, quote.bid, digits)
        .at(6, quote.ask, digits)
        .at(13, "T")
        .at(14, "T")
        .at(15, quote.high, digits)
        .at(16, quote.low, digits)
        .at(17, quote.volume)
        .text();
}

std::string Tables::depthRow(const Quote& quote) const {
    // Turns rates into whole points: with five digits 1.10002 becomes 110002.
    const double scale = std::pow(10, findInstrument(quote.offerId)->digits);
    RowText row;
    row.at(0, quote.offerId).at(1, base::toText(quote.id)).at(2, quote.time);
    // Also tells whether the first rate is still to come, so nothing else may be written at 4
    // before `add` runs.
    int index = 4;
    std::int64_t base = 0;  // the first rate is written whole, the others as their distance from it
    auto add = [&](int type, double rate, int amount, std::string_view counterParty) {
        // With five digits, rates of 1.10000, 1.10002 and 1.09995 are written as +110000, +2 and
        // -5. Rounding removes the small errors of the multiplication.
        const auto points = std::llround(rate * scale) - (index == 4 ? 0 : base);
        if (index == 4) base = points;
        // The amount, in thousands, follows the type directly, so types must keep to one digit.
        // Type 1 with 1500 at a first rate of 110000 points gives "T11.5+110000".
        auto text = "T" + base::toText(type) + (amount > 0 ? base::toText(amount / 1000.0) : "");
        // Negative numbers bring their own sign. The plus is needed for the rest, as it separates
        // the rate from the amount.
        text += (points < 0 ? "" : "+") + base::toText(static_cast<std::int64_t>(points));
        if (!counterParty.empty()) text.append("-").append(counterParty);
        row.at(index++, text);
    };
    for (auto& level : depthOf(quote)) add(level.buy ? 1 : 0, level.rate, level.amount, level.counterParty);
    // Low and high come after the levels, so they too are distances from the first level's rate.
    // An amount of 0 leaves theirs out.
    add(7, quote.low, 0, {});
    add(8, quote.high, 0, {});
    return row.text();
}

// The subscription belongs to the user, not to the instrument, so the caller passes it. A markup
// of zero is written as 0 without decimals.
std::string Tables::row(const Instrument& instrument, char subscription) const {
    return RowText()
        .at(0, instrument.offerId)
        .at(4, rollover(instrument, true), 2)
        .at(5, rollover(instrument, false), 2)
        .at(9, instrument.symbol)
        .at(10, amountCurrency(instrument))
        .at(11, instrument.contractSize)
        .at(12, instrument.digits)
        .at(13, base::toText(instrument.pip))
        .at(14, instrument.offerId)
        .at(15, instrument.sellMarkup * instrument.pip, instrument.sellMarkup == 0 ? 0 : instrument.digits)
        .at(16, instrument.buyMarkup * instrument.pip, instrument.buyMarkup == 0 ? 0 : instrument.digits)
        .at(17, base::toText(instrument.margin))
        .at(18, std::string_view(&subscription, 1))
        .at(21, static_cast<int>(instrument.kind))
        .at(25, 1)
        .at(27, 0)
        .at(28, 0)
        .at(29, 0)
        .at(30, 0)
        .at(31, 0)
        .at(32, 0)
        .at(33, "O")
        .at(36, instrument.unit)
        .text();
}

std::string Tables::rules(const User& user) const {
    std::string text(header);
    for (auto& rule : systemRules(mMarket.now(), mBook.closesFirstInFirstOut(user.login), mAddress))
        text.append(rule.name).append(";").append(rule.value).append("\n");
    // The address comes from the latest `setAddress` call.
    return text + "MKT_SUM_URL;" + mAddress + "\n";
}

std::string Tables::accounts(const User& user) const {
    std::string text(header);
    for (auto& account : mBook.accounts())
        if (account.login == user.login) text += row(account) + "\n";
    return text;
}

std::string Tables::instruments(const User& user) const {
    std::string text(header);
    // The namespace is needed, since the member of the same name would hide the function.
    for (auto& instrument : broker::instruments())
        text += row(instrument, Users::subscription(user, instrument.offerId)) + "\n";
    return text + further(Kind::instruments);
}

// Holds all quotes, whatever the user subscribes to; the polls do the choosing.
std::string Tables::offers() const {
    std::string text(header);
    for (auto& quote : mMarket.quotes()) text += row(quote) + "\n";
    return text + further(Kind::offers);
}

std::string Tables::leverages() const {
    std::string text(header);
    for (const auto& each : broker::leverages()) {
        RowText row;
        row.at(0, each.profile).at(1, each.offerId);
        row.at(2, base::toText(each.used))
            .at(3, base::toText(each.liquidationLevel))
            .at(4, base::toText(each.toOpen));
        text += row.text() + "\n";
    }
    return text;
}

// Serves trades and orders alike, as the record's type selects the `row` overload. An empty
// account id stands for all accounts of the user.
template <class Records>
std::string Tables::rowsOf(const Records& records, const User& user, std::string_view accountId) const {
    std::string text(header);
    for (auto& record : records)
        if (accountId.empty() ? owns(user, record.accountId) : record.accountId == accountId)
            text += row(record) + "\n";
    return text;
}

std::string Tables::trades(const User& user, std::string_view accountId) const {
    return rowsOf(mBook.trades(), user, accountId) + further(Kind::trades);
}

std::string Tables::orders(const User& user, std::string_view accountId) const {
    return rowsOf(mBook.orders(), user, accountId) + further(Kind::orders);
}

std::string Tables::closedTrades(const User& user, std::size_t newest) const {
    std::string rows;
    auto& closed = mBook.closedTrades();
    // Goes from the newest back and puts each row in front, so the result is oldest first. If the
    // user owns closed trades 1, 2 and 3 and `newest` is 2, rows 2 and 3 come out in that order.
    // Trades of others do not use up the limit.
    for (auto trade = closed.rbegin(); trade != closed.rend() && newest > 0; ++trade)
        if (owns(user, trade->accountId)) {
            rows = row(*trade) + "\n" + rows;
            --newest;
        }
    return std::string(header) + rows;
}

void Tables::addRecords(Kind kind, std::string_view lines) {
    // The text is appended as it is, so each line needs its own line break, or the next call would
    // continue it.
    mFurther[kind] += lines;
    if (kind != Kind::instruments) return;
    // Remembers the ids, the text before the first semicolon. The piece after the last line break
    // is empty and skipped.
    for (const auto line : base::StringUtils::split(lines, '\n'))
        if (!line.empty()) mFurtherInstruments.insert(base::lenientInt(line.substr(0, line.find(';'))));
}

std::string Tables::updateOfFurtherInstrument(int offerId, char subscription) const {
    RowText row;
    row.at(0, offerId);
    // Fields 1 to 17 carry the mark for an unchanged value, so the update needs no knowledge of
    // the stored line. Field 18 is where instrument rows have the subscription.
    for (int unchanged = 1; unchanged < 18; ++unchanged) row.at(unchanged, "!=");
    return row.at(18, std::string_view(&subscription, 1)).text();
}

std::string Tables::further(Kind kind) const {
    // A lookup with `find`, since the index operator would add an entry and is not allowed in a
    // const method.
    const auto found = mFurther.find(kind);
    return found == mFurther.end() ? std::string() : found->second;
}

bool Tables::owns(const User& user, std::string_view accountId) const {
    // An unknown account belongs to nobody.
    const auto account = mBook.account(accountId);
    return account && account->login == user.login;
}

// The account must exist. The name is returned by reference, so it is good only while the account
// stays in the book.
const std::string& Tables::accountName(std::string_view accountId) const { return mBook.account(accountId)->name; }

}  // namespace broker::quil
