/*
 * Builds an open-addressing hash table over a kind's own fields and those inherited fields whose
 * names it doesn't redefine, then looks names up by the same hash and linear probing.
 */
#include "model/rows/RowFields.h"

#include <algorithm>
#include <bit>

namespace model {

namespace {

std::size_t hashOfName(std::string_view name) {
    std::uint32_t hash = 2166136261u;
    for (char c : name) hash = (hash ^ static_cast<unsigned char>(c)) * 16777619u;
    return hash ^ (hash >> 15);
}

}  // namespace

RowFields::RowFields(std::span<const RowField> own, const RowFields* inherited) : mFields(own.begin(), own.end()) {
    if (inherited) {
        for (auto& field : inherited->all()) {
            if (std::ranges::find(own, field.name, &RowField::name) == own.end()) mFields.push_back(field);
        }
    }
    // A power of two lets `&` replace the modulo, and over half of the slots stay empty, so that
    // probing ends: 10 fields give 21, rounded up to 32.
    mSlots.resize(std::bit_ceil(mFields.size() * 2 + 1));
    for (std::size_t i = 0; i < mFields.size(); ++i) {
        auto slot = hashOfName(mFields[i].name) & (mSlots.size() - 1);
        while (mSlots[slot] != 0) slot = (slot + 1) & (mSlots.size() - 1);
        mSlots[slot] = static_cast<std::uint16_t>(i + 1);
    }
}

const RowField* RowFields::find(std::string_view name) const {
    auto slot = hashOfName(name) & (mSlots.size() - 1);
    for (; mSlots[slot] != 0; slot = (slot + 1) & (mSlots.size() - 1)) {
        auto& field = mFields[mSlots[slot] - 1u];
        if (field.name == name) return &field;
    }
    return nullptr;
}

}  // namespace model
