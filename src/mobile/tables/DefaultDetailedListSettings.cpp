/*
 * Joins the texts that a row has in its list with the details from a table, and builds one style
 * function for both. `setTexts` replaces whatever `setDetails` and `setItemStyleFunction` have set
 * before.
 */
#include "mobile/tables/DefaultDetailedListSettings.h"

#include "mobile/tables/RowDetail.h"
#include "ui/lists/IListItemLabelFormatter.h"
#include "ui/lists/IListItemLayout.h"

namespace mobile {

namespace {

std::string_view styleOf(const RowDetail& detail, const base::Item& row) {
    switch (detail.colour) {
        case DetailColour::sign: {
            const auto value = row.get(detail.field);
            // Zero and values that are no numbers take the positive style; only a number below
            // zero takes the negative one.
            return !value.isNumber() || value.toNumber() >= 0 ? "detailsRowValuePos" : "detailsRowValueNeg";
        }
        case DetailColour::sell:
            return "labelSellDetails";
        case DetailColour::buy:
            return "labelBuyDetails";
        default:
            return "detailsRowValue";
    }
}

}  // namespace

DefaultDetailedListSettings::DefaultDetailedListSettings(const stage::Component& view) : mStyleRegistry(view) {}
DefaultDetailedListSettings::~DefaultDetailedListSettings() = default;

void DefaultDetailedListSettings::setTexts(std::vector<ui::ListItemDetail> inList,
                                           ui::ItemStyleFunction styleInList, std::span<const RowDetail> details) {
    mDetails = std::move(inList);
    auto shown = shownDetails(details);
    // This loop must stay ahead of the next statement, which moves `shown` away.
    for (const auto& detail : shown) mDetails.push_back({detail.id, std::string(detail.field), detail.captionId});
    // The function owns its copy of the details and the list's style function and does not refer
    // to this object, so it can be copied and kept elsewhere.
    mItemStyle = [shown = std::move(shown), styleInList = std::move(styleInList)](const base::ItemRef& row,
                                                                                  int fieldId) -> std::string_view {
        for (const auto& detail : shown) {
            // A detail has two labels, its caption and its value, and the caption's id is derived
            // from the value's.
            if (fieldId == ui::captionOf(detail.id)) return "detailsRowName";
            if (fieldId == detail.id && detail.colour != DetailColour::own) return styleOf(detail, *row);
        }
        // Reached by the texts of the list and by values with the colour `own`, so `styleInList`
        // must be able to style those ids.
        return styleInList(row, fieldId);
    };
}

}  // namespace mobile
