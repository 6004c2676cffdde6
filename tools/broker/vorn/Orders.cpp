/*
 * Turns the text fields of order requests into calls on the desk's dealer and waiting orders, and
 * their results into outcomes. Requests that name an existing order pass through withOwnOrder(),
 * new ones through create(), and both ask refuses() before anything is changed. create() then
 * branches by order type: protection of a trade, a market order or a waiting entry order. Errors
 * of the desk are wrapped by databaseError(), while refusals made here go out as they are.
 */
#include "broker/vorn/Orders.h"

#include <algorithm>

#include "base/NumberText.h"
#include "broker/ServerTerms.h"

namespace broker::vorn {

namespace {

// A rate, or a distance in pips, with its trailing step.
Closing closingOf(const Orders::Fields& fields, std::string_view plain, std::string_view pegged,
                  std::string_view pegType, int trailingStep) {
    Closing closing{base::lenientNumber(fields(plain)), {}, trailingStep};
    // Only a filled field makes a peg, so a distance of "0" still counts as one. The type "1"
    // measures from the close; anything else, also a missing type, from the open.
    if (const auto pips = fields(pegged); !pips.empty()) {
        closing.peg = Peg{base::lenientNumber(pips), fields(pegType) == "1" ? Peg::From::close : Peg::From::open};
    }
    return closing;
}

Closing priceOf(const Orders::Fields& fields) {
    return closingOf(fields, "Price", "PeggedPrice", "PeggedPriceType", base::lenientInt(fields("TrailStep")));
}

Closing stopOf(const Orders::Fields& fields) {
    return closingOf(fields, "StopRate", "PeggedStopRate", "PeggedStopType",
                     base::lenientInt(fields("TrailStepStop")));
}

Closing limitOf(const Orders::Fields& fields) {
    return closingOf(fields, "LimitRate", "PeggedLimitRate", "PeggedLimitType", 0);
}

Orders::Outcome outcomeOf(const base::Result<std::string>& orderId) {
    if (!orderId) return databaseError(orderId.error());
    return Dealer::Placed{*orderId};
}

}  // namespace

// Empty means allowed. An account of another user gets the same answer as one that does not exist,
// so the answer does not reveal it.
std::optional<base::Error> Orders::refuses(const std::string& accountId) const {
    const auto* account = mDesk.book.account(accountId);
    if (!account || account->login != mUser.login) return base::Error{error::unknown, "There is no such account."};
    if (mUser.kind != UserKind::trader) return base::Error{error::notAllowed, "You may look, but not trade."};
    return std::nullopt;
}

// Finds the order named by OrderId, checks its account and only then runs the action. On success
// the outcome carries the id that was asked for, which is a copy and so outlasts an order that the
// action deletes.
Orders::Outcome Orders::withOwnOrder(const Fields& fields,
                                     const std::function<base::Result<void>(const std::string&)>& action) {
    const auto id = fields("OrderId");
    const auto* order = mDesk.book.order(id);
    if (!order) return base::Error{error::unknown, "There is no such order."};
    if (auto refused = refuses(order->accountId)) return *refused;
    if (const auto done = action(id); !done) return databaseError(done.error());
    return Dealer::Placed{id};
}

Orders::Outcome Orders::order(const Fields& fields) {
    const auto command = fields("Command");
    if (command == "N") return create(fields);
    if (command == "D") return withOwnOrder(fields, [this](auto& id) { return mDesk.waiting.remove(id); });
    if (command != "C") return base::Error{error::notSupported, "There is no such command."};
    const auto price = priceOf(fields);
    const OrderChange change{price.rate, price.peg, base::lenientInt(fields("Lots")), price.trailingStep};
    return withOwnOrder(fields, [&](auto& id) { return mDesk.waiting.change(id, change); });
}

Orders::Outcome Orders::create(const Fields& fields) {
    Order order{{},
                fields("TradeId"),
                fields("AccountId"),
                base::lenientInt(fields("OfferId")),
                fields("Side") == "B",
                base::lenientInt(fields("Lots"))};
    if (auto refused = refuses(order.accountId)) return *refused;
    // placeAtMarket() uses the instrument's pip without another check, so an unknown instrument
    // has to be turned away here.
    if (!findInstrument(order.offerId)) return base::Error{error::unknown, "There is no such instrument."};
    order.net = fields("NetQuantity") == "Y";
    // A net order counts as closing whatever its stage says.
    order.closing = order.net || fields("Stage") == "C";
    if (const auto timeInForce = fields("TimeInForce"); !timeInForce.empty()) order.timeInForce = timeInForce;

    const auto type = fields("OrderType");
    // Protection leaves before a price is read as an entry rate: "C" goes to protect(), any other
    // filled type to the market, and only an empty type makes a waiting entry order.
    if (type == "C") return protect(fields, order);
    if (!type.empty()) return placeAtMarket(fields, order);

    const auto price = priceOf(fields);
    order.rate = price.rate;
    order.trailingStep = price.trailingStep;
    // A day order lasts until the next trading day begins, counted from the current one by the
    // loop's clock.
    if (order.timeInForce == "DAY") order.expires = beginOfTradingDay(tradingDay(mDesk.loop.wallClock()) + 1);
    return outcomeOf(mDesk.waiting.enter(order, stopOf(fields), limitOf(fields)));
}

Orders::Outcome Orders::placeAtMarket(const Fields& fields, const Order& order) {
    MarketOrder wanted{order};
    wanted.nowOrNever = order.timeInForce == "IOC" || order.timeInForce == "FOK";
    wanted.stop = stopOf(fields);
    wanted.limit = limitOf(fields);
    const double price = base::lenientNumber(fields("Price"));
    // AtMarket is a distance in pips: with a price of 1.1000, a pip of 0.0001 and "5", the range
    // is 0.0005 and the order may fill from 1.0995 to 1.1005. With "0" there is no range and the
    // price itself becomes the wanted rate; with an empty field neither is set.
    const double range = base::lenientNumber(fields("AtMarket")) * findInstrument(order.offerId)->pip;
    if (range > 0) {
        wanted.lowest = price - range;
        wanted.highest = price + range;
    } else if (!fields("AtMarket").empty()) {
        wanted.rate = price;
    }
    const auto placed = mDesk.dealer.place(wanted);
    return placed ? placed : databaseError(placed.error());
}

// The stop or limit of a trade, or of the entry order that will open it.
Orders::Outcome Orders::protect(const Fields& fields, const Order& order) {
    const auto* trade = mDesk.book.trade(order.tradeId);
    const auto isForeign = [&](auto& each) {
        return each.tradeId == order.tradeId && each.accountId != order.accountId;
    };
    // A missing trade is no reason to refuse, since the id may belong to an entry order that has
    // not opened it yet. Hence the orders are searched as well, and an id found on another account
    // is treated as unknown.
    if ((trade && trade->accountId != order.accountId) || std::ranges::any_of(mDesk.book.orders(), isForeign)) {
        return base::Error{error::unknown, "There is no such trade."};
    }
    // For a buy order a positive MarketSide means a stop and any other value a limit; for a sell
    // order it is the other way round, so -1 with a sell gives a stop.
    const bool isStop = (base::lenientInt(fields("MarketSide")) > 0) == order.buy;
    return outcomeOf(
        mDesk.waiting.protect(order.tradeId, isStop ? Order::Kind::stop : Order::Kind::limit, priceOf(fields)));
}

Orders::Outcome Orders::accept(const Fields& fields) {
    return withOwnOrder(fields, [this](auto& id) { return mDesk.dealer.accept(id); });
}

Orders::Outcome Orders::addToGroup(const Fields& fields) {
    return withOwnOrder(fields, [&](auto& id) {
        // Joins the one order to the group whose number the request gives, whereas createGroup()
        // links a whole list without naming a group.
        const auto linked = mDesk.waiting.link({id}, base::lenientInt(fields("OCOBulkId")));
        return linked ? base::Result<void>() : linked.error();
    });
}

Orders::Outcome Orders::removeFromGroup(const Fields& fields) {
    return withOwnOrder(fields, [this](auto& id) { return mDesk.waiting.unlink(id); });
}

std::vector<Orders::Outcome> Orders::createGroup(const std::vector<Fields>& members) {
    std::vector<Outcome> outcomes;
    std::vector<std::string> all, created;
    // Undoes only the orders that this call created; existing members stay in the book. Every
    // member gets the same error: if the third of three is refused, the first two are removed if
    // they were new, and three equal refusals are returned.
    const auto refuseAll = [&](const base::Error& refusal) {
        for (const auto& id : created) (void)mDesk.waiting.remove(id);
        return std::vector<Outcome>(members.size(), refusal);
    };
    for (const auto& member : members) {
        const bool isNew = member("Command") == "N" && member("OrderType").empty();
        // A member that is not a new entry order runs an action that does nothing, which leaves
        // just the checks that the order exists and may be traded by this user.
        const auto& outcome = outcomes.emplace_back(
            isNew ? create(member) : withOwnOrder(member, [](auto&) { return base::Result<void>(); }));
        if (!outcome) return refuseAll(outcome.error());
        all.push_back(outcome->orderId);
        if (isNew) created.push_back(outcome->orderId);
    }
    // Linking comes last because it needs the ids of all members, new and existing, in the order
    // of the request.
    const auto linked = mDesk.waiting.link(all);
    return linked ? outcomes : refuseAll(databaseError(linked.error()));
}

}  // namespace broker::vorn
