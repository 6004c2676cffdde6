// The broker's tables as texts: whole ones for the answers of commands, and single records for what changes.
#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>

#include "broker/Book.h"
#include "broker/Users.h"

namespace broker::quil {

class Tables {
public:
    Tables(const Market& market, const Book& book) : mMarket(market), mBook(book) {}

    // Records
    std::string row(const Account& account) const;
    std::string row(const Trade& trade) const;
    std::string row(const ClosedTrade& trade) const;
    std::string row(const Order& order) const;
    std::string row(const Quote& quote) const;
    std::string row(const Instrument& instrument, char subscription) const;
    std::string depthRow(const Quote& quote) const;

    // Whole tables: a header line that clients ignore, then a line for each record.
    void setAddress(std::string address) { mAddress = std::move(address); }  // the rules name it to the client
    std::string rules(const User& user) const;
    std::string accounts(const User& user) const;
    std::string instruments(const User& user) const;
    std::string offers() const;
    std::string leverages() const;
    // Further records for the answers of that name, one a line. They make large accounts and long lists of
    // instruments for tests and measurements. The broker knows nothing else of them, but lets users choose the
    // instruments.
    enum class Kind { instruments, offers, trades, orders };
    void addRecords(Kind kind, std::string_view lines);
    bool hasFurtherInstrument(int offerId) const { return mFurtherInstruments.contains(offerId); }
    std::string updateOfFurtherInstrument(int offerId, char subscription) const;
    // Of one account, or of all that the user has.
    std::string trades(const User& user, std::string_view accountId = {}) const;
    std::string orders(const User& user, std::string_view accountId = {}) const;
    std::string closedTrades(const User& user, std::size_t newest) const;

private:
    template <class Records>
    std::string rowsOf(const Records& records, const User& user, std::string_view accountId) const;
    bool owns(const User& user, std::string_view accountId) const;
    const std::string& accountName(std::string_view accountId) const;

    const Market& mMarket;
    const Book& mBook;
    std::string further(Kind kind) const;

    std::string mAddress;
    std::map<Kind, std::string> mFurther;
    std::set<int> mFurtherInstruments;
};

}  // namespace broker::quil
