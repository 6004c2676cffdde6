// A cache of recently used entries in two generations: when the young one is full, the old one is dropped.
#pragma once

#include <cstddef>
#include <unordered_map>
#include <utility>

namespace qt {

template <class Key, class Value, class Hash = std::hash<Key>>
class GenerationCache {
public:
    explicit GenerationCache(std::size_t capacity) : mCapacity(capacity / 2) {}

    // Stays valid until the next `put`. Null when it isn't there.
    Value* find(const Key& key) {
        if (auto young = mYoung.find(key); young != mYoung.end()) return &young->second.value;
        auto old = mOld.extract(key);
        return old ? &store(old.key(), std::move(old.mapped())) : nullptr;
    }

    // The cost counts against the capacity: 1 for things of one kind, bytes for pictures.
    Value& put(const Key& key, Value value, std::size_t cost = 1) {
        erase(key);
        return store(key, {std::move(value), cost});
    }

    void erase(const Key& key) {
        mOld.erase(key);
        if (auto young = mYoung.extract(key)) mCost -= young.mapped().cost;
    }

    template <class Predicate>
    void eraseIf(const Predicate& isUnwanted) {
        std::erase_if(mOld, [&](const auto& entry) { return isUnwanted(entry.second.value); });
        std::erase_if(mYoung, [&](const auto& entry) {
            const bool unwanted = isUnwanted(entry.second.value);
            if (unwanted) mCost -= entry.second.cost;
            return unwanted;
        });
    }

    std::size_t size() const { return mYoung.size() + mOld.size(); }

    void clear() {
        mYoung.clear();
        mOld.clear();
        mCost = 0;
    }

private:
    struct Entry {
        Value value;
        std::size_t cost;
    };

    Value& store(const Key& key, Entry entry) {
        if (mCost + entry.cost > mCapacity) {
            mOld = std::exchange(mYoung, {});
            mCost = 0;
        }
        mCost += entry.cost;
        return mYoung.insert_or_assign(key, std::move(entry)).first->second.value;
    }

    std::unordered_map<Key, Entry, Hash> mYoung, mOld;
    std::size_t mCapacity, mCost = 0;
};

}  // namespace qt
