// The changes of the tables, in order, as update lines. Clients send the position that they have reached, so a lost
// answer loses nothing.
#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

namespace broker::quil {

class ChangeLog {
public:
    enum class Operation : char { insert = 'I', update = 'U', remove = 'D' };

    // For the user with this login. `row` begins with the key.
    void add(std::string_view login, std::string_view table, Operation operation, std::string_view key,
             std::string_view row);

    std::uint64_t last() const { return mLast; }
    // All lines for this user after that position, each with its line end.
    std::string since(std::uint64_t place, std::string_view login) const;

private:
    struct Entry {
        std::string login;
        std::string line;
    };

    std::uint64_t mLast = 0;
    std::map<std::uint64_t, Entry> mEntries;
    std::map<std::string, std::uint64_t, std::less<>>
        mUpdates;  // the last change of each record, where it's an update
};

}  // namespace broker::quil
