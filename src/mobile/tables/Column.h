// One column of a list: its head, the value below it in each row, and its total in the footer.
//
// Each list describes its columns in one table. The first column describes the row, at the left; the others are
// figures, aligned at the right. A new figure is a row of that table; the model's table must have a column for its
// field (`model::ColumnDesc`):
//
//     {.field = "grossPL", .headId = "CHdrGrossPL", .sortName = "grossPL", .sign = "grossPL", .hasTotal = true,
//      .place = {.phoneLandscape = {170, 250, 340}, .tablet = {460, 460, 920}}},
#pragma once

#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "ui/lists/ListItemDetail.h"

namespace ui {
class SymbolAmountFormatter;
}

namespace mobile {

class LayoutStyle;

// How far a column's texts are from the edge of the row: a measure of the row's layout style, or the pixels at the
// densities 160, 240 and 320. A column without it isn't shown.
class ColumnEdge {
public:
    constexpr ColumnEdge() = default;
    constexpr ColumnEdge(const char* measure) : mMeasure(measure), mShown(true) {}
    constexpr ColumnEdge(double at160, double at240, double at320)
        : mAt160(at160), mAt240(at240), mAt320(at320), mShown(true) {}

    constexpr explicit operator bool() const { return mShown; }
    double pixels(const LayoutStyle& style) const;

private:
    std::string_view mMeasure;
    double mAt160 = 0, mAt240 = 0, mAt320 = 0;
    bool mShown = false;
};

// Where the column is on each device. A phone in landscape and a narrow tablet need an edge of their own only where
// it differs.
struct ColumnPlace {
    ColumnEdge phone, phoneLandscape, tablet, narrowTablet;

    const ColumnEdge& edge(bool portrait) const;  // on this device
};

constexpr ColumnPlace everywhere(ColumnEdge edge) { return {.phone = edge, .tablet = edge}; }

// A number for each field, above the ids that the lists give to their texts.
constexpr int labelIdOf(std::string_view field) {
    unsigned id = 0;
    for (const char each : field) id = id * 31 + static_cast<unsigned char>(each);
    return static_cast<int>(id % 1'000'000) + 1000;
}

struct Column {
    std::string_view field;     // of the row
    int id = labelIdOf(field);  // of the value's label; it needs a name only where other code looks for it
    std::string_view headId;    // the head's text; without one it is the unit of amounts
    std::string_view sortName;  // by which the trader's sorting is stored; without one the column sorts no rows
    std::string_view sign;      // the field whose sign colours the value and its total
    bool hasTotal = false;
    ColumnPlace place;
};

std::vector<Column> shownColumns(std::span<const Column> table);  // on this device, at least in one orientation
// Only the unit of amounts needs their formatter.
std::vector<std::string> columnHeads(const std::vector<Column>& columns, const ui::SymbolAmountFormatter* amounts);
std::size_t columnIndex(const std::vector<Column>& columns, int id);

// The texts of a row: the values of its columns, and the others.
std::vector<ui::ListItemDetail> rowTexts(const std::vector<Column>& columns,
                                         const std::vector<ui::ListItemDetail>& others);

}  // namespace mobile
