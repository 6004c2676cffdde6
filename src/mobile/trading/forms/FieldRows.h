// The fields of a trading dialog: rows of one or two cells that share the width. A cell has a caption or a check
// box, a hint at its right, and its field beneath.
//
//     addRow({{.head = caption, .hint = margin, .field = amount}, {.head = stopCheck, .field = stopRate}});
#pragma once

#include <string_view>
#include <vector>

#include "config/texts/ViewResourceId.h"
#include "mobile/screens/Form.h"
#include "mobile/screens/MovesMoney.h"

namespace mobile {

class FieldRows : public Form, public MovesMoney {
public:
    struct Cell {
        Part head, hint, field;  // each may be null; a row without any field is less high
    };

protected:
    FieldRows();

    Part addRow(const std::vector<Cell>& cells);  // returns the row
    Part addWhole(const Part& part);              // over the whole width

    // The controls that several dialogs have, under their usual ids.
    Cell amountCell(Part hint = {});
    Cell rateCell(Part hint = {}, std::string_view captionId = config::ViewResourceId::LbRate);
    Cell orderTypeCell();
    Cell marketRangeCell();
    Cell timeInForceCell();
    Cell expirationCell();
    // The texts above the row and above its list.
    Part addTrailingRow(std::string_view captionId = "LbTrailingStopStep", std::string_view listId = "LbTrailing");
    void addLiveRate();  // on the tablet; the phone's pages have it in the row above the fields
    Part sideToggle(std::string_view id);

    Part hint(std::string_view id);  // beside a caption, at the right
    // What an order costs: its margin and its money per pip. Where the amount is money per pip, its caption is long
    // and the second figure is missing, so the margin takes the second place.
    struct CostHints {
        Part besideAmount, second;
    };
    CostHints costHints();
    static Part caption(std::string_view textId);

private:
    double scaled(double pixels) const;                           // `pixels` is the size at density 320
    Part combo(std::string_view id, std::string_view captionId);  // the caption is that of its list
    Part makeHead(const Cell& cell, double height) const;

    const double mScale;
};

}  // namespace mobile
