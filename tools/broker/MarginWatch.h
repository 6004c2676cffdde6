// Closes all trades of an account whose equity falls below its used margin.
#pragma once

#include "broker/Book.h"

namespace broker {

class MarginWatch {
public:
    MarginWatch(base::Loop& loop, Book& book)
        : mBook(book), mTimer(loop.every(std::chrono::seconds(2), [this] { look(); })) {}

private:
    void look();

    Book& mBook;
    base::Subscription mTimer;
};

}  // namespace broker
