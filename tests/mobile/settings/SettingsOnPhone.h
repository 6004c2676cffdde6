// A client with a session on a quiet market, and the way to its settings.
#pragma once

#include <gmock/gmock.h>

#include "mobile/TradingOnPhone.h"

namespace mobile {

class SettingsOnPhone : public TraderOnPhone, public driver::DirectOrders {
protected:
    void begin(std::string_view connection = "Practice") {
        startWithSession(connection);
        broker.market().setMoving(false);
    }
    void openSettings(std::string_view page = {}) {
        tapControl("accountButton");
        tapText("BtnSettings"_text);
        if (!page.empty()) tapText(page);
    }
    void goBack() {
        tapControl("backButton");
        advance(1500);
    }
    void restartAndLogIn(std::string_view connection = "Practice") {
        restart();
        start();
        chooseConnection(connection);
        logIn();
        advance(2000);
    }
};

}  // namespace mobile
