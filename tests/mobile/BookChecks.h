// Compares what the trader sees with the broker's book. Each check reads the rows that are in view, so the right
// tab must be open and the market still.
#pragma once

#include <gtest/gtest.h>

#include <algorithm>
#include <string>

#include "base/NumberText.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/trades/TradeDetails.h"

namespace mobile {

// Lists show a rate in three labels: leading digits, pips and fraction.
inline std::string rateIn(const ClientOnPhone::Row& row, int firstFieldId) {
    std::string rate;
    for (int i = 0; i < 3; ++i) rate += ClientOnPhone::textOf(row, firstFieldId + i);
    return rate;
}

// "Buy 25K EUR/USD", of a position or an order in the book.
template <class Record>
std::string termsOf(const Record& record) {
    return (record.buy ? "Buy " : "Sell ") + std::to_string(record.amount / 1000) + "K " +
           std::string(broker::findInstrument(record.offerId)->symbol);
}

inline void expectRatesOfBroker(ClientOnPhone& client) {
    const auto digitsIn = [](std::string text) {
        std::erase_if(text, [](char each) { return each < '0' || each > '9'; });
        return text;
    };
    for (const auto* row : client.rows()) {
        const auto symbol = client.textOf(*row, RateDetails::Symbol);
        SCOPED_TRACE(symbol);
        const auto* instrument = broker::findInstrument(symbol);
        ASSERT_TRUE(instrument);
        for (const bool buy : {false, true}) {
            const double rate = client.broker.market().dealingRate(instrument->offerId, buy);
            EXPECT_EQ(digitsIn(rateIn(*row, buy ? RateDetails::BuySmallRate : RateDetails::SellSmallRate)),
                      digitsIn(base::toFixed(rate, instrument->digits)));
        }
    }
}

inline void expectAccountOfBroker(ClientOnPhone& client, std::string_view accountId) {
    const auto& book = client.broker.book();
    const auto balance = book.account(accountId)->balance, equity = book.equity(accountId);
    EXPECT_EQ(client.figure("LbBalance"_text), money(balance));
    EXPECT_EQ(client.figure("LbEquity"_text), money(equity));
    EXPECT_EQ(client.figure("CHdrGrossPL"_text), money(equity - balance));
    EXPECT_EQ(client.figure("LbAccUsedMargin"_text), money(book.usedMargin(accountId)));
    EXPECT_EQ(client.figure("LbUsableMargin"_text), money(equity - book.usedMargin(accountId)));
}

// Of open or closed positions, sorted: "Buy 25K EUR/USD 12.50".
inline ClientOnPhone::Texts positionsInView(const ClientOnPhone& client) {
    ClientOnPhone::Texts shown;
    for (const auto* row : client.rows()) {
        const auto text = [&](int fieldId) { return client.textOf(*row, fieldId); };
        shown.push_back(text(TradeDetails::Side) + " " + text(TradeDetails::Amount) + " " +
                        text(TradeDetails::Symbol) + " " + text(TradeDetails::GrossPL));
    }
    std::ranges::sort(shown);
    return shown;
}

inline void expectPositionsOfBroker(ClientOnPhone& client) {
    const auto& book = client.broker.book();
    ClientOnPhone::Texts inBook;
    for (const auto& trade : book.trades()) inBook.push_back(termsOf(trade) + " " + money(book.profit(trade)));
    std::ranges::sort(inBook);
    EXPECT_EQ(positionsInView(client), inBook);
}

}  // namespace mobile
