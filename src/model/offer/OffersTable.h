// The instruments of one group. For every cross it finds the offers that convert pip costs to account money. It
// binds new offers to the rows that depend on them, and checks for stale prices at the end of each server batch.
#pragma once

#include "model/offer/Offer.h"
#include "model/tables/RowIndex.h"
#include "model/tables/Table.h"

namespace model {

class ConversionChainSearch;
class ISubscriptionStatusProvider;

class OffersTable final : public Table {
public:
    static constexpr TableType TYPE = TableType::Offers;

    OffersTable(TableGroup& group, FXDataModel& model);

    RowRef createRow() override;
    bool fillRow(const base::XmlNode& element, const RowRef& row) override;
    RowRef cloneRow(const RowRef& row, Table& target) const override;
    std::string mapTransportColumnName(std::string_view name) const override;
    std::shared_ptr<IRowsFilter> createDefaultFilter() const override;
    std::shared_ptr<AccessBasedColumnFilter> createAccessFilter(TradingProperties& properties) const override;
    // Offers that are added between these two get their conversion chains together.
    void onBeforeServerUpdate() override { mIsInUpdate = true; }
    void onAfterServerUpdate() override;

    RowRef findRow(std::string_view field, const base::Value& value) const override;
    // The same by "offerId" and "currency". However many offers there are, it is quick enough for every quote.
    OfferRef findOffer(std::int32_t offerId) const;
    OfferRef findOffer(std::string_view currency) const;

    // Call it when an offer has received its symbol; adding an offer that has one calls it automatically.
    void initOffer(const OfferRef& offer);

    // Finds the chains by which the profits of crosses become account money. Without `subscribedOnly` every offer
    // counts, else those that are subscribed or, with a provider, about to be.
    ConversionChainSearch searchChains(bool subscribedOnly,
                                       const ISubscriptionStatusProvider* provider = nullptr) const;

    void recalcExpired();
    void setBaseUnitSize(std::int32_t size);
    void setMarginReq(double percent, double money);

    // Whether the chains are to be searched again at the end of the batch.
    bool subscriptionChanged() const { return mSubscriptionChanged; }
    void setSubscriptionChanged(bool changed) { mSubscriptionChanged = changed; }
    void updateIndexes(const RowRef& offer);  // after the id or the symbol of a row has changed
    // A protocol's own mark that the batch brought instruments.
    bool hadInstrumentUpdate() const { return mHadInstrumentUpdate; }
    void setHadInstrumentUpdate(bool had) { mHadInstrumentUpdate = had; }

protected:
    void onRowAdded(const RowRef& row) override;
    void onRowChanged(const RowRef& row) override;
    void onRowRemoved(const RowRef& row) override;

private:
    void updateConversionChain(const Offer* added = nullptr);

    RowIndex mByOfferId{"offerId"}, mByCurrency{"currency"};
    bool mIsInUpdate = false;
    bool mSubscriptionChanged = false;
    bool mHadInstrumentUpdate = false;
};

}  // namespace model
