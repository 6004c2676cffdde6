// The texts of a position's row.
#pragma once

#include "mobile/tables/DefaultListLabelFormatter.h"

namespace mobile {

class TradeListLabelFormatter : public DefaultListLabelFormatter {
public:
    static constexpr std::string_view PLMODE_GROSS = "plModeGross", PLMODE_PIPS = "plModePips";

    explicit TradeListLabelFormatter(ListFormats chosen = ListFormats::chosen());

    // What the column of the gross profit and loss shows: money in the one mode, pips in any other.
    static std::string_view profitField(std::string_view plMode) {
        return plMode == PLMODE_GROSS ? "grossPL" : "visiblePL";
    }
    const std::string& plMode() const { return mPLMode; }
    void setPLMode(std::string_view mode) { mPLMode = mode; }

    std::string format(const base::ItemRef& row, const ui::ListItemDetail& detail) override;

private:
    // Empty for a position without that order.
    std::string formatOrderRate(const model::Row& row, std::string_view field, const std::string& caption) const;

    std::string mPLMode{PLMODE_GROSS};
    const std::string mStop, mLimit;
};

}  // namespace mobile
