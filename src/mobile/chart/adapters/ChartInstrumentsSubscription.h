// Gives the chart the symbols that the trader has subscribed to, and notifies it when they change.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <unordered_set>
#include <vector>

#include "base/Subscription.h"
#include "chart/host/IInstrumentsSubscription.h"
#include "model/rows/IRowsCollectionListener.h"

namespace model {
class Table;
}

namespace mobile {

class ChartInstrumentsSubscription final : public chart::IInstrumentsSubscription,
                                           private model::IRowsCollectionListener {
public:
    explicit ChartInstrumentsSubscription(model::Table* offers);  // without a table, nothing is subscribed
    ChartInstrumentsSubscription(const ChartInstrumentsSubscription&) = delete;
    ChartInstrumentsSubscription& operator=(const ChartInstrumentsSubscription&) = delete;

    void initialize();  // starts to follow the table
    void finalize() { mOffersChange.end(); }

    bool isSubscribed(std::string_view instrument) const override;
    std::vector<std::string> getSubscribedList() const override;

    // The listener that was added last is notified first.
    void addListener(chart::IInstrumentsSubscriptionListener* listener) override;
    void removeListener(chart::IInstrumentsSubscriptionListener* listener) override;

private:
    void onRowAdded(const model::RowRef& offer) override { onRowUpdate(offer); }
    void onRowUpdate(const model::RowRef& offer) override;
    void onRowRemoved(const model::RowRef&) override {}

    const std::unordered_set<std::string>& names() const;

    std::shared_ptr<model::Table> mOffers;
    mutable std::optional<std::unordered_set<std::string>> mNames;  // built at the first query after a change
    std::vector<chart::IInstrumentsSubscriptionListener*> mListeners;
    base::Subscription mOffersChange;
};

}  // namespace mobile
