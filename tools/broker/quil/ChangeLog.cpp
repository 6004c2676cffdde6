/*
 * Keeps the changes of all users in one map ordered by a growing position, drops updates that a
 * newer change of kind update replaces, and picks out one user's lines on reading.
 */
#include "broker/quil/ChangeLog.h"

namespace broker::quil {

void ChangeLog::add(std::string_view login, std::string_view table, Operation operation, std::string_view key,
                    std::string_view row) {
    // A newer state of a record makes the one before worthless: a trailing stop would fill the log alone.
    auto record = std::string(login).append("/").append(table).append("/").append(key);
    if (auto known = mUpdates.find(record); known != mUpdates.end()) {
        // After updates 5 and 6 of one record, entry 5 is gone. An insert or remove leaves the
        // earlier line in place and just forgets its position.
        if (operation == Operation::update) mEntries.erase(known->second);
        mUpdates.erase(known);
    }
    // This is the position that the entry gets below, where mLast is raised.
    if (operation == Operation::update) mUpdates.emplace(std::move(record), mLast + 1);
    std::string line(table);
    line.append(";").append(1, static_cast<char>(operation)).append(";").append(row).append("\n");
    mEntries.emplace_hint(mEntries.end(), ++mLast, Entry{std::string(login), std::move(line)});
}

std::string ChangeLog::since(std::uint64_t place, std::string_view login) const {
    std::string lines;
    // upper_bound leaves out `place` itself: a client that has reached 5 reads from 6 on.
    for (auto entry = mEntries.upper_bound(place); entry != mEntries.end(); ++entry)
        if (entry->second.login == login) lines += entry->second.line;
    return lines;
}

}  // namespace broker::quil
