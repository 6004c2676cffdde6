// A data model with a few instruments, and rows that record the rate changes that an offer reports.
#pragma once

#include "model/ModelFixture.h"
#include "model/offer/OffersTable.h"

namespace model {

// Puts instruments into the model's own offers table and moves their prices as server updates
// would. add() creates a complete offer and tick() changes its rates inside one row update. A
// RowCounter on the table's rows then records which notices came out, in order.
class OfferFixture : public ModelFixture {
protected:
    OfferFixture() { model.properties().setProperty("MARKET_OPEN", "Y"); }

    OfferRef add(std::string_view symbol, double bid = 0, double ask = 0, double pip = 0.0001,
                 std::int32_t digits = 5) {
        auto offer = std::make_shared<Offer>(offers);
        offer->setCurrency(symbol);
        // Ids count up from 1 within a test, so each offer gets its own.
        offer->setOfferId(++lastId);
        offer->setFractionDigits(digits);
        offer->setPip(pip);
        offer->setContractSize(1);
        offer->setSell(bid);
        offer->setBuy(ask);
        // The row is added last, so that listeners already find its currency and prices.
        offers.addRow(offer);
        return offer;
    }

    void tick(const OfferRef& offer, double bid, double ask) {
        // The setters have to stand between start and finish, which make them one update of the
        // row.
        offers.startRowUpdate(offer);
        offer->setSell(bid);
        offer->setBuy(ask);
        offer->setTime(base::CivilTime());
        offers.finishRowUpdate(offer);
    }

    OffersTable& offers = *model.mainGroup().get<OffersTable>();
    std::int32_t lastId = 0;
};

// Counts the notices of one table.
class RowCounter final : public IRowsCollectionListener {
public:
    // Registers itself for its whole lifetime, so the rows must outlive the counter.
    explicit RowCounter(IRowsCollection& rows) : mRows(rows) { mRows.addListener(this); }
    ~RowCounter() override { mRows.removeListener(this); }

    // Additions are written with "+", removals with "-" and updates with the bare currency:
    // "+EUR/USD EUR/USD " is one addition followed by one update.
    void onRowAdded(const RowRef& row) override { heard += "+" + row->getString("currency") + " "; }
    void onRowUpdate(const RowRef& row) override { heard += row->getString("currency") + " "; }
    void onRowRemoved(const RowRef& row) override { heard += "-" + row->getString("currency") + " "; }

    std::string heard;

private:
    IRowsCollection& mRows;
};

}  // namespace model
