#include "mobile/tables/rates/RatesDetailedListPhoneController.h"

#include <gtest/gtest.h>

#include <map>

#include "base/NumberText.h"
#include "config/Options.h"
#include "mobile/tables/ListOnPhone.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/rates/RateListItemRenderer.h"
#include "mobile/tables/rates/SellBuyButton.h"
#include "model/offer/Offer.h"
#include "model/view/ITableView.h"
#include "model/view/TableViewManager.h"

namespace mobile {
namespace {

std::string digitsOf(const std::string& text) {
    std::string digits;
    for (const char each : text) {
        if (each >= '0' && each <= '9') digits.push_back(each);
    }
    return digits.substr(std::min(digits.find_first_not_of('0'), digits.size()));
}

class RatesListTest : public ListOnPhone {
protected:
    using Controller = RatesDetailedListPhoneController;

    RatesListTest() { open(); }
    ~RatesListTest() override { close(); }

    void open(bool tradeTaps = true) {
        controller =
            std::make_shared<Controller>(model(), *model().offers(), *list, view(), nullptr, nullptr, tradeTaps);
        controller->initialize();
        mMoves = controller->rows()->subscribe(base::collectionChange,
                                               [this](base::ListEvent& change) { watch(change); });
        phone.frame();
    }
    void close() {
        if (!controller) return;
        mMoves.end();
        mSeen.clear();
        std::exchange(controller, nullptr)->finalize();
    }

    RateListItemRenderer* rateRow(std::size_t index) const {
        return dynamic_cast<RateListItemRenderer*>(rowAt(index));
    }

    // Every row in view shows its instrument's rates, digit for digit, and which way they moved last.
    void expectTruth(const std::string& when) {
        SCOPED_TRACE(when);
        phone.broker.market().setMoving(false);
        phone.advance(3000);
        int shown = 0;
        for (std::size_t i = 0; i < list->dataProvider()->length(); ++i) {
            const auto* row = rateRow(i);
            if (!row) continue;
            ++shown;
            const auto offer = std::static_pointer_cast<model::Offer>(list->dataProvider()->at(i));
            SCOPED_TRACE(offer->currency());
            EXPECT_EQ(row->data(), offer);
            EXPECT_EQ(textOf(*row, RateDetails::Symbol), offer->currency());
            expectPrice(*row, RateDetails::SellSmallRate, row->sellButton(), *offer, "sell");
            expectPrice(*row, RateDetails::BuySmallRate, row->buyButton(), *offer, "buy");
            EXPECT_EQ(textOf(*row, RateDetails::Spread), offer->getString("spread"));
            EXPECT_EQ(textOf(*row, RateDetails::Low), offer->getString("low"));
            EXPECT_EQ(textOf(*row, RateDetails::High), offer->getString("high"));
        }
        EXPECT_GE(shown, 8);
        phone.broker.market().setMoving(true);
    }

    std::shared_ptr<Controller> controller;

private:
    void expectPrice(const RateListItemRenderer& row, int fieldId, const SellBuyButton& button,
                     const model::Offer& offer, std::string_view field) {
        const auto text = textOf(row, fieldId) + textOf(row, fieldId + 1) + textOf(row, fieldId + 2);
        EXPECT_EQ(digitsOf(text), digitsOf(base::toFixed(offer.getNumber(field), offer.ratePrecision())));
        const auto seen = mSeen.find({&offer, std::string(field)});
        const int way = seen == mSeen.end() ? 0 : seen->second.way;
        if (way != 0 && button.rateState() != RateState::Default)  // nobody looked at it before its first move
            EXPECT_EQ(button.rateState(), way > 0 ? RateState::Up : RateState::Down);
    }
    // As the list is told of them.
    void watch(base::ListEvent& change) {
        if (change.change != base::ListChange::update) return;
        for (const auto& item : change.items) {
            for (const std::string field : {"sell", "buy"}) {
                const double rate = item->get(field).toNumber();
                auto& seen = mSeen[{item.get(), field}];
                if (seen.rate != 0 && rate != seen.rate) seen.way = rate > seen.rate ? 1 : -1;
                seen.rate = rate;
            }
        }
    }
    struct Seen {
        double rate = 0;
        int way = 0;
    };
    std::map<std::pair<const base::Item*, std::string>, Seen> mSeen;
    base::Subscription mMoves;
};

TEST_F(RatesListTest, ShowsWhatTheRowsHaveWhateverHappens) {
    expectTruth("at the start");
    phone.advance(5000);
    expectTruth("after a burst");

    phone.drag(*list, {0, -500});
    phone.drag(*list, {0, -700});
    expectTruth("scrolled down, while it was thrown");
    phone.advance(5000);
    phone.drag(*list, {0, 900});
    expectTruth("and back");

    phone.press({300, 500});
    for (int y = 480; y > 100; y -= 20) {  // rows come and go under the finger for a while
        phone.moveTo({300, static_cast<double>(y)});
        phone.advance(300);
    }
    phone.release();
    expectTruth("held for seconds");

    for (const auto* head : {"Sell", "Sell", "Buy", "Spread", "Symbol"}) {
        tapText(head);
        phone.advance(3000);
        expectTruth(std::string("sorted by ") + head);
    }

    controller->deactivate();
    phone.advance(10000);
    controller->activate();
    phone.advance(100);
    expectTruth("back from the background");

    close();
    hide();
    phone.advance(10000);
    show();
    open();
    expectTruth("returned");
}

TEST_F(RatesListTest, LightsAPriceByItsLastMoveAlone) {
    auto& market = phone.broker.market();
    market.setMoving(false);
    phone.advance(3000);
    close();
    open();
    const auto offer = std::static_pointer_cast<model::Offer>(list->dataProvider()->at(0));
    const double middle = (offer->sell() + offer->buy()) / 2;
    const auto move = [&](double rate) {
        market.setMiddle(offer->offerId(), rate);
        phone.advance(2100);
        return rateRow(0)->buyButton().rateState();
    };
    EXPECT_EQ(rateRow(0)->buyButton().rateState(), RateState::Default);
    EXPECT_EQ(move(middle * 1.001), RateState::Up);
    phone.advance(5000);
    EXPECT_EQ(rateRow(0)->buyButton().rateState(), RateState::Up);
    EXPECT_EQ(move(middle * 1.002), RateState::Up);
    EXPECT_EQ(move(middle), RateState::Down);
}

TEST_F(RatesListTest, SelectsTheRowWhereThePriceCannotBeTraded) {
    close();
    open(false);
    int changes = 0;
    const auto subscription = list->subscribe(stage::change, [&](base::Event&) { ++changes; });
    phone.tap(rateRow(2)->buyButton());
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(controller->selectedItem(), list->dataProvider()->at(2));
    tapText(*rateRow(1)->getLabel(RateDetails::Symbol));
    EXPECT_EQ(changes, 2);
    EXPECT_EQ(controller->selectedItem(), list->dataProvider()->at(1));
}

TEST_F(RatesListTest, KeepsTheTradersOrder) {
    const auto first = [&] { return list->dataProvider()->at(0)->get("currency").toText(); };
    const auto own = first();
    std::vector<std::string> stored;
    for (int tap = 0; tap < 3; ++tap) {
        tapText("Symbol");
        stored.push_back(config::Options::getString("ratesSorting"));
        if (tap == 0) EXPECT_GT(first(), list->dataProvider()->at(5)->get("currency").toText());
        if (tap == 1) EXPECT_LT(first(), list->dataProvider()->at(5)->get("currency").toText());
    }
    EXPECT_EQ(stored, (std::vector<std::string>{"currency;-1", "currency;1", "currency;0"}));
    EXPECT_EQ(first(), own);

    tapText("Sell");
    tapText("Buy");  // another column keeps the direction
    EXPECT_EQ(config::Options::getString("ratesSorting"), "buy;-1");
    const auto sorted = first();
    close();
    open();
    EXPECT_EQ(first(), sorted);
}

}  // namespace
}  // namespace mobile
