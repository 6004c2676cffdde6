/*
 * Turns the records of the book and the market into rows of cells, each with two names and one
 * value; in some cells the first name is empty. table() gives a user's whole table and change()
 * the row for a single event, and both use the same row() overloads, so a record looks alike in
 * either. Trades, closed trades and orders put their own cells first and append those of
 * rowOfAccount(). Nothing is cached: each call reads the current state.
 */
#include "broker/vorn/Rows.h"

#include <algorithm>

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "broker/ServerTerms.h"

namespace broker::vorn {

namespace {

constexpr std::size_t mostClosedTrades = 30;

// The conversion comes before the division so that the fraction survives: 12345 cents become
// 123.45.
double money(Cents cents) { return static_cast<double>(cents) / 100; }

std::string dateText(base::CivilTime time) {
    return base::Convertor::toDateTimeString(time, base::Convertor::ServerDatePattern);
}

std::string dateText(base::Instant time) { return dateText(base::CivilTime(time.time_since_epoch().count())); }

Row joined(Row first, const Row& second) {
    first.insert(first.end(), second.begin(), second.end());
    return first;
}

// Trades and closed trades share the same key names, so their rows can only be told apart by the
// table they belong to.
Cell keyCell(BookTable table, const std::string& id) {
    if (table == BookTable::accounts) return {"AccountId", "AccountID", id};
    return table == BookTable::orders ? Cell{"OrderId", "OrderID", id} : Cell{"Ticket", "TradeID", id};
}

}  // namespace

Change Rows::change(const BookEvent& event) const {
    // The row starts with the key cell alone. That is what a removal carries, while fill()
    // replaces it with the full row if the record is still there.
    Change change{event.table, event.change, event.id, {keyCell(event.table, event.id)}};
    const auto fill = [&](const auto* record) {
        if (record)
            change.row = row(*record);
        else
            change.kind = BookChange::remove;  // an earlier listener of the event has removed it
    };
    switch (event.table) {
        case BookTable::accounts:
            fill(mBook.account(event.id));
            break;
        case BookTable::trades:
            fill(mBook.trade(event.id));
            break;
        case BookTable::closedTrades:
            // The search runs from the end of the list, so if several records bear this id, the
            // last one is taken.
            fill(&*std::ranges::find(mBook.closedTrades().rbegin(), mBook.closedTrades().rend(), event.id,
                                     &Trade::id));
            break;
        case BookTable::orders:
            fill(mBook.order(event.id));
            break;
    }
    return change;
}

// Keeps the records whose account belongs to the user, in the order of the book. It relies on the
// account of every record being in the book.
template <class Records>
std::vector<Row> Rows::rowsOf(const Records& records, const User& user) const {
    std::vector<Row> rows;
    for (const auto& record : records) {
        if (mBook.account(record.accountId)->login == user.login) rows.push_back(row(record));
    }
    return rows;
}

std::vector<Row> Rows::table(BookTable table, const User& user) const {
    if (table == BookTable::trades) return rowsOf(mBook.trades(), user);
    if (table == BookTable::orders) return rowsOf(mBook.orders(), user);
    std::vector<Row> rows;
    if (table == BookTable::closedTrades) {
        rows = rowsOf(mBook.closedTrades(), user);
        // The user's rows are filtered first, so trades of others do not use up the limit. Rows
        // are cut from the front: of 45, the first 15 go and the last 30 stay in their order.
        if (rows.size() > mostClosedTrades) rows.erase(rows.begin(), rows.end() - mostClosedTrades);
        return rows;
    }
    // Only the accounts table gets this far. Accounts carry their login themselves, so they need
    // no lookup as in rowsOf().
    for (const auto& account : mBook.accounts()) {
        if (account.login == user.login) rows.push_back(row(account));
    }
    return rows;
}

Row Rows::row(const Account& account) const {
    const auto margin = mBook.usedMargin(account.id);
    // The margin is read once and shown twice, whole and halved: 20000 cents appear as 200 and
    // 100. M2MEquity comes from the stored value for the beginning of the day, so it does not
    // follow the profit of open trades.
    return {
        keyCell(BookTable::accounts, account.id),
        {"AccountName", "AccountName", account.name},
        {"Balance", "Balance", money(account.balance)},
        {"TraderName", "TraderName", account.login},
        {"BaseUnitSize", "BaseUnitSize", 1000},
        {"UsedMargin", "UsedMargin", money(margin)},
        {"", "UsedMargin3", money(margin / 2)},
        {"MarginCallFlag", "MarginCallFlag", account.marginCall ? "Y" : "N"},
        {"M2MEquity", "M2MEquity", money(account.dayBegin)},
        {"AmountLimit", "AmountLimit", 50'000'000},
        {"Hedging", "Hedging", std::string(1, account.hedging)},
        {"Kind", "Kind", account.kind},
        {"LeverageProfileId", "LeverageProfileID", account.marginPercent / 100},
        {"MarginType", "MarginType", "P"},
        {"MarginReq", "MarginReq", 1},
        {"MarginReqEntry", "MarginReqEntry", 1},
    };
}

// What trades and orders have in common.
Row Rows::rowOfAccount(const std::string& accountId, int offerId, bool buy, int amount) const {
    // The account's name is looked up for each row, so the account must be in the book when a
    // trade or order is turned into a row.
    return {
        {"AccountId", "AccountID", accountId},
        {"AccountName", "AccountName", mBook.account(accountId)->name},
        {"OfferId", "OfferID", offerId},
        {"Side", "BS", buy ? "B" : "S"},
        {"Lots", "Lot", amount},
    };
}

Row Rows::row(const Trade& trade) const {
    // UsedMr is the margin of this trade alone, whereas the account's row shows the margin used by
    // the whole account.
    const Row own{
        keyCell(BookTable::trades, trade.id),       {"Open", "Open", trade.open},
        {"Time", "Time", dateText(trade.openTime)}, {"Roll", "Int", money(trade.roll)},
        {"", "UsedMr", money(mBook.margin(trade))}, {"", "OpenOrderID", trade.openOrderId},
    };
    return joined(own, rowOfAccount(trade.accountId, trade.offerId, trade.buy, trade.amount));
}

Row Rows::row(const ClosedTrade& trade) const {
    // GrossPL and Roll are separate amounts; the roll is not added to the profit here.
    const Row own{
        keyCell(BookTable::closedTrades, trade.id),
        {"OpenRate", "Open", trade.open},
        {"CloseRate", "Close", trade.close},
        {"OpenTime", "OpenTime", dateText(trade.openTime)},
        {"CloseTime", "CloseTime", dateText(trade.closeTime)},
        {"GrossPL", "GrossPL", money(trade.profit)},
        {"Roll", "Int", money(trade.roll)},
    };
    return joined(own, rowOfAccount(trade.accountId, trade.offerId, trade.buy, trade.amount));
}

Row Rows::row(const Order& order) const {
    // Cells that do not apply are still sent, with a neutral value, so every order has the same
    // cells. Without a trailing step TrailingRate is 0; without a peg PegOffset is empty and
    // PegBaseType is -1; without an expiry ExpireDate is empty. With a peg, PegBaseType is the
    // number of the enumerator, so reordering Peg::From would change what is sent. An order that
    // names a primary order is marked as not working, with "N".
    const Row own{
        keyCell(BookTable::orders, order.id),
        {"TradeId", "TradeID", order.tradeId},
        {"Status", "Status", stateCode(order)},
        {"Time", "Time", dateText(order.time)},
        {"Stage", "Stage", order.closing ? "C" : "O"},
        {"MarketSide", "Side", waitingSide(order)},
        {"Rate", "Rate", order.rate},
        {"TrailingRate", "TrlRate", order.trailingStep > 0 ? order.trailedFrom : 0},
        {"TrailingStep", "TrlMinMove", order.trailingStep},
        {"OCOBulkId", "OCOBulkID", order.group},
        {"NetQuantity", "NetQuantityServer", order.net ? "Y" : "N"},
        {"PegOffset", "PegOffset", order.peg ? base::toText(order.peg->pips) : ""},
        {"PegBaseType", "PegBaseType", order.peg ? static_cast<int>(order.peg->from) : -1},
        {"ExpireDate", "ExpireDate", order.expires ? dateText(*order.expires) : ""},
        {"", "Lifetime", order.lifetime},
        {"", "FixType", typeCode(order)},
        {"", "FixStatus", "W"},
        {"", "WorkingIndicator", order.primaryId.empty() ? "Y" : "N"},
        {"", "ContingencyType", contingencyCode(order)},
        {"", "PrimaryOrderID", order.primaryId},
        {"", "GTC", order.timeInForce},
    };
    return joined(own, rowOfAccount(order.accountId, order.offerId, order.buy, order.amount));
}

std::vector<Row> Rows::rules(const User& user) const {
    const auto rule = [](std::string_view name, std::string_view value) {
        return Row{{"name", "name", name}, {"value", "value", value}};
    };
    // The server's time is taken when the rules are asked for and comes first. The other rules
    // depend on the user as well, through whether their trades close first in, first out.
    std::vector<Row> rows{rule("SERVER_TIME", dateText(serverTime(mLoop.wallClock())))};
    for (const auto& [name, value] :
         systemRules(mLoop.wallClock(), mBook.closesFirstInFirstOut(user.login), mHttpAddress))
        rows.push_back(rule(name, value));
    return rows;
}

std::vector<Row> Rows::leverageProfiles() const {
    // The profiles do not depend on a user: there is one row for each entry of leverages(), and
    // profile and offer together say what it applies to.
    std::vector<Row> rows;
    for (const auto& each : leverages()) {
        rows.push_back({{"ALPID", "AlpID", each.profile},
                        {"OfferId", "OfferID", each.offerId},
                        {"UsedMargin", "UsedMargin", each.used},
                        {"UsedMarginAware", "UsedMarginAware", each.liquidationLevel},
                        {"", "MarginReqEntry", each.toOpen}});
    }
    return rows;
}

Row Rows::instrument(const Instrument& instrument, const User& user) const {
    // The markups are held in pips and sent as price differences: a markup of 2 with a pip of
    // 0.0001 becomes 0.0002. Status is the user's own subscription, so the same instrument can
    // give different rows to two users. InstrumentType is the number of the enumerator, so the
    // order of that enum matters to receivers.
    return {
        {"BRIXASymId", "OfferID", instrument.offerId},
        {"Symbol", "Instr", instrument.symbol},
        {"ContractCurrency", "ContractCurrency", amountCurrency(instrument)},
        {"Precision", "Digits", instrument.digits},
        {"PointSize", "PipCost", instrument.pip},
        {"ContractSize", "ContractSize", instrument.contractSize},
        {"SellIntr", "IntrS", rollover(instrument, false)},
        {"BuyIntr", "IntrB", rollover(instrument, true)},
        {"", "BidAdj", instrument.sellMarkup * instrument.pip},
        {"", "AskAdj", instrument.buyMarkup * instrument.pip},
        {"MMR", "MMR", instrument.margin},
        {"BaseUnitSize", "BaseUnitSize", instrument.unit},
        {"", "Status", std::string(1, Users::subscription(user, instrument.offerId))},
        {"", "DefaultSortOrder", instrument.offerId},
        {"", "InstrumentType", static_cast<int>(instrument.kind)},
        {"", "ContractMultiplier", 1},
        {"", "TradingStatusFlag", "O"},
    };
}

Row Rows::offer(const Instrument& instrument) const {
    // Prices come from the market's current quote, not from the instrument, which only supplies
    // the id. Both sides are reported as tradable whatever the quote says.
    const auto& quote = mMarket.quote(instrument.offerId);
    return {
        {"", "OfferID", quote.offerId},
        {"Tradable", "BidTradable", true},
        {"", "AskTradable", true},
        {"BidPx", "Bid", quote.bid},
        {"AskPx", "Ask", quote.ask},
        {"LowValue", "Low", quote.low},
        {"HighValue", "High", quote.high},
        {"", "Volume", quote.volume},
        {"", "QuoteID", base::toText(quote.id)},
        {"", "Time", dateText(quote.time)},
    };
}

}  // namespace broker::vorn
