// Answers polls with table changes, mails and rates. Clients send the position that they have reached, so a lost
// answer loses nothing.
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
    // State shared by the polls of one batch, so that the second does not undo the answer to the first.
    struct Batch {
        bool withTables = true;  // false if another channel of the session receives them
        bool asBytes = false;    // quotes may come alone, as bytes
        std::optional<std::string> changesHeard, mailsHeard;
    };
    struct Answer {
        std::string text;    // a header with the time and the new position, then the lines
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
