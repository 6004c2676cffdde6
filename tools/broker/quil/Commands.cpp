/*
 * Carries out numbered commands on behalf of the user of a session. run() checks the account and
 * the right to trade, then hands over to Tables for reading or to a private method that turns
 * parameters into calls on the desk. runLinked() sends a batch through run() and afterwards ties
 * the orders together. mOrdersOfRequests connects the two: createOrder() notes there which entry
 * order a request made, so that later requests can refer to it by "QID". Subscriptions and mails
 * go into two change logs.
 */
#include "broker/quil/Commands.h"

#include <algorithm>

#include "base/CivilTime.h"
#include "base/NumberText.h"
#include "broker/ServerTerms.h"
#include "broker/quil/Answers.h"
#include "broker/quil/RowText.h"
#include "broker/quil/Session.h"
#include "broker/quil/Tables.h"

namespace broker::quil {

namespace {

using Answer = base::Result<std::string>;
using net::Params;

// The whole answer of commands that return no rows, and the first line of an answer about an
// order.
constexpr std::string_view done = "0\n";

// The numbers by which clients name the commands.
enum Number {
    getSystemRules = 3,
    getTraderAccounts = 5,
    getOrders = 8,
    getOffers = 9,
    getTrades = 10,
    deleteOrderNumber = 19,
    changeOrderNumber = 20,
    changeSubscription = 24,
    acceptOrderNumber = 31,
    createOrderNumber = 34,
    ping = 37,
    changePassword = 39,
    getTradesByAccount = 44,
    getOrdersByAccount = 46,
    sendMessageNumber = 49,
    getClosedTrades = 67,
    manageGroups = 131,
    getLeverageProfiles = 138,
    getInstruments = 139,
};

namespace contingency {
constexpr int oneCancelsOther = 1, entryWithStopAndLimit = 3;
}

// For desk calls that give back nothing but success or an error.
Answer answerOf(const base::Result<void>& result) {
    if (!result) return databaseError(result.error());
    return std::string(done);
}

// Order 17 that isn't held gives "0", a line end, then "17;N" and a line end.
Answer orderAnswer(const std::string& orderId, bool held) {
    return std::string(done) + orderId + (held ? ";Y\n" : ";N\n");
}

// Month and day come before the year here: "01052026120000" is 5 January 2026, 12:00:00. A shorter
// text or an impossible date gives no expiry.
std::optional<base::Instant> expiryOf(std::string_view text) {
    if (text.size() < 14) return std::nullopt;
    auto part = [text](std::size_t from, std::size_t length) {
        return base::leadingInt(text.substr(from, length));
    };
    const auto time =
        base::CivilTime::ofValid({part(4, 4), part(0, 2), part(2, 2), part(8, 2), part(10, 2), part(12, 2), 0});
    if (!time) return std::nullopt;
    return base::Instant(std::chrono::milliseconds(time->milliseconds()));
}

// A stop or limit, as a rate or as a distance; the suffix tells whose parameters.
Closing closingOf(const Params& params, std::string_view suffix) {
    // With the suffix "S" the names are "RateS", "TrailUpdatePipsS" and "PEG_TYPES".
    auto named = [suffix](std::string_view name) { return std::string(name).append(suffix); };
    Closing closing;
    closing.rate = numberOf(params, named("Rate"));
    closing.trailingStep = intOf(params, named("TrailUpdatePips"));
    // The distance has an underscore before its suffix, "PRICE_OFFSET_PIPS_S", but none at the end
    // without a suffix, so it can't be built like the others.
    const auto offsetName = suffix.empty() ? "PRICE_OFFSET_PIPS" : named("PRICE_OFFSET_PIPS_");
    // The peg is set just when a distance was sent. A type of 1 measures it from the close, any
    // other from the open.
    if (const auto offset = textOf(params, offsetName); !offset.empty())
        closing.peg = Peg{base::lenientNumber(offset),
                          intOf(params, named("PEG_TYPE")) == 1 ? Peg::From::close : Peg::From::open};
    return closing;
}

// Mails hide some characters behind "0x" and two digits.
std::string unescaped(std::string_view text) {
    std::string result;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const auto code = text.substr(i, 4);
        // Fewer than four characters at the end, such as "0x4", are copied as they are.
        if (code.size() == 4 && code.starts_with("0x")) {
            result += static_cast<char>(base::lenientInt(code));
            // Together with the ++i of the loop this passes over all four characters of the code.
            i += 3;
        } else {
            result += text[i];
        }
    }
    return result;
}

// These commands are refused to users who aren't traders. A new command that touches orders must
// be added here, or run() lets everyone with a session use it.
bool isTrading(int command) {
    constexpr int numbers[]{deleteOrderNumber, changeOrderNumber, acceptOrderNumber, createOrderNumber,
                            manageGroups};
    return std::ranges::find(numbers, command) != std::end(numbers);
}

}  // namespace

Answer Commands::run(int command, const Params& params, const Session& session) {
    auto& user = *session.user;
    auto account = textOf(params, "AcctID");
    // For a known order, its own account takes the place of the one in the parameters, so changing
    // or deleting it is judged by where it really belongs.
    if (const auto order = mDesk.book.order(textOf(params, "OrderID"))) account = order->accountId;
    const auto owned = mDesk.book.account(account);
    // A foreign account gets the same answer as one that doesn't exist, so the answer doesn't
    // reveal it. Commands that name no account pass.
    if (!account.empty() && (!owned || owned->login != user.login))
        return base::Error{error::unknown, "There is no such account."};
    if (isTrading(command) && user.kind != UserKind::trader)
        return base::Error{error::notAllowed, "You may look, but not trade."};
    switch (command) {
        case getSystemRules:
            return mTables.rules(user);
        case getTraderAccounts:
            return mTables.accounts(user);
        case getOrders:
            return mTables.orders(user);
        case getOffers:
            return mTables.offers();
        case getTrades:
            return mTables.trades(user);
        case deleteOrderNumber:
            return deleteOrder(params);
        case changeOrderNumber:
            return changeOrder(params);
        case changeSubscription:
            return subscribe(params, session);
        case acceptOrderNumber:
            return acceptOrder(params);
        case createOrderNumber:
            return createOrder(params);
        case ping:
            return std::string(done);
        case changePassword:
            if (textOf(params, "Psw").empty()) return base::Error{error::amount, "The password is too short."};
            user.password = textOf(params, "Psw");
            return std::string(done);
        case getTradesByAccount:
            return mTables.trades(user, account);
        case getOrdersByAccount:
            return mTables.orders(user, account);
        case sendMessageNumber:
            return sendMessage(params, session);
        case getClosedTrades:
            // A negative size becomes 0 before the cast, which would otherwise turn it into a huge
            // count.
            return mTables.closedTrades(user, static_cast<std::size_t>(std::max(0, intOf(params, "size"))));
        case manageGroups:
            return manageGroup(params);
        case getLeverageProfiles:
            return mTables.leverages();
        case getInstruments:
            return mTables.instruments(user);
        default:
            return base::Error{error::notSupported, "There is no command " + base::toText(command) + "."};
    }
}

// Gives one answer for each request, in the same order. Linking comes after the loop, because the
// ids of new orders are known only then.
std::vector<Answer> Commands::runLinked(int command, const std::vector<Params>& requests, int contingencyType,
                                        const Session& session) {
    const bool intoNewGroup = contingencyType == contingency::oneCancelsOther;
    std::vector<Answer> answers;
    std::vector<std::string> linked;
    for (auto& request : requests) {
        // In manageGroup() an id of 0 takes an order out of its group. In a batch for a new group
        // it means the opposite, so these requests are collected here and don't reach run().
        if (command == manageGroups && intoNewGroup && intOf(request, "CONTINGENCY_ID") == 0) {
            answers.push_back(std::string(done));
            linked.emplace_back(textOf(request, "OrderID"));
            continue;
        }
        answers.push_back(run(command, request, session));
        // Requests with a "PRIMARY_QID" are stops or limits of another order in the batch. They
        // stay out of the group, which links the entries themselves.
        const auto made = mOrdersOfRequests.find(textOf(request, "QID"));
        if (command == createOrderNumber && answers.back() && made != mOrdersOfRequests.end() &&
            textOf(request, "PRIMARY_QID").empty())
            linked.push_back(made->second);
    }
    if (!intoNewGroup || linked.empty()) return answers;
    // Ids collected from manageGroups haven't been through the account check of run(), so the
    // owner of every order is compared here.
    const bool theirs = std::ranges::all_of(linked, [&](auto& id) {
        const auto order = mDesk.book.order(id);
        return order && mDesk.book.account(order->accountId)->login == session.user->login;
    });
    const auto group = theirs ? mDesk.waiting.link(linked)
                              : base::Result<int>(base::Error{refusal::unknown, "There is no such order."});
    // For manageGroups the link is the whole task, so its failure replaces every answer, also
    // those that said done. After other commands the answers stay, as they tell of orders that
    // have already been made.
    if (!group && command == manageGroups)
        for (auto& answer : answers) answer = databaseError(group.error());
    return answers;
}

// Sorts a request into one of three ways: an order at market, a stop or limit attached to a trade
// or entry, or an entry order of its own. The checks build on each other, so their order matters.
Answer Commands::createOrder(const Params& params) {
    Order order;
    order.accountId = textOf(params, "AcctID");
    order.offerId = intOf(params, "OfferID");
    order.tradeId = textOf(params, "TradeID");
    order.buy = textOf(params, "BuySell") == "B";
    order.amount = intOf(params, "Quantity");
    order.net = textOf(params, "NET_QTY_FLG") == "Y";
    order.closing = order.net || textOf(params, "Stage") == "C";
    if (const auto force = textOf(params, "GTC"); !force.empty()) order.timeInForce = force;

    const int side = intOf(params, "Side");
    if (side == 0) return placeAtMarket(params, order);
    // With a positive side, a buy is a stop and a sell is a limit; with a negative one, a sell is
    // a stop and a buy is a limit.
    order.kind = (side > 0) == order.buy ? Order::Kind::stop : Order::Kind::limit;
    if (const auto request = textOf(params, "PRIMARY_QID"); !request.empty()) {
        // Without its entry, a stop would become one itself.
        const auto primary = mOrdersOfRequests.find(request);
        // The request that makes the entry must have run before this one, so within a batch it has
        // to come first.
        if (primary == mOrdersOfRequests.end()) return base::Error{error::unknown, "There is no such order."};
        return attach(params, order, primary->second);
    }
    // Here the client already knows the entry and gives its order id as "CONTINGENCY_ID".
    if (intOf(params, "CONTINGENCY_TYPE") == contingency::entryWithStopAndLimit)
        return attach(params, order, textOf(params, "CONTINGENCY_ID"));
    // A closing order without a primary protects the trade that "TradeID" names. Net orders close
    // too, but belong to no single trade, so they go on as entries.
    if (order.closing && !order.net) return attach(params, order, {});

    order.rate = numberOf(params, "Rate");
    order.trailingStep = intOf(params, "TrailUpdatePips");
    if (order.timeInForce == "GTD") order.expires = expiryOf(textOf(params, "EXPIRE_DT"));
    // A day order lives until the next trading day begins, which need not be midnight.
    if (order.timeInForce == "DAY") order.expires = beginOfTradingDay(tradingDay(mDesk.loop.wallClock()) + 1);
    const auto entered = mDesk.waiting.enter(order, closingOf(params, "S"), closingOf(params, "L"));
    if (!entered) return databaseError(entered.error());
    // Just entry orders are noted here, not market or attached ones. A "QID" that is used again
    // points to the newer order.
    mOrdersOfRequests.insert_or_assign(std::string(textOf(params, "QID")), *entered);
    return orderAnswer(*entered, false);
}

Answer Commands::placeAtMarket(const Params& params, Order order) {
    MarketOrder wanted;
    wanted.rate = numberOf(params, "Rate");
    wanted.lowest = numberOf(params, "Rate2");
    wanted.highest = numberOf(params, "RATE3");
    // Both kinds set the same flag, so the dealer gets no difference between them through it.
    wanted.nowOrNever = order.timeInForce == "IOC" || order.timeInForce == "FOK";
    wanted.stop = closingOf(params, "S");
    wanted.limit = closingOf(params, "L");
    // The move must stay after the last use of `order`, as timeInForce is read from it above.
    wanted.order = std::move(order);
    const auto placed = mDesk.dealer.place(std::move(wanted));
    if (!placed) return databaseError(placed.error());
    return orderAnswer(placed->orderId, placed->held);
}

// The stop or limit of a trade, or of an entry order that is there or has just been made.
Answer Commands::attach(const Params& params, const Order& order, std::string_view primaryId) {
    // An empty id means that there is no primary. One that is given must exist and belong to the
    // account of the request.
    const auto primary = mDesk.book.order(primaryId);
    if (!primaryId.empty() && (!primary || primary->accountId != order.accountId))
        return base::Error{error::unknown, "There is no such order."};
    // A primary brings its own trade id, which then counts instead of the one in the request.
    const auto tradeId = primary ? primary->tradeId : order.tradeId;
    auto isForeign = [&](auto& each) { return each.tradeId == tradeId && each.accountId != order.accountId; };
    const auto trade = mDesk.book.trade(tradeId);
    // An entry order that waits has a trade id but may have no trade yet. Looking at the trade
    // alone would miss that case, so the orders with this id are searched for another account as
    // well.
    if ((trade && trade->accountId != order.accountId) || std::ranges::any_of(mDesk.book.orders(), isForeign))
        return base::Error{error::unknown, "There is no such trade."};
    const auto added = mDesk.waiting.protect(tradeId, order.kind, closingOf(params, ""), primaryId);
    if (!added) return databaseError(added.error());
    return orderAnswer(*added, false);
}

Answer Commands::changeOrder(const Params& params) {
    // The names have no suffix here, since the request is about one order: "Rate", not "RateS" or
    // "RateL".
    const auto closing = closingOf(params, "");
    const OrderChange change{closing.rate, closing.peg, intOf(params, "Quantity"), closing.trailingStep};
    return answerOf(mDesk.waiting.change(textOf(params, "OrderID"), change));
}

Answer Commands::deleteOrder(const Params& params) {
    return answerOf(mDesk.waiting.remove(textOf(params, "OrderID")));
}

Answer Commands::acceptOrder(const Params& params) {
    return answerOf(mDesk.dealer.accept(textOf(params, "OrderID")));
}

Answer Commands::manageGroup(const Params& params) {
    const std::string id(textOf(params, "OrderID"));
    const int group = intOf(params, "CONTINGENCY_ID");
    // Zero or less takes the order out of its group, and a positive number puts it into the group
    // with that number.
    if (group <= 0) return answerOf(mDesk.waiting.unlink(id));
    const auto linked = mDesk.waiting.link({id}, group);
    if (!linked) return databaseError(linked.error());
    return std::string(done);
}

Answer Commands::subscribe(const Params& params, const Session& session) {
    const int offerId = intOf(params, "OfferID");
    const auto instrument = findInstrument(offerId);
    const auto status = textOf(params, "Status");
    // The offer may be one of the broker's instruments or a further one that just the tables know.
    // The status must be exactly one of three letters, which also makes front() valid below.
    if ((!instrument && !mTables.hasFurtherInstrument(offerId)) ||
        (status != "T" && status != "V" && status != "D"))
        return base::Error{error::unknown, "There is no such instrument."};
    if (!session.user->mayChangeSubscriptions) return base::Error{error::unknown, "You cannot follow more."};
    session.user->subscriptions[offerId] = status.front();
    // The user's clients learn of the new status through the log. As an update, it replaces an
    // earlier update of the same offer, so switching back and forth leaves one line.
    mChanges.add(session.user->login, "INSTRMT", ChangeLog::Operation::update, base::toText(offerId),
                 instrument ? mTables.row(*instrument, status.front())
                            : mTables.updateOfFurtherInstrument(offerId, status.front()));
    return std::string(done);
}

// The desk answers at once, so that there is something to read.
Answer Commands::sendMessage(const Params& params, const Session& session) {
    // One counter serves all users, so ids are unique across logins, though one user may see gaps.
    const auto id = base::toText(++mLastMail);
    const auto row = RowText()
                         .at(0, id)
                         .at(3, mDesk.loop.wallClock())
                         .at(4, "Dealing desk")
                         .at(5, 0)
                         .at(6, intOf(params, "Type"))
                         .at(7, "We have received your message: " + unescaped(textOf(params, "Text")))
                         .at(8, "Re: " + unescaped(textOf(params, "Subject")));
    // Mails are logged as inserts, which ChangeLog doesn't replace, so each stays readable.
    mMails.add(session.user->login, "MAIL", ChangeLog::Operation::insert, id, row.text());
    return std::string(done);
}

}  // namespace broker::quil
