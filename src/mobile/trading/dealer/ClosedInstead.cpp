/*
 * Finds out which positions a closing order has really closed, by comparing the lots held before
 * it was sent with those in the table afterwards. follow() takes the snapshot, onCommandEnd()
 * drops a failed order or marks a filled one and starts the timer, and check() polls until enough
 * lots are gone or the patience ends. The sentence then goes to the function left by describe(),
 * or to an alert if there is none. All steps share mOrders, where an order is found by the address
 * of its command.
 */
#include "mobile/trading/dealer/ClosedInstead.h"

#include <algorithm>
#include <tuple>
#include <utility>

#include "base/LocalizedText.h"
#include "base/Loop.h"
#include "base/StringUtils.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/SessionScope.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/tables/RowDescription.h"
#include "model/FXDataModel.h"
#include "model/commands/ITradingCommand.h"
#include "model/order/OpenPosition.h"
#include "model/order/OpenPositionsTable.h"
#include "net/session/ITradingSession.h"
#include "ui/contracts/IAlertFactory.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/Outcomes.h"
#include "ui/trading/TableTrust.h"

namespace mobile {

namespace {

constexpr std::chrono::milliseconds closingCheckPeriod{100};
constexpr std::chrono::milliseconds closingPatience{10'000};  // of the trader's tables
constexpr std::chrono::milliseconds otherTextPatience{2000};  // of the text that the sentence is added to

// A position that has left the table counts as 0 lots, so full and partial closes are measured
// alike. The cast throws std::bad_cast for a row of any other table.
std::int32_t lotsNow(const model::Row& position) {
    const auto& positions = dynamic_cast<const model::OpenPositionsTable&>(position.table());
    const auto open = positions.findPosition(position.getString("tradeId"));
    return open ? open->lot() : 0;
}

}  // namespace

ClosedInstead& ClosedInstead::current() { return SessionScope::current().get<ClosedInstead>(); }

ClosedInstead::ClosedInstead() {
    auto& outcomes = viewFactory().environment()->outcomes();
    mEnds = outcomes.subscribe(ui::commandEnd, [this](ui::CommandEndEvent& event) { onCommandEnd(event); });
    // This callback asks for current() at each call instead of capturing this, so it holds no
    // pointer to the instance of a session that has ended.
    outcomes.setDescribe(
        [](const auto& command, auto tell) { return current().describe(command, std::move(tell)); });
}

void ClosedInstead::follow(const std::shared_ptr<model::ITradingCommand>& order, const model::Row& chosen,
                           std::int32_t lots) {
    mOrders.push_back({.command = order, .chosen = chosen.getString("tradeId"), .lots = lots});
    const auto entry = std::prev(mOrders.end());
    std::int32_t held = 0;
    for (const auto& position : application().session()->dataModel().openPositions()->rows().all()) {
        if (position->getString("accountId") != chosen.getString("accountId") ||
            position->getInt("offerId") != chosen.getInt("offerId") ||
            position->getBoolean("isBuy") != chosen.getBoolean("isBuy"))
            continue;
        // The numbers are stored beside the row, because the later comparison needs the values
        // from before the order.
        entry->before.push_back({position, position->getInt("lot"), position->getNumber("amountK")});
        held += position->getInt("lot");
    }
    // If 5 lots are asked for and 3 are held, isKnown() could never count 5 and check() would wait
    // out its whole patience; the order therefore expects 3.
    entry->lots = std::min(lots, held);
    // Positions opened at the same time are ordered by their ticket, so the list in the sentence
    // has a fixed order.
    std::ranges::sort(entry->before, {}, [](const Holding& each) {
        return std::tuple(each.position->getDate("time"), each.position->getString("tradeId"));
    });
}

void ClosedInstead::onCommandEnd(const ui::CommandEndEvent& event) {
    const auto order = std::ranges::find(mOrders, &event.command, [](auto& each) { return each.command.get(); });
    if (order == mOrders.end()) return;
    // A failed order is erased together with its function from describe(), which is not called.
    if (!event.isCarriedOut) return void(mOrders.erase(order));
    auto& loop = application().session()->dataModel().loop();
    order->filledAt = loop.now();
    if (!mTimer) mTimer = loop.every(closingCheckPeriod, [this] { check(); });
}

// ---- the tables

void ClosedInstead::check() {
    auto& session = *application().session();
    const auto now = session.dataModel().loop().now();
    const bool isCurrent = ui::isTableCurrent(session, *session.dataModel().openPositions());
    for (auto next = mOrders.begin(); next != mOrders.end();) {
        // The iterator moves on before the order may be erased; erasing from a std::list
        // invalidates only the erased element.
        const auto order = next++;
        if (!order->filledAt) continue;
        const auto waited = now - *order->filledAt;
        // When the patience ends with a current table, the sentence names what has been closed so
        // far. With a table that is not current it is empty, since the lots there prove nothing.
        if ((isCurrent && isKnown(*order)) || waited >= closingPatience) {
            const auto sentence = isCurrent ? sentenceAbout(*order) : "";
            // The function is moved out first, because erasing the order destroys it.
            const auto tell = std::move(order->tell);
            mOrders.erase(order);
            tell ? tell(sentence) : viewFactory().environment()->alerts().information(sentence);
        } else if (order->tell && waited >= otherTextPatience) {
            // The other text goes out after 2 seconds without the sentence. The order stays, now
            // without a function, so a sentence found later goes to an alert.
            std::exchange(order->tell, nullptr)("");
        }
    }
    // Orders that are sent but not yet filled need no polling, so they do not keep the timer
    // running.
    if (std::ranges::none_of(mOrders, [](auto& order) { return order.filledAt.has_value(); })) mTimer.end();
}

// For an order of 4 lots, holdings of 3 and 2 that are now 0 and 1 give 3 + 1 = 4, which is
// enough. A position that has grown counts as 0 and does not cancel what was closed elsewhere.
bool ClosedInstead::isKnown(const Order& order) const {
    std::int32_t closed = 0;
    for (const auto& each : order.before) closed += std::max(0, each.lots - lotsNow(*each.position));
    return closed >= order.lots;
}

// "20260012 (3K), 20260013 (1K)" in its sentence; empty if only the chosen position was closed.
std::string ClosedInstead::sentenceAbout(const Order& order) const {
    std::string all;
    bool isOther = false;
    for (const auto& each : order.before) {
        const auto closed = each.lots - lotsNow(*each.position);
        if (closed <= 0) continue;
        const auto ticket = each.position->getString("tradeId");
        // The amount is the closed share of the former one: 1 lot closed of 4 lots with 40K gives
        // 40 * 1 / 4 = 10K.
        const auto amount = countAmount(*each.position, each.amountK * closed / each.lots);
        all += (all.empty() ? "" : ", ") + ticket + " (" + std::string(base::StringUtils::trim(amount)) + ")";
        isOther |= ticket != order.chosen;
    }
    return isOther ? base::localizedText("MsgOldestClosed", {all}) : "";
}

// A second call for the same order replaces the earlier function. Once check() has erased the
// order, the answer is false.
bool ClosedInstead::describe(const model::ITradingCommand& wanted, Tell tell) {
    const auto order = std::ranges::find(mOrders, &wanted, [](auto& each) { return each.command.get(); });
    if (order == mOrders.end()) return false;
    order->tell = std::move(tell);
    return true;
}

}  // namespace mobile
