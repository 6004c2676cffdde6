// One record of a server table: the fields that a line carries, by their places in the table.
#pragma once

#include <optional>
#include <string_view>
#include <vector>

namespace net::quil {

enum class DasOperation { Insert, Update, Delete };

struct DasField {
    int index;
    std::string_view text;
};

// Its indexes ascend; an update omits the fields that have not changed. The texts are views into the message.
class DasRecord {
public:
    static constexpr int MAX_FIELDS = 256;  // enough for the longest table and for over 100 depth levels a side

    void clear() { mFields.clear(); }
    void add(int index, std::string_view text) {
        if (index < MAX_FIELDS) mFields.push_back({index, text});
    }

    const std::vector<DasField>& fields() const { return mFields; }
    // The field at that place; none where the line lacks it.
    std::optional<std::string_view> get(int index) const {
        for (const auto& field : mFields) {
            if (field.index >= index) return field.index == index ? std::optional(field.text) : std::nullopt;
        }
        return std::nullopt;
    }
    std::string_view key() const { return get(0).value_or(std::string_view()); }

private:
    std::vector<DasField> mFields;
};

}  // namespace net::quil
