// What a column holds, and so how its values turn into display text and are read from server texts.
#pragma once

namespace model {

enum class RowDataType {
    STRING,
    AMOUNTK,  // an amount in thousands, without decimals
    RATE,     // at the row's rate precision
    MONEY,    // at the money precision of the session
    INTEGER,
    QUANTITY,  // pips, at the row's fractional-pip digits
    PL,        // pips with one decimal
    DATETIME,
    TIME,
};

}  // namespace model
