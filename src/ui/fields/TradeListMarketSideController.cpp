#include "ui/fields/TradeListMarketSideController.h"

#include "model/FXDataModel.h"
#include "model/tables/Table.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/fields/selection/IRowSelectionController.h"

namespace ui {

void TradeListMarketSideController::initialize() {
    BaseController::initialize();
    const auto react = [this](FXChangeEvent&) { update(); };
    mAccountChange = mAccounts->subscribe(FXChangeEvent::CHANGE, react);
    mSymbolChange = mSymbols->subscribe(FXChangeEvent::CHANGE, react);
    update();
}

void TradeListMarketSideController::finalize() {
    mAccountChange.end();
    mSymbolChange.end();
    BaseController::finalize();
}

void TradeListMarketSideController::update() {
    std::int64_t held = 0;
    const auto account = mAccounts->row(), offer = mSymbols->row();
    if (account && offer && mModel.openPositions()) {
        const auto accountId = account->getString("accountId"), symbol = offer->getString("currency");
        for (const auto& position : mModel.openPositions()->rows().all()) {
            if (position->getString("accountId") != accountId || position->getString("currency") != symbol)
                continue;
            const std::int64_t lots = position->getInt("lot");
            held += position->getBoolean("isBuy") ? lots : -lots;
        }
    }
    mSide = held >= 0 ? model::MarketSide::SELL : model::MarketSide::BUY;
}

}  // namespace ui
