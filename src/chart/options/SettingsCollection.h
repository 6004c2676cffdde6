// A small bag of typed settings by id, whose listeners are notified of every write.
#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "base/EventDispatcher.h"

namespace chart {

class SettingsCollection {
public:
    using Listener = std::function<void(std::string_view id)>;

    static constexpr std::string_view TYPE_INT = "int", TYPE_STRING = "string", TYPE_BOOL = "bool",
                                      TYPE_UNDEFINED = "undefined";

    std::string_view getType(std::string_view id) const;
    bool contains(std::string_view id) const { return mEntries.contains(id); }
    std::vector<std::string> getIdList() const;

    // A value of another type is converted. The fallback is for an id without an entry.
    int getInt(std::string_view id, int fallback = 0) const;
    bool getBoolean(std::string_view id, bool fallback = false) const;
    std::string getString(std::string_view id, std::string_view fallback = {}) const;

    // The listeners are notified also when the value did not change.
    void setInt(std::string_view id, int value) { set(id, value); }
    void setBoolean(std::string_view id, bool value) { set(id, value); }
    void setString(std::string_view id, std::string value) { set(id, std::move(value)); }
    void copyFrom(const SettingsCollection& other);

    [[nodiscard]] base::Subscription addListener(Listener listener);  // called in the order of registration

private:
    using Entry = std::variant<int, bool, std::string>;

    const Entry* find(std::string_view id) const;
    void set(std::string_view id, Entry value);

    std::map<std::string, Entry, std::less<>> mEntries;
    base::EventDispatcher mChanges;
};

}  // namespace chart
