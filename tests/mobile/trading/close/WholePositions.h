// A trader who works with all positions of a symbol, and a comparison of his tables with the broker's book.
#pragma once

#include <cmath>
#include <map>
#include <string>
#include <string_view>

#include <gmock/gmock.h>

#include "broker/quil/Server.h"
#include "mobile/TradingOnPhone.h"
#include "mobile/shell/ViewConfig.h"

namespace mobile {

// Offers the taps and broker actions for working with the positions of one symbol, and compares
// the client's tables with the broker's book. Taps go through the screen, while hold opens a trade
// directly in the book and then gives the client time to hear of it. The comparison reads the data
// model and not the screen, so the clock must be advanced before it, as submit and hold do.
class WholePositions : public TradingOnPhone {
protected:
    static constexpr int eurUsd = 1;

    void logInAs(std::string_view login) {
        logOut();
        logIn(login);
        advance(5000);
    }
    static const std::string& accountId() {
        return TradingApplication::instance().viewConfig().selectedAccountId();
    }
    // At the broker, as if from another device. Returns the ticket.
    std::string hold(bool buy, int amount) {
        const auto ticket = broker.book().openTrade(accountId(), eurUsd, buy, amount);
        advance(5000);
        return ticket.value();
    }
    void openRow(std::string_view tab) {
        tapText(tab);
        tapText("EUR/USD");
    }
    void submit() {
        tap(visibleText("BtnSubmit"_text));
        advance(3000);
    }
    std::string screen() const {
        std::string texts;
        for (const auto& text : everything()) texts += text + " | ";
        return texts;
    }

    void expectTablesEqualTheBook() {
        const auto& model = session().dataModel();
        const auto& book = broker.book();
        // The keys carry the kind as well as the id, so that a position and an order with the same
        // number stay apart. One comparison of the maps finds missing, surplus and differing rows.
        std::map<std::string, double> shown, booked;
        for (const auto& row : model.openPositions()->rows().all())
            shown["position " + row->getString("tradeId")] = row->getNumber("amountK") * 1000;
        for (const auto& row : model.orders()->rows().all())
            shown["order " + row->getString("orderId")] = row->getNumber("rate");
        for (const auto& trade : book.trades()) booked["position " + trade.id] = trade.amount;
        for (const auto& order : book.orders()) booked["order " + order.id] = order.rate;
        EXPECT_EQ(shown, booked);
        // The table holds the balance in whole units and the book in hundredths: 12.34 becomes
        // 1234. It is rounded because 12.34 * 100 need not be exact in a double.
        for (const auto& row : model.accounts()->rows().all())
            EXPECT_EQ(std::llround(row->getNumber("balance") * 100),
                      book.account(row->getString("accountId"))->balance);
    }
};

}  // namespace mobile
