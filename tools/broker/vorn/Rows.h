// The broker's records as rows of named values. The two protocols have the same rows under different names.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "base/Value.h"
#include "broker/Book.h"
#include "broker/Users.h"

namespace broker::vorn {

struct Cell {
    std::string_view vorn, vorn2;  // its names; empty where a protocol does not have it
    base::Value value;
};
using Row = std::vector<Cell>;

struct Change {
    BookTable table;
    BookChange kind;
    std::string id;
    Row row;  // of a removed record only the key

    std::string_view operation() const {
        return kind == BookChange::insert ? "I" : kind == BookChange::update ? "U" : "D";
    }
};

class Rows {
public:
    Rows(const base::Loop& loop, const Market& market, const Book& book)
        : mLoop(loop), mMarket(market), mBook(book) {}

    void setHttpAddress(std::string address) { mHttpAddress = std::move(address); }  // named in the rules

    Change change(const BookEvent& event) const;
    std::vector<Row> table(BookTable table, const User& user) const;

    std::vector<Row> rules(const User& user) const;  // with the server's time
    std::vector<Row> leverageProfiles() const;
    Row instrument(const Instrument& instrument, const User& user) const;
    Row offer(const Instrument& instrument) const;

private:
    Row row(const Account& account) const;
    Row row(const Trade& trade) const;
    Row row(const ClosedTrade& trade) const;
    Row row(const Order& order) const;
    Row rowOfAccount(const std::string& accountId, int offerId, bool buy, int amount) const;
    template <class Records>
    std::vector<Row> rowsOf(const Records& records, const User& user) const;

    const base::Loop& mLoop;
    const Market& mMarket;
    const Book& mBook;
    std::string mHttpAddress;
};

}  // namespace broker::vorn
