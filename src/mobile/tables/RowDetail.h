// One detail of a row that is shown on its own: on its page, in the tablet's pane or above a dialog. The row looks
// as it does in its list, and its details are in lines below.
//
// Each kind of row describes its details in one table, in their order from left to right. A new detail is an entry
// there:
//
//     {.field = "type", .captionId = "FldType", .phone = 0, .tablet = 0},
//
// The model's table of these rows must have a column for the field (`model::ColumnDesc`): it says how the value is
// written, and whether it is dimmed while the prices are old.
#pragma once

#include <span>
#include <string_view>
#include <vector>

#include "mobile/tables/Column.h"

namespace mobile {

// The line that a detail is in, counted from 0 at the bottom.
class DetailLine {
public:
    constexpr DetailLine(int line) : DetailLine(line, line) {}
    constexpr DetailLine(int inPortrait, int inLandscape) : mInPortrait(inPortrait), mInLandscape(inLandscape) {}

    constexpr int index(bool portrait) const { return portrait ? mInPortrait : mInLandscape; }
    constexpr bool isShown() const { return mInPortrait >= 0; }

private:
    int mInPortrait, mInLandscape;
};
inline constexpr DetailLine notShown{-1};

enum class DetailColour {
    plain,
    sign,  // by the sign of the value
    sell,  // that of this side
    buy,
    own  // as in the row above, by its text styles
};

struct RowDetail {
    std::string_view field;      // of the row
    int id = labelIdOf(field);   // of the value's label; it needs a name only where other code looks for it
    std::string_view captionId;  // of the text before the value, which ends with a blank; hidden without a value
    DetailColour colour = DetailColour::plain;
    bool isLead = false;       // it begins the column of the next detail
    DetailLine phone, tablet;  // without a default, so that nobody forgets a device

    const DetailLine& line() const;  // on this device
};

std::vector<RowDetail> shownDetails(std::span<const RowDetail> table);  // on this device

// For each table: no label is there twice, and no detail is shown nowhere.
consteval bool isSound(std::span<const RowDetail> table) {
    for (std::size_t i = 0; i < table.size(); ++i) {
        if (!table[i].phone.isShown() && !table[i].tablet.isShown()) return false;
        for (std::size_t j = 0; j < i; ++j) {
            const bool together = (table[i].phone.isShown() && table[j].phone.isShown()) ||
                                  (table[i].tablet.isShown() && table[j].tablet.isShown());
            if (table[i].id == table[j].id && together) return false;
        }
    }
    return true;
}

}  // namespace mobile
