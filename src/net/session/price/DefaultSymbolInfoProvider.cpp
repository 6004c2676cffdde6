/*
 * Looks up an offer by its number in the main group and returns its symbol and both markups, or
 * nullopt when the offers table or the offer is absent.
 */
#include "net/session/price/DefaultSymbolInfoProvider.h"

#include "model/FXDataModel.h"
#include "model/offer/OffersTable.h"
#include "model/tables/TableGroup.h"

namespace net {

std::optional<SymbolInfo> DefaultSymbolInfoProvider::getInfo(std::int32_t offerId) {
    const auto* offers = mModel.mainGroup().get<model::OffersTable>();
    const auto offer = offers ? offers->findOffer(offerId) : nullptr;
    if (!offer) return std::nullopt;
    return SymbolInfo{offer->currency(), offer->sellAdj(), offer->buyAdj()};
}

}  // namespace net
