// The fields of a trading page: rows of one or two cells that share the width. A cell has a caption or a check box,
// a hint at its right, and its field beneath.
//
//     rows->addRow({{.head = caption, .hint = margin, .field = amount}, {.head = stopCheck, .field = stopRate}});
#pragma once

#include <vector>

#include "stage/Group.h"

namespace mobile {

class FieldRows final : public stage::Group {
public:
    using Part = std::shared_ptr<stage::Component>;
    struct Cell {
        Part head, hint, field;  // each may be null; a row without any field is less high
    };

    FieldRows();

    Part addRow(const std::vector<Cell>& cells);  // returns the row
    void addWhole(const Part& part);              // over the whole width

private:
    double scaled(double pixels) const;  // `pixels` is the size at density 320
    Part makeHead(const Cell& cell, double height) const;

    const double mScale;
};

}  // namespace mobile
