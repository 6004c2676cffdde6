// The controls and rows around a stop or limit, for the tests of everything that an order dialog holds.
#pragma once

#include "base/ResourceManager.h"
#include "model/TradingProperties.h"
#include "model/order/TradingFixture.h"
#include "ui/FixedSelector.h"
#include "ui/dialogs/FakeControls.h"
#include "ui/fields/CheckBoxController.h"
#include "ui/fields/IMarketSideController.h"
#include "ui/fields/stops/StopLimitEditControllerFactory.h"

namespace ui {

// A side field for tests. setMarketSide() tells the followers, while writing the public member
// changes the side silently, which suits a start before controllers are initialized.
struct ChosenSide final : BaseController, virtual IMarketSideController {
    model::MarketSide marketSide() const override { return side; }
    void setMarketSide(model::MarketSide chosen) override {
        // Stored before the dispatch, so that a listener that asks for the side gets the new one.
        side = chosen;
        dispatchChange(false);
    }
    model::MarketSide side = model::MarketSide::BUY;
};

class OrderFixture : public model::TradingFixture {
protected:
    OrderFixture() {
        for (const char* id : {"MsgStopInvalid", "MsgLimitInvalid", "MsgStopDistanceInvalid",
                               "MsgLimitDistanceInvalid", "MsgRateNonpositive", "MsgIncorrectTrailingStop"}) {
            // Each message is its own id followed by two placeholders, so a test sees both which
            // message came up and the numbers in it.
            setText(id, std::string(id) + " {0} {1}");
        }
        setProperty("COND_DIST", "5");
        setProperty("COND_DIST_ENTRY", "5");
        // The flag is ready before derived fixtures build stop and limit controllers on it.
        flag->initialize();
    }

    static void setText(const char* id, const std::string& text) {
        base::ResourceManager::instance().setText("en_US", "fxrvTextResources", id, text);
    }
    // A property counts only once it is applied to the model, so this does both and can be used in
    // the middle of a test.
    void setProperty(const char* key, const char* value) {
        model.properties().setProperty(key, value);
        model.applyTradingProperties(model::UserKind::Trader);
    }

    // A position in EUR/USD on account 7 with an amount of 1000. Pass another id to hold a second
    // one.
    model::RowRef position(const char* side, double open, const char* id = "1") {
        return putPosition({{"tradeId", id},
                            {"offerId", euro->offerId()},
                            {"accountId", "7"},
                            {"sellBuy", side},
                            {"lot", 1000},
                            {"open", open}});
    }
    // The stop or limit of a position; 1 waits above the market, -1 below it.
    model::RowRef closingOrder(const char* tradeId, const char* side, int above, double rate, int trailing = 0) {
        return putOrder({{"orderId", std::string("close ") + tradeId},
                         {"tradeId", tradeId},
                         {"offerId", euro->offerId()},
                         {"accountId", "7"},
                         {"stage", "C"},
                         {"statusCode", "N"},
                         {"sellBuy", side},
                         {"side", above},
                         {"rate", rate},
                         {"trailingMinMove", trailing}});
    }

    // First of the members because the selector below starts with this row. It is quoted at 1.1 to
    // sell and 1.1002 to buy.
    model::OfferRef euro = add("EUR/USD", 1.1, 1.1002);
    std::shared_ptr<FakeNumberEdit> edit = std::make_shared<FakeNumberEdit>("rate");
    std::shared_ptr<FakeEdit> alternative = std::make_shared<FakeEdit>("alternative");
    std::shared_ptr<FakeLabel> restriction = std::make_shared<FakeLabel>("restriction");
    std::shared_ptr<FakeCheck> check = std::make_shared<FakeCheck>("set"),
                               inPips = std::make_shared<FakeCheck>("pips");
    std::shared_ptr<CheckBoxController> flag = std::make_shared<CheckBoxController>(check);
    // One bundle of the controls above, so that a test acts on the same edit and check mark that
    // its controller holds.
    StopLimitControls controls{edit, alternative, restriction, flag, inPips};
    std::shared_ptr<FixedSelector> symbols = std::make_shared<FixedSelector>(euro);
    std::shared_ptr<ChosenSide> side = std::make_shared<ChosenSide>();
    StopLimitEditControllerFactory factory{model};
};

}  // namespace ui
