// The fields of one row kind, found by name within a few nanoseconds.
//
// A derived kind adds its fields to those of its base; its own field hides a base field of the same name.
#pragma once

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

#include "model/rows/RowField.h"

namespace model {

class RowFields {
public:
    explicit RowFields(std::span<const RowField> own, const RowFields* inherited = nullptr);
    RowFields(const RowFields&) = delete;
    RowFields& operator=(const RowFields&) = delete;

    const RowField* find(std::string_view name) const;  // null for a name that the kind doesn't have
    std::span<const RowField> all() const { return mFields; }

private:
    std::vector<RowField> mFields;
    std::vector<std::uint16_t> mSlots;  // by hash: position in mFields plus 1, 0 for an empty slot
};

}  // namespace model
