#include "base/NumberText.h"
#include "mobile/details/DetailsOnPhone.h"
#include "mobile/details/rates/SymbolDetailsPhoneView.h"
#include "mobile/details/rates/SymbolDetailsViewController.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/rates/RateListItemRenderer.h"
#include "mobile/tables/rates/SellBuyButton.h"
#include "model/offer/Offer.h"
#include "ui/controls/ToggleRadioGroup.h"

namespace mobile {
namespace {

class SymbolDetailsTest : public DetailsOnPhone {
protected:
    SymbolDetailsTest() { controller = openSymbol("EUR/USD"); }

    std::shared_ptr<SymbolDetailsPhoneViewController> openSymbol(std::string_view symbol) {
        return open<SymbolDetailsPhoneViewController, SymbolDetailsPhoneView>(
            model().offers()->findRow("currency", std::string(symbol)));
    }
    // The digits of its three parts.
    static std::string price(int smallId) {
        return digitsOf(shown(smallId) + shown(smallId + 1) + shown(smallId + 2));
    }
    static std::string digitsOf(std::string text) {
        std::erase(text, '.');
        return text.substr(std::min(text.find_first_not_of('0'), text.size()));
    }

    // That of the arrow beside the symbol.
    static stage::Point endOfArrow() {
        auto* label = page()->rowRenderer->getLabel(RateDetails::Symbol);
        const auto text = label->measuredTextSize();
        const double arrow = 28, gap = page()->getStyle("dropdownIconOffsetLeft").number();
        return label->localToGlobal({text.width + gap + arrow - 2, text.height / 2});
    }

    void expectTruth(const std::string& symbol) {
        SCOPED_TRACE(symbol);
        stopMarket();
        const auto& offer = *std::dynamic_pointer_cast<model::Offer>(controller->row());
        EXPECT_EQ(offer.currency(), symbol);
        EXPECT_EQ(page()->title(), symbol);
        EXPECT_EQ(shown(RateDetails::Symbol), symbol);
        const auto& quote = phone.broker.market().quote(offer.offerId());
        EXPECT_EQ(price(RateDetails::SellSmallRate), digitsOf(base::toFixed(quote.bid, offer.ratePrecision())));
        EXPECT_EQ(price(RateDetails::BuySmallRate), digitsOf(base::toFixed(quote.ask, offer.ratePrecision())));
        EXPECT_DOUBLE_EQ(std::stod(shown(RateDetails::Low)), quote.low);
        EXPECT_DOUBLE_EQ(std::stod(shown(RateDetails::High)), quote.high);
        for (const int id : {RateDetails::RollSell, RateDetails::RollBuy, RateDetails::MMR, RateDetails::PipCost})
            EXPECT_FALSE(shown(id).empty()) << id;
        phone.broker.market().setMoving(true);
    }

    std::shared_ptr<SymbolDetailsPhoneViewController> controller;
};

TEST_F(SymbolDetailsTest, FollowsTheMarket) {
    expectTruth("EUR/USD");
    const auto before = price(RateDetails::SellSmallRate);
    phone.broker.market().setMiddle(1, 1.2345);
    expectTruth("EUR/USD");
    EXPECT_NE(price(RateDetails::SellSmallRate), before);
}

TEST_F(SymbolDetailsTest, TurnsToAnotherInstrumentThatIsPicked) {
    for (const std::string symbol : {"USD/JPY", "GBP/USD"}) {
        if (symbol == "USD/JPY")
            tapLabel(RateDetails::Symbol);
        else
            phone.tap(endOfArrow());
        phone.settle();
        ASSERT_NE(phone.findText("BtnCancel"_text), nullptr) << "no list to pick from";
        const auto* item = phone.findText(symbol);
        phone.tap(item->localToGlobal(item->paintedBounds().center()));
        phone.advance(1000);
        expectTruth(symbol);
    }
    phone.tap(*page()->backButton);
    phone.advance(1000);
    EXPECT_EQ(page(), nullptr);
}

TEST_F(SymbolDetailsTest, OpensAnOrderOnTheSideThatIsTapped) {
    const auto priceOf = [](SellBuyButton& (RateListItemRenderer::*side)() const) -> const stage::DisplayObject& {
        return (dynamic_cast<RateListItemRenderer&>(*page()->rowRenderer).*side)();
    };
    struct Case {
        const char* what;
        std::function<const stage::DisplayObject&()> target;
        bool buy;
    };
    const Case cases[] = {
        {"the Buy button", [&]() -> auto& { return phone.control<stage::Button>("marketBuyCmd"); }, true},
        {"the Sell button", [&]() -> auto& { return phone.control<stage::Button>("marketSellCmd"); }, false},
        {"the price to buy", [&]() -> auto& { return priceOf(&RateListItemRenderer::buyButton); }, true},
        {"the price to sell", [&]() -> auto& { return priceOf(&RateListItemRenderer::sellButton); }, false},
    };
    for (const auto& [what, target, buy] : cases) {
        SCOPED_TRACE(what);
        phone.tap(target());
        phone.advance(1000);
        const auto* side = phone.find<ui::ToggleRadioGroup>("sideToggle");
        ASSERT_TRUE(side);
        EXPECT_NE(side->isLeftSelected(), buy);
        phone.tap(phone.visibleText("BtnCancel"_text));
        phone.advance(1000);
        ASSERT_NE(page(), nullptr);
    }
}

TEST_F(SymbolDetailsTest, HasTheAccountAtHand) {
    for (const bool shown : {true, false}) {
        phone.tap(*page()->accountButton);
        phone.advance(500);
        EXPECT_EQ(phone.findText("LbEquity"_text) != nullptr, shown);
    }
}

}  // namespace
}  // namespace mobile
