/*
 * Binds a style registry to the view and picks the style of a signed figure.
 */
#include "mobile/tables/rows/DefaultDetailedListSettings.h"

#include "ui/lists/IListItemLabelFormatter.h"
#include "ui/lists/IListItemLayout.h"

namespace mobile {

DefaultDetailedListSettings::DefaultDetailedListSettings(const stage::Component& view) : mStyleRegistry(view) {}
DefaultDetailedListSettings::~DefaultDetailedListSettings() = default;

// Zero and values that are not numbers count as positive: 0 gives "detailsRowValuePos", -0.5 gives
// "detailsRowValueNeg".
std::string_view DefaultDetailedListSettings::getSignedValueStyle(const base::ItemRef& row,
                                                                  std::string_view field) {
    const auto value = row->get(field);
    return !value.isNumber() || value.toNumber() >= 0 ? "detailsRowValuePos" : "detailsRowValueNeg";
}

}  // namespace mobile
