// An ordered list of entries with unique names. Adding an entry invalidates pointers to the others.
#pragma once

#include <algorithm>
#include <string_view>
#include <utility>
#include <vector>

namespace net::vorn2 {

template <class T>
class EntryList {
public:
    std::size_t entryCount() const { return mEntries.size(); }
    const T* getEntry(std::size_t index) const { return index < mEntries.size() ? &mEntries[index] : nullptr; }
    const T* getEntryByName(std::string_view name) const { return getEntryByProperty(&T::name, name); }
    T* getEntryByName(std::string_view name) { return const_cast<T*>(std::as_const(*this).getEntryByName(name)); }

    // The first entry whose property has this value, or null.
    const T* getEntryByProperty(auto property, const auto& value) const {
        const auto found = std::ranges::find(mEntries, value, property);
        return found == mEntries.end() ? nullptr : &*found;
    }

    // False if its name is empty or taken.
    bool registerEntry(T&& entry) {
        if (entry.name().empty() || getEntryByName(entry.name())) return false;
        mEntries.push_back(std::move(entry));
        return true;
    }
    void reserve(std::size_t count) { mEntries.reserve(count); }

    auto begin() const { return mEntries.begin(); }
    auto end() const { return mEntries.end(); }

private:
    std::vector<T> mEntries;
};

}  // namespace net::vorn2
