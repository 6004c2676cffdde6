// Checks what a client says about orders and positions against the broker's book, and that no notice disappears
// before the trader has dismissed it; only an uncertain one gives way to what became of the order. Call `check`
// before each action of the trader.
#pragma once

#include <algorithm>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>

#include "base/Subscriptions.h"
#include "mobile/ClientOnPhone.h"
#include "stage/PopupManager.h"
#include "ui/controls/views/MobileAlert.h"

namespace mobile {

class MessageAudit {
public:
    explicit MessageAudit(ClientOnPhone& phone) : mPhone(phone), mBook(phone.broker.book()) {
        mSubscriptions += mBook.subscribe(broker::bookChanged, this, &MessageAudit::recordFact);
    }

    // Returns what is wrong; empty if nothing is.
    std::string check() {
        std::string faults;
        std::set<std::string> news;
        for (const auto& popup : mPhone->popups().popups()) {
            if (!mSeen.insert(popup->weak_from_this()).second) continue;
            for (const auto& text : mPhone.visibleTexts(*popup)) {
                if (!isTrue(text)) faults += "False: " + text + "\n";
            }
            auto* box = dynamic_cast<ui::MobileAlert*>(&*popup);
            if (!box || box->buttons().size() != 1) continue;
            watchNotice(*box);
            news.insert(box->text());
        }
        std::erase_if(mUnread, [&](const auto& notice) {
            const auto& [box, text] = notice;
            if (const auto shown = box.lock(); shown && shown->stage()) return false;
            if (!news.contains(text) && (news.empty() || !isUncertain(text)))
                faults += "Removed unread: " + text + "\n";
            return true;
        });
        return faults;
    }

private:
    using Popup = std::weak_ptr<stage::DisplayObject>;
    using State = broker::Order::State;
    enum class Fact { positionClosed, orderRemoved, heldOrderDropped, fillFailed, never };

    static bool isUncertain(const std::string& text) {
        return valueIn(text, "IDERRORA_20104"_text) || valueIn(text, "MsgSentAlready"_text);
    }

    // Each fact justifies one message.
    bool isTrue(const std::string& text) {
        const std::pair<std::string, Fact> claims[] = {
            {"MsgTradeClosed"_text, Fact::positionClosed},
            {"MsgOrderClosed"_text, Fact::orderRemoved},
            {"MsgCloseByOpenZeroAmount"_text, Fact::positionClosed},
            {"MsgDealerRefused"_text, Fact::heldOrderDropped},
            {"MsgOfferExpired"_text, Fact::heldOrderDropped},
            {"MsgOrderNotFilled"_text, Fact::fillFailed},
            {"MsgOrderSymbolGone"_text, Fact::never},
        };
        for (const auto& [claim, fact] : claims) {
            if (valueIn(text, claim)) return mFacts[fact]-- > 0;
        }
        const auto orderId = valueIn(text, "LbOrderSubmitted"_text);
        return !orderId || mOrders.contains(*orderId);
    }

    // What the text has in place of the "{0}" of a template, or an empty text where that has none. Nothing if the
    // text says something else.
    static std::optional<std::string> valueIn(const std::string& text, const std::string& pattern) {
        const auto gap = std::min(pattern.find("{0}"), pattern.size());
        const auto before = pattern.substr(0, gap), after = pattern.substr(std::min(gap + 3, pattern.size()));
        const auto start = text.find(before);
        const auto end = start == text.npos ? text.npos : text.find(after, start + before.size());
        if (end == text.npos) return std::nullopt;
        return text.substr(start + before.size(), end - start - before.size());
    }

    void watchNotice(ui::MobileAlert& box) {
        // The next login may be another person. What matters of a payment is told again in the payer's next
        // session.
        for (const auto* word : {"payment", "Deposits", "The money"})
            if (box.text().find(word) != std::string::npos) return;
        const Popup key = box.weak_from_this();
        mUnread[key] = box.text();
        mSubscriptions += box.buttonsList()->subscribe(ui::ButtonListEvent::CLICK,
                                                       [this, key](auto&) { mUnread.erase(key); }, {.priority = 1});
    }

    void recordFact(broker::BookEvent& event) {
        const bool removed = event.change == broker::BookChange::remove;
        if (event.table == broker::BookTable::trades) {
            if (removed) ++mFacts[Fact::positionClosed];
            if (event.change == broker::BookChange::insert && isFromTheMarket(mBook.trade(event.id)->openOrderId))
                --mFacts[Fact::fillFailed];
        }
        if (event.table != broker::BookTable::orders) return;
        if (!removed) return void(mOrders[event.id] = *mBook.order(event.id));
        const auto& order = mOrders.at(event.id);
        ++mFacts[Fact::orderRemoved];
        if (order.state == State::held || order.state == State::requoted) ++mFacts[Fact::heldOrderDropped];
        // Until its position appears.
        if (order.state == State::executing && !order.closing && isFromTheMarket(order.id))
            ++mFacts[Fact::fillFailed];
    }

    bool isFromTheMarket(const std::string& orderId) const {
        const auto order = mOrders.find(orderId);
        return order != mOrders.end() && order->second.kind == broker::Order::Kind::market;
    }

    ClientOnPhone& mPhone;
    broker::Book& mBook;
    std::map<Fact, int> mFacts;
    std::map<std::string, broker::Order> mOrders;  // the last state of every order that ever existed
    std::set<Popup, std::owner_less<>> mSeen;
    std::map<Popup, std::string, std::owner_less<>> mUnread;
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
