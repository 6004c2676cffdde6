/*
 * Reads an offer's key, default place and tie-breaker from its fields, so that offers with equal
 * places are ordered by their offerId.
 */
#include "ui/trading/SymbolSortOrder.h"

namespace ui {

std::string SymbolSortOrder::getKey(const base::ItemRef& offer) const { return offer->get("currency").toText(); }
std::int32_t SymbolSortOrder::getDefaultSortIndex(const base::ItemRef& offer) const {
    return offer->get("defaultSortOrder").toInt();
}
std::int32_t SymbolSortOrder::getAlternativeSortOrder(const base::ItemRef& offer) {
    return offer->get("offerId").toInt();
}

}  // namespace ui
