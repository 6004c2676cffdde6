// Subscribes the instruments of positions and orders that the trader does not follow: another device can trade in
// any. Without a subscription an instrument has no prices.
//
// Each instrument is requested once. If the server refuses, its position stays in the list without live figures,
// and can be closed at the best price only.
#pragma once

#include <memory>
#include <set>
#include <string>

#include "base/Subscriptions.h"
#include "model/rows/IRowsCollectionListener.h"

namespace net {
class ITradingPlatform;
class ITradingSession;
}  // namespace net

namespace mobile {

class SymbolsInUse final : private model::IRowsCollectionListener {
public:
    SymbolsInUse(std::shared_ptr<net::ITradingSession> session, std::shared_ptr<net::ITradingPlatform> platform);

private:
    void onRowAdded(const model::RowRef&) override { checkLater(); }
    void onRowUpdate(const model::RowRef&) override {}
    void onRowRemoved(const model::RowRef&) override {}

    void checkLater();
    void check();
    bool addNewSymbols();
    void reloadLeverageProfiles();

    const std::shared_ptr<net::ITradingSession> mSession;
    const std::shared_ptr<net::ITradingPlatform> mPlatform;
    std::set<std::string> mRequested;  // symbols
    base::Subscription mCheck;
    base::Subscriptions mEvents;
};

}  // namespace mobile
