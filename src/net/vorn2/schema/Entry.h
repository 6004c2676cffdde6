// The base of everything that descriptors and messages look up by name.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace net::vorn2 {

class Entry {
public:
    // What is wrong with an entry; none if it is valid.
    using Problem = std::optional<std::string_view>;

    explicit Entry(std::string_view name) : mName(name) {}

    const std::string& name() const { return mName; }
    Problem isValid() const { return mName.empty() ? Problem("No name is specified.") : std::nullopt; }

private:
    std::string mName;
};

}  // namespace net::vorn2
