// The base of the random walks: chance, and what happens to a trader while he acts. The seed decides everything,
// also the layout, the protocol family and the account.
//
// CI walks a few seeds, not very far. For others, and for a long run (the filter keeps one of the tests of CI):
//     WALK_SEED=1000 WALK_SECONDS=1800 build/ci/bin/mobile_tests --gtest_filter='*RandomHand*/0'
// With a seed alone, the steps are printed as they happen.
#pragma once

#include <chrono>
#include <cmath>
#include <cstdlib>
#include <iostream>
#include <random>
#include <string>

#include "mobile/trading/SharedAccount.h"
#include "ui/contracts/IFXComboBox.h"
#include "ui/contracts/IFXNumberEditBox.h"
#include "ui/controls/numbers/FXAmountInput.h"

namespace mobile {

// A walk is a class with its own run(), and walk() builds it, runs it and reports it. Chance is
// drawn through upTo(), oneIn() and anyOf() from one private generator, so the same seed repeats
// the same draws in the same order. One more draw anywhere shifts what comes after it, and a seed
// that once showed a fault then walks another way.
class RandomWalk : public SharedAccount {
public:
    // The families take turns with the seed, and the login changes after each full turn. With
    // three families, seeds 0 to 2 would be "trader" and 3 to 5 "fifo". The seed must not be
    // negative, because its remainder is an index.
    explicit RandomWalk(int seed, std::string_view brokerAddress = usualBroker)
        : SharedAccount(allFamilies[seed % std::ssize(allFamilies)], brokerAddress),
          login(seed / std::ssize(allFamilies) % 2 ? "fifo" : "trader"),
          mChance(static_cast<unsigned>(seed)) {
        (*this)->setSurface(nullptr);  // recording the pictures would take half of the time
    }

    virtual void run() = 0;

    // Walks with this seed, or as the environment says.
    template <class Walk>
    static void walk(int seed) {
        using Clock = std::chrono::steady_clock;
        // An unset variable gives the usual value; text that isn't a number gives 0, as atoi does.
        const auto option = [](const char* name, int usual) {
            const char* text = std::getenv(name);
            return text ? std::atoi(text) : usual;
        };
        const int seconds = option("WALK_SECONDS", 0);
        // With 0 seconds the end is already reached after the first walk, so the loop below runs
        // exactly once. The time is looked at between walks only, so the last one may run past it.
        const auto end = Clock::now() + std::chrono::seconds(seconds);
        // The environment wins over the test's parameter. Each parameter would then start at the
        // same seed, which is why one test is enough for a long run.
        seed = option("WALK_SEED", seed);
        do {
            // Earlier walks of the same test may have left faults, so only an increase belongs to
            // this seed.
            const int faults = faultsSoFar();
            if (seconds) std::cout << "seed " << seed << std::endl;
            Walk walker(seed);
            // Being set is enough here, whatever the value. WALK_SECONDS alone thus repeats walks
            // of the CI length.
            walker.mIsLong = std::getenv("WALK_SEED");
            walker.mIsLoud = walker.mIsLong && !seconds;
            // An exception becomes a fault like others, so the report with the seed and the steps
            // still follows and the next seed gets its turn.
            try {
                walker.run();
            } catch (const std::exception& error) {
                ADD_FAILURE() << error.what();
            }
            // The walker must still be alive here, since the report reads its steps and its
            // screen.
            if (faultsSoFar() > faults)
                ADD_FAILURE() << "Seed " << seed << ", " << testing::PrintToString(walker.family) << ", "
                              << walker.login << ": " << walker.mSteps << "\nThe screen shows " << walker.screen();
            ++seed;
        } while (Clock::now() < end);
    }

protected:
    const std::string login;
    // walk() sets the mode after construction, so a constructor that asks gets the length for CI.
    int length(int inCI, int usual) const { return mIsLong ? usual : inCI; }

    // ---- chance

    int upTo(int most) { return std::uniform_int_distribution<int>(0, most)(mChance); }
    // upTo() includes both ends: oneIn(5) draws 0 to 4 and is true for the 0. The count must be at
    // least 1.
    bool oneIn(int count) { return upTo(count - 1) == 0; }
    template <class Items>
    auto& anyOf(Items& items) {
        // The list must not be empty, or the range of the draw would end at -1. The result refers
        // into the list, which has to outlive it.
        return *std::next(std::begin(items), upTo(static_cast<int>(std::ssize(items)) - 1));
    }

    // ---- the hand

    void touch(stage::Point point) {  // without a look at the screen
        press(point);
        release();
        frame();
    }
    static stage::Point centerOf(const stage::Component& control) {
        return control.localToGlobal({control.width() / 2, control.height() / 2});
    }
    // The second tap must do nothing.
    void tapMaybeTwice(const stage::Component& control) {
        // Taken before the first tap, which may close or move the control. The second one goes to
        // the same place, whatever is there by then.
        const auto point = centerOf(control);
        tap(control);
        if (oneIn(5)) {
            note("taps twice");
            advance(30 + upTo(300));
            touch(point);
        }
        advance(500);
    }

    // ---- amounts, in units

    static constexpr double moneyPerPip = 0.1;  // of 1000 EUR/USD

    // Without a suffix the search finds nothing and the whole text is the number.
    static double amountOf(std::string_view text) {  // "12K"
        return base::toNumber(text.substr(0, text.find_first_of("KM"))) * (text.ends_with("K")   ? 1000
                                                                           : text.ends_with("M") ? 1e6
                                                                                                 : 1);
    }
    // Without a combo box the field holds money per pip. 0.3 / 0.1 gives slightly less than 3 in
    // floating point; rounding makes it 3, so 3000 units.
    double enteredAmount(std::string_view fieldId = "amountCombo") const {
        const auto& input = control<ui::FXAmountInput>(fieldId);
        return input.comboBox() ? amountOf(input.comboBox()->text())
                                : std::round(input.inputBox()->value() / moneyPerPip) * 1000;
    }

    // ---- what has been done, for the report of a fault

    void note(const std::string& what) {
        mSteps += what + "; ";
        if (mIsLoud) std::cout << what << std::endl;
    }
    // For a walk that wants only its later steps in the report.
    void forgetSteps() { mSteps.clear(); }
    const std::string& steps() const { return mSteps; }
    // Counts what the running test has recorded so far. Outside a test there is no current test
    // info to ask.
    static int faultsSoFar() {
        return testing::UnitTest::GetInstance()->current_test_info()->result()->total_part_count();
    }

    // ---- what happens to him

    void moveMarket() {
        // 30 steps of 0.0001 to either side: 1.0970 to 1.1030.
        const double rate = 1.1 + 0.0001 * (upTo(60) - 30);
        note("market " + base::toFixed(rate, 4));
        market(rate);
    }
    // Somebody else on the same account.
    void actElsewhere() {
        auto& waiting = broker.waiting();
        const auto trades = broker.book().trades();
        // A copy, so dropping the market orders from it leaves the broker's book as it is.
        auto orders = broker.book().orders();
        std::erase_if(orders, [](auto& each) { return each.kind == Order::Kind::market; });
        // A choice whose list is empty falls through to the last branch and opens a position.
        const int what = upTo(5);
        if (what == 0 && !trades.empty()) {
            const auto& trade = anyOf(trades);
            const int unit = broker::findInstrument(trade.offerId)->unit;
            // Half of the time all of it, otherwise whole units: 5000 with a unit of 1000 gives
            // 1000 to 5000. The trade must be at least one unit.
            const int amount = oneIn(2) ? trade.amount : unit * (1 + upTo(trade.amount / unit - 1));
            note("elsewhere " + std::to_string(amount) + " of " + trade.id + " closed");
            (void)broker.book().closeTrade(trade.id, amount);
        } else if (what == 1 && !orders.empty()) {
            const auto& order = anyOf(orders);
            const double rate = order.rate + 0.0001 * (upTo(20) - 10);
            // A closing order is changed with amount 0, and a trailing step is given only to an
            // order that had one.
            const int amount = order.closing ? 0 : 1000 * (1 + upTo(20));
            const int trailing = order.trailingStep ? 10 + upTo(40) : 0;
            note("elsewhere " + order.id + " changed to " + std::to_string(amount) + " at " +
                 base::toFixed(rate, 5));
            (void)waiting.change(order.id, {rate, {}, amount, trailing});
        } else if (what == 2 && !orders.empty()) {
            const auto& order = anyOf(orders);
            note("elsewhere " + order.id + " deleted");
            (void)waiting.remove(order.id);
        } else if (what == 3 && !trades.empty()) {
            const auto& trade = anyOf(trades);
            note("elsewhere a stop of " + trade.id);
            // Below 1.1 for a bought trade and above it for a sold one, 50 to 100 steps away.
            // moveMarket() goes only 30 steps from 1.1.
            const double rate = 1.1 + (trade.buy ? -0.0001 : 0.0001) * (50 + upTo(50));
            (void)waiting.protect(trade.id, Order::Kind::stop, {rate, {}, oneIn(2) ? 10 + upTo(40) : 0});
        } else if (what == 4 && broker.book().account(accountId())) {
            note("elsewhere an order");
            entry(1.1 - 0.0001 * (60 + upTo(100)));
        } else {
            note("elsewhere a position");
            (void)broker.book().openTrade(accountId(), eurUsd, oneIn(2), 1000 * (1 + upTo(20)));
        }
    }
    void askTheDealer() {
        using Answer = broker::Dealer::Answer;
        // The draw is cast straight to the enum, so its values 0 to 2 must stay valid kinds.
        const auto kind = static_cast<Answer::Kind>(upTo(2));
        note("the dealer's answer " + std::to_string(static_cast<int>(kind)));
        broker.dealer().intervene({kind, std::chrono::milliseconds(upTo(3000))});
    }
    // It returns by itself.
    void dropTheLine() {
        const int way = upTo(2);
        note("the line drops " + std::to_string(way));
        if (way == 0) broker.endSessions("ORA-20176: Please log in again");
        if (way == 1) broker.dropLines();
        if (way == 2) network.cut(SilentNetwork::both);
    }

private:
    std::mt19937 mChance;
    std::string mSteps;
    bool mIsLong = false, mIsLoud = false;
};

}  // namespace mobile
