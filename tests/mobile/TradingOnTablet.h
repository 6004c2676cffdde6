// A tablet with a session on a quiet market. It starts in portrait, where list and details are both in view.
#pragma once

#include "driver/DirectOrders.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/details/RowDetailsViewController.h"
#include "mobile/details/TabletRowDetailsView.h"
#include "mobile/main/split/TabletTradingView.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/rates/RateListItemRenderer.h"
#include "mobile/tables/rates/SellBuyButton.h"
#include "ui/lists/StyleableTextLabel.h"

namespace mobile {

class TradingOnTablet : public testing::Test, public ClientOnTablet, public driver::DirectOrders {
protected:
    explicit TradingOnTablet(int density = 160) : ClientOnTablet(density) {
        turn();
        startWithSession();
        broker.market().setMoving(false);
        advance(2000);
    }

    template <class T>
    T* shown() const {
        std::vector<T*> all;
        collect(**this, all);
        return all.empty() ? nullptr : all.back();
    }
    TabletTradingView& tab() const { return *shown<TabletTradingView>(); }
    TabletRowDetailsView* pane() const {
        return dynamic_cast<TabletRowDetailsView*>(tab().detailsNavigator->activeView());
    }  // null while the list is empty

    // A field of the row that the pane paints, or that is selected in the list.
    std::string inPane(std::string_view field) const {
        return pane() ? pane()->rowRenderer->data()->get(field).toText() : "";
    }
    std::string inList(std::string_view field) const {
        const auto row = tab().detailedList->selectedItem();
        return row ? row->get(field).toText() : "";
    }

    RateListItemRenderer& rateRow(std::size_t index) const {
        return dynamic_cast<RateListItemRenderer&>(*rows().at(index));
    }
    void tapRow(std::size_t index) {
        tap(rows().at(index)->localToGlobal({250, 10}));
        advance(1000);
    }
    void selectAccount(std::string_view name) {
        tapControl("accountButton");
        tapAt(visibleText(name));
        advance(2000);
    }

    // Opens a position at the broker, and returns its ticket when the client knows it.
    std::string openPosition(int offerId = 1, std::string_view accountId = "1000101") {
        const auto ticket = broker.book().openTrade(accountId, offerId, true, 1000);
        advance(3000);
        return *ticket;
    }
    void closePosition(const std::string& ticket) {
        ASSERT_TRUE(broker.book().closeTrade(ticket, 1000).ok());
        advance(3000);
    }
};

}  // namespace mobile
