/*
 * Finds accounts whose equity is below their used margin, and calls them only after the walk over
 * the accounts.
 */
#include "broker/MarginWatch.h"

namespace broker {

void MarginWatch::look() {
    std::vector<std::string> called;
    for (auto& account : mBook.accounts())
        if (const auto used = mBook.usedMargin(account.id); used > 0 && mBook.equity(account.id) < used)
            called.push_back(account.id);
    for (auto& id : called) mBook.callMargin(id);
}

}  // namespace broker
