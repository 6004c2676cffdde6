// A contiguous array that grows at both ends in constant amortized time. Histories keep one per field.
//
// A reference to a column stays valid for the life of its history. Pointers to its elements do not survive growth.
#pragma once

#include <algorithm>
#include <cassert>
#include <cstddef>
#include <span>
#include <vector>

namespace prices {

template <class T>
class Column {
public:
    using value_type = T;

    int size() const { return static_cast<int>(mStorage.size() - mFirst); }
    bool empty() const { return size() == 0; }

    const T& operator[](int index) const {
        assert(index >= 0 && index < size());
        return data()[index];
    }
    T& operator[](int index) {
        assert(index >= 0 && index < size());
        return data()[index];
    }
    const T& front() const { return (*this)[0]; }
    const T& back() const { return (*this)[size() - 1]; }

    const T* data() const { return mStorage.data() + mFirst; }
    T* data() { return mStorage.data() + mFirst; }
    const T* begin() const { return data(); }
    const T* end() const { return data() + size(); }
    std::span<const T> span() const { return {begin(), end()}; }

    void pushBack(T value) {
        if (mStorage.size() == mStorage.capacity()) reallocate(size() + 1);
        mStorage.push_back(value);
    }
    void pushFront(T value) {
        if (mFirst == 0) reallocate(size() + 1);
        mStorage[--mFirst] = value;
    }
    void resize(int length, T fill = {}) {
        if (mFirst + length > mStorage.capacity()) reallocate(length);
        mStorage.resize(mFirst + length, fill);
    }
    void removeFirst(int count) { mFirst += std::clamp(count, 0, size()); }
    void keepFirst(int count) { resize(std::clamp(count, 0, size())); }
    void clear() { keepFirst(0); }

private:
    // Leaves room at both ends, so that the first extension of a long history does not move it either.
    void reallocate(int length) {
        const std::size_t room = static_cast<std::size_t>(length) / 2 + 16;
        std::vector<T> storage;
        storage.reserve(room + length + room);
        storage.resize(room);
        storage.insert(storage.end(), begin(), end());
        mStorage.swap(storage);
        mFirst = room;
    }

    std::vector<T> mStorage;
    std::size_t mFirst = 0;  // the elements before it are unused
};

// One value per item of a history.
using RawValues = Column<double>;

// For histories that have no values of some kind.
inline const RawValues noRawValues;

}  // namespace prices
