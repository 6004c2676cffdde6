// What clients hear that ask again and again: every change of the tables, mails and the market's rates. They say up
// to where they have heard, so nothing is lost with an answer.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "broker/Book.h"
#include "broker/quil/ChangeLog.h"
#include "broker/quil/Session.h"
#include "net/session/ParamUtils.h"

namespace broker::quil {

class Tables;

class Polls {
public:
    // What the polls of one batch have in common: the second must not take back what the first is told.
    struct Batch {
        bool withTables = true;  // not where another channel of the session hears of them
        bool asBytes = false;    // quotes may come alone, as bytes
        std::optional<std::string> changesHeard, mailsHeard;
    };
    struct Answer {
        std::string text;    // a head that tells the time and what has been heard now, then the lines
        std::string quotes;  // in place of the text
        bool news = false;
    };

    Polls(base::Loop& loop, const Market& market, Book& book, const Tables& tables);

    Answer answer(const net::Params& params, const Session& session, Batch& batch) const;

    ChangeLog& changes() { return mChanges; }
    ChangeLog& mails() { return mMails; }

private:
    void onBook(const BookEvent& event);
    std::string offerLines(std::string_view wanted, std::uint64_t heard, bool depth, const User& user) const;
    std::string quoteBytes(std::string_view wanted, const User& user) const;

    base::Loop& mLoop;
    const Market& mMarket;
    const Book& mBook;
    const Tables& mTables;
    ChangeLog mChanges, mMails;
    base::Subscription mBookChanges;
};

}  // namespace broker::quil
