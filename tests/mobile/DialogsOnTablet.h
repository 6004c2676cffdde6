// A tablet in landscape with a session on a quiet market.
#pragma once

#include <gmock/gmock.h>

#include "driver/DirectOrders.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"

namespace mobile {

class DialogsOnTablet : public testing::Test, public ClientOnTablet, public driver::DirectOrders {
protected:
    static constexpr int eurUsd = 1;

    DialogsOnTablet() {
        broker.market().setMoving(false);
        broker.market().setMiddle(eurUsd, 1.1);
        startWithSession();
        advance(2000);
    }

    std::size_t popupCount() const { return (*this)->popups().popups().size(); }
    std::string screen() const { return testing::PrintToString(everything()); }

    // Opens a position at the broker, as if from another device.
    void hold(int amount) {
        const auto& account = TradingApplication::instance().viewConfig().selectedAccountId();
        ASSERT_TRUE(broker.book().openTrade(account, eurUsd, true, amount).ok());
        advance(3000);
    }
    // Taps a command of the tab's first row.
    void command(std::string_view tab, std::string_view commandId) {
        tapText(tab);
        tapControl(commandId);
    }
    void openMenuEntry(std::string_view entry) {
        tapControl("accountButton");
        tapText(entry);
    }
    void expectPopupsOnScreen() const {
        for (const auto& popup : (*this)->popups().popups()) {
            const base::Rect bounds{popup->x(), popup->y(), popup->width(), popup->height()};
            EXPECT_FALSE(bounds.empty()) << popup->description();
            EXPECT_EQ(bounds.intersected({0, 0, (*this)->width(), (*this)->height()}), bounds)
                << popup->description();
        }
    }
};

}  // namespace mobile
