/*
 * Drives the rates list with fingers, sorting, lost connections and covering pages, and compares
 * what the rows show with the offers behind them. The fixture listens to the list's updates and
 * keeps its own record of which way each price moved last, against which the colours of the
 * buttons are checked. That record belongs to one list, so a test that has caused a new list to be
 * made must follow it again before it compares. Further tests cover taps on prices, a list used
 * only for selection, and the stored sorting.
 */
#include <gtest/gtest.h>

#include <array>
#include <functional>
#include <map>
#include <random>

#include "base/NumberText.h"
#include "config/options/Options.h"
#include "mobile/main/RatesDetailedListPhoneController.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/ListOnPhone.h"
#include "mobile/tables/rates/RateDetails.h"
#include "mobile/tables/rates/RateListItemRenderer.h"
#include "mobile/tables/rates/SellBuyButton.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "model/access/IFeatureAccessController.h"
#include "model/offer/Offer.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"

namespace mobile {
namespace {

// Makes a formatted rate comparable with a plain one by dropping points, commas and leading zeros:
// "0.00987" and "98" with "7" both end as "987". A text of zeros alone, or without digits, gives
// an empty string.
std::string digitsOf(const std::string& text) {
    std::string digits;
    for (const char each : text) {
        if (each >= '0' && each <= '9') digits.push_back(each);
    }
    return digits.substr(std::min(digits.find_first_not_of('0'), digits.size()));
}

class RatesListTest : public ListOnPhone {
protected:
    RatesListTest() { follow(); }

    // Only for a row in view, as the renderer is dereferenced without a check; callers that loop
    // over all items ask rowAt() first.
    static RateListItemRenderer& row(std::size_t index) {
        return dynamic_cast<RateListItemRenderer&>(*rowAt(index));
    }
    static std::string symbolAt(std::size_t index) { return itemAt(index)->get("currency").toText(); }

    // From a list that was made just now.
    void follow() {
        // What was noted for the old list goes, since its items are known by address only. The
        // subscription hangs on the data provider, so it has to be made anew with each new list.
        mSeen.clear();
        mMoves = list().dataProvider()->subscribe(base::collectionChange,
                                                  [this](base::ListEvent& change) { watch(change); });
    }

    // Every row in view shows its instrument's rates, digit for digit, and which way they moved last.
    void expectTruth(const std::string& when) {
        SCOPED_TRACE(when);
        // With the market stopped, three seconds let the last prices reach the rows, so that item
        // and label are compared at rest. The market runs again at the end, which is why a test
        // that needs it still must stop it itself.
        phone.broker.market().setMoving(false);
        phone.advance(3000);
        int shown = 0;
        for (std::size_t i = 0; i < list().dataProvider()->length(); ++i) {
            if (!rowAt(i)) continue;
            ++shown;
            const auto offer = std::static_pointer_cast<model::Offer>(itemAt(i));
            SCOPED_TRACE(offer->currency());
            EXPECT_EQ(textOf(row(i), RateDetails::Symbol), offer->currency());
            expectPrice(row(i), RateDetails::SellSmallRate, row(i).sellButton(), *offer, "sell");
            expectPrice(row(i), RateDetails::BuySmallRate, row(i).buyButton(), *offer, "buy");
            for (const auto& [id, field] :
                 {std::pair(RateDetails::Spread, "spread"), {RateDetails::Low, "low"}, {RateDetails::High, "high"}})
                EXPECT_EQ(textOf(row(i), id), offer->getString(field));
        }
        // Without this, a list with no rows in view would pass, as the loop skips items without a
        // renderer.
        EXPECT_GE(shown, 8);
        phone.broker.market().setMoving(true);
    }

private:
    // A rate of 0 means that none has been seen yet; the direction stays Default until a second,
    // different rate comes.
    struct Seen {
        double rate = 0;
        RateState way = RateState::Default;
    };

    void expectPrice(const RateListItemRenderer& row, int fieldId, const SellBuyButton& button,
                     const model::Offer& offer, std::string_view field) {
        // Relies on the ids of the three parts of a rate following one another, from the small
        // digits to the half pip.
        const auto text = textOf(row, fieldId) + textOf(row, fieldId + 1) + textOf(row, fieldId + 2);
        EXPECT_EQ(digitsOf(text), digitsOf(base::toFixed(offer.getNumber(field), offer.ratePrecision())));
        // The one doesn't know what was before the row came into view, the other what was before the test looked.
        const auto way = mSeen[{&offer, std::string(field)}].way;
        // Compared only where both sides know a direction. A row that has just come into view may
        // have none yet, and an item without an update is added here with Default.
        if (button.rateState() != RateState::Default && way != RateState::Default)
            EXPECT_EQ(button.rateState(), way);
    }
    // As the list is told of them.
    void watch(base::ListEvent& change) {
        // Items that are added, removed or moved tell nothing about a price, so only updates
        // count.
        if (change.change != base::ListChange::update) return;
        for (const auto& item : change.items) {
            for (const std::string field : {"sell", "buy"}) {
                const double rate = item->get(field).toNumber();
                auto& seen = mSeen[{item.get(), field}];
                // An update with an unchanged rate keeps the direction: 1.1, 1.2, 1.2 stays Up.
                // The first rate merely gives something to compare with.
                if (seen.rate != 0 && rate != seen.rate)
                    seen.way = rate > seen.rate ? RateState::Up : RateState::Down;
                seen.rate = rate;
            }
        }
    }

    // By item and field, as sell and buy can move in different directions.
    std::map<std::pair<const base::Item*, std::string>, Seen> mSeen;
    base::Subscription mMoves;
};

TEST_F(RatesListTest, ShowsWhatTheRowsHaveWhateverHappens) {
    expectTruth("at the start");
    phone.advance(5000);
    expectTruth("after a burst");

    // No time passes between the drags and the check, so the list is still gliding when the check
    // begins.
    phone.drag(list(), {0, -400});
    phone.drag(list(), {0, -400});
    expectTruth("scrolled down, while it was thrown");
    phone.advance(5000);
    phone.drag(list(), {0, 400});
    expectTruth("and back");

    phone.press({300, 900});
    // 29 steps of 300 ms, from 880 down to 320, keep the finger down for 8.7 seconds while prices
    // go on changing.
    for (int y = 880; y > 300; y -= 20) {  // rows come and go under the finger for a while
        phone.moveTo({300, static_cast<double>(y)});
        phone.advance(300);
    }
    phone.release();
    expectTruth("held for seconds");

    // The second tap on "Sell" sorts by the same column in the other direction.
    for (const auto* head : {"Sell", "Sell", "Buy", "Spread", "Symbol"}) {
        tapHead(head);
        phone.advance(3000);
        expectTruth(std::string("sorted by ") + head);
    }

    phone->activate(false);
    phone.advance(10000);
    phone->activate(true);
    phone.advance(100);
    expectTruth("back from the background");

    cover(10000);
    // The main view is made anew when the cover goes, so the test has to listen to another list.
    // The same holds after a change of tabs.
    follow();
    expectTruth("covered by another page");
    openTab("TabPositions"_text);
    phone.advance(10000);
    openTab("TabRates"_text);
    follow();
    expectTruth("back from another tab");
}

// Fingers, the network and the trader's choices in any order.
TEST_F(RatesListTest, ShowsWhatTheRowsHaveInWhateverOrderItHappens) {
    // A fixed seed gives the same sequence in each run, so a failure can be repeated.
    std::minstd_rand random(8);
    const auto pick = [&](int count) { return static_cast<int>(random() % static_cast<unsigned>(count)); };
    // The offer is first taken off the list and reported, then set as asked and reported again.
    // With true it thus goes and returns with no time between; with false it stays away.
    const auto setListed = [&](bool listed) {  // one that is in view
        auto& table = *TradingApplication::instance().session()->dataModel().offers();
        const auto offer = std::static_pointer_cast<model::Offer>(itemAt(static_cast<std::size_t>(pick(5))));
        for (const bool subscribed : {false, listed}) {
            offer->setSubscribed(subscribed);
            table.finishRowUpdate(offer);
        }
    };
    const std::pair<const char*, std::function<void()>> steps[] = {
        {"scrolled",
         [&] { phone.drag(list(), {0, 100.0 * (1 + pick(4)) * (pick(2) ? 1 : -1)}, 50 + 50 * pick(8)); }},
        {"held",
         [&] {
             phone.press({60, 700});
             phone.moveTo({60, 650.0 - 50 * pick(8)});
             phone.advance(200 * pick(20));
             phone.release();
         }},
        {"sorted",
         [&] {
             tapHead(std::array{"CHdrSymbol"_text, "LbListSell"_text, "CHdrSpread"_text,
                                "LbListBuy"_text}[static_cast<std::size_t>(pick(4))]);
         }},
        {"waited", [&] { phone.advance(100 * pick(30)); }},
        {"lost the prices", [&] { phone.broker.prices().dropLines(); }},
        {"gone and back at once", [&] { setListed(true); }},
        {"gone", [&] { setListed(pick(2) == 0); }},
        {"covered", [&] { cover(100 * pick(30)), follow(); }},
        {"in the background",
         [&] {
             phone->activate(false);
             phone.advance(100 * pick(30));
             phone->activate(true);
         }},
    };
    // Names the latest step first, as in "held after sorted after waited", and keeps 100
    // characters of the earlier ones to show what led to a failure.
    std::string done;
    for (int i = 0; i < 60; ++i) {
        const auto& [name, step] = steps[pick(static_cast<int>(std::size(steps)))];
        done = std::string(name) + (done.empty() ? "" : " after ") + done.substr(0, 100);
        step();
        // Only about one step in four is checked. The check waits for everything to settle, and
        // doing so each time would keep the steps from running into each other.
        if (pick(4) == 0) expectTruth(done);
        // Later steps would only add failures that follow from the first.
        if (HasFailure()) break;
    }
    phone.advance(20000);
    expectTruth("at the end");
}

TEST_F(RatesListTest, LightsAPriceByItsLastMoveAlone) {
    auto& market = phone.broker.market();
    market.setMoving(false);
    phone.advance(3000);
    // Brings up a new list whose buttons have seen no move yet, so the first state is Default.
    cover(0);
    const auto offer = std::static_pointer_cast<model::Offer>(itemAt(0));
    const double middle = (offer->sell() + offer->buy()) / 2;
    // Sets the middle rate, waits until it has reached the row and returns the state of the buy
    // button.
    const auto move = [&](double rate) {
        market.setMiddle(offer->offerId(), rate);
        phone.advance(2100);
        return row(0).buyButton().rateState();
    };
    EXPECT_EQ(row(0).buyButton().rateState(), RateState::Default);
    // For a middle of 1.2 the rates are 1.2012, then 1.2024, then 1.2 again. The last is Down
    // although it only returns to the start, as just the previous rate counts. Five quiet seconds
    // don't clear the colour.
    EXPECT_EQ(move(middle * 1.001), RateState::Up);
    phone.advance(5000);
    EXPECT_EQ(row(0).buyButton().rateState(), RateState::Up);
    EXPECT_EQ(move(middle * 1.002), RateState::Up);
    EXPECT_EQ(move(middle), RateState::Down);
}

TEST_F(RatesListTest, OpensAnOrderWhereTheInstrumentMayBeTradedAndItsPageElsewhere) {
    // Read beforehand, as list() works only while the main view is the active one, and the second
    // tap leads away from it.
    const auto symbol = symbolAt(1);
    phone.tap(row(1).sellButton());
    phone.settle();
    EXPECT_EQ(phone.tools.calls.back(), "flurryLogEvent SelectSymbolQuickBuySell [Side] [sell]");
    ASSERT_TRUE(phone.findText("BtnCreateMarketOrder"_text));
    phone.tap(phone.visibleText("BtnCancel"_text));
    phone.settle();

    auto& model = TradingApplication::instance().session()->dataModel();
    // The same tap now has no order to open and leads to the instrument's page, known by its
    // title.
    model.properties().featureAccess()->setStatus(model::Feature::OpenPosition, model::FeatureStatus::Disabled);
    phone.tap(row(1).sellButton());
    phone.settle();
    EXPECT_FALSE(phone.findText("BtnCreateMarketOrder"_text));
    auto* page = TradingApplication::instance().view().navigator().activeView();
    EXPECT_EQ(page->title(), symbol);
}

TEST_F(RatesListTest, SelectsTheRowWhereNothingIsTraded) {
    // A list of its own in a popup, driven by a controller that is made with false as its last
    // argument: here a tap on a price selects the row instead of opening an order.
    const auto alone = stage::make<ui::DetailedList>();
    alone->setWidth(640);
    alone->setHeight(800);
    phone->popups().add(alone, nullptr, false);
    phone.frame();
    auto& application = TradingApplication::instance();
    auto& model = application.session()->dataModel();
    RatesDetailedListPhoneController controller(model, *model.offers(), *alone, application.viewConfig(), nullptr,
                                                nullptr, false);
    controller.initialize();
    // The rows get their renderers in this frame; the tap below needs the one at index 2.
    phone.frame();
    int changes = 0;
    const auto subscription = alone->subscribe(stage::change, [&](base::Event&) { ++changes; });
    phone.tap(dynamic_cast<RateListItemRenderer&>(*alone->rendererAt(2)).buyButton());
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(controller.selectedItem(), alone->dataProvider()->at(2));
    // Has to take the data away from the list again, which outlives the controller's work.
    controller.finalize();
    EXPECT_EQ(alone->dataProvider(), nullptr);
}

TEST_F(RatesListTest, KeepsTheTradersOrder) {
    const auto own = symbolAt(0);
    std::vector<std::string> stored;
    // Three taps on one head go through falling, rising and unsorted, stored as -1, 1 and 0. The
    // last brings back the order that the list had before, compared by its first symbol.
    for (int tap = 0; tap < 3; ++tap) {
        tapHead("CHdrSymbol"_text);
        stored.push_back(config::Options::getString("ratesSorting"));
        if (tap == 0) EXPECT_GT(symbolAt(0), symbolAt(5));
        if (tap == 1) EXPECT_LT(symbolAt(0), symbolAt(5));
    }
    EXPECT_EQ(stored, (std::vector<std::string>{"currency;-1", "currency;1", "currency;0"}));
    EXPECT_EQ(symbolAt(0), own);

    tapHead("LbListSell"_text);
    tapHead("LbListBuy"_text);  // another column keeps the direction
    EXPECT_EQ(config::Options::getString("ratesSorting"), "buy;-1");
    const auto sorted = symbolAt(0);
    // The new list can know the order only from the stored option.
    cover(0);
    EXPECT_EQ(symbolAt(0), sorted);
}

}  // namespace
}  // namespace mobile
