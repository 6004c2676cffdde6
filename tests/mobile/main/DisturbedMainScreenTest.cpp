#include <gtest/gtest.h>

#include <random>

#include "base/Convertor.h"
#include "mobile/ClientOnPhone.h"
#include "mobile/main/PhoneMainView.h"
#include "mobile/shell/MobileApplicationBase.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"

namespace {

using namespace mobile;

// A trader who does everything at once, and a market and a network that don't wait for him.
class RestlessTrader {
public:
    explicit RestlessTrader(unsigned seed) : mChance(seed) { phone.startWithSession(); }

    void act() {
        using Act = void (RestlessTrader::*)();
        static constexpr Act acts[] = {
            &RestlessTrader::tapAnywhere, &RestlessTrader::tapAnywhere, &RestlessTrader::tapTab,
            &RestlessTrader::tapTab,      &RestlessTrader::drag,        &RestlessTrader::drag,
            &RestlessTrader::trade,       &RestlessTrader::trade,       &RestlessTrader::turn,
            &RestlessTrader::leave,       &RestlessTrader::cover,       &RestlessTrader::switchAccount,
            &RestlessTrader::logOut,      &RestlessTrader::loseLines,
        };
        (this->*acts[random(std::size(acts))])();
        phone.advance(static_cast<int>(random(900)));
    }

    // All questions answered, logged in, nothing moving.
    void settleDown() {
        phone->activate(true);
        phone->resize({640, 1136});
        phone.broker.market().setMoving(false);
        while (pages().length() > 1) {
            pages().pop();
            phone.settle();
        }
        answer("BtnNo"_text);
        phone.advance(5000);
        if (phone.findText("BtnLogin"_text)) {
            phone.logIn();
            phone.advance(5000);
        }
    }

    PhoneMainView* main() const { return dynamic_cast<PhoneMainView*>(pages().activeView()); }

    ClientOnPhone phone;

private:
    static stage::ViewNavigator& pages() { return TradingApplication::instance().view().navigator(); }
    std::size_t random(std::size_t below) { return mChance() % below; }
    double upTo(double length) { return static_cast<double>(random(static_cast<std::size_t>(length))); }

    void answer(const std::string& text) {
        if (auto* button = phone.findText(text)) phone.tap(button->localToGlobal({5, 5}));
    }
    void tapTab() {
        if (main()) phone.tap(main()->navigationTabs->localToGlobal({upTo(640), 50}));
    }
    void tapAnywhere() { phone.tap(stage::Point{upTo(640), upTo(1136)}); }
    void drag() {
        phone.press({upTo(640), upTo(1136)});
        for (std::size_t i = random(5); i > 0; --i) {
            phone.moveTo({upTo(640), upTo(1136)});
            phone.advance(static_cast<int>(random(150)));
        }
        random(4) ? phone.release() : phone.cancel();
    }
    void trade() {
        auto& book = phone.broker.book();
        const char* account = random(2) ? "1000101" : "1000102";
        if (random(3) || book.trades().empty())
            (void)book.openTrade(account, 1 + static_cast<int>(random(8)), random(2), 1000);
        else
            (void)book.closeTrade(book.trades().front().id, book.trades().front().amount);
    }
    void turn() { random(2) ? phone->resize({1136, 640}) : phone->resize({640, 1136}); }
    void leave() { phone->activate(random(2)); }
    void cover() {
        if (random(2))
            pages().push(stage::viewClass<stage::View>());
        else if (pages().length() > 1)
            pages().pop();
    }
    void switchAccount() {
        auto& application = TradingApplication::instance();
        if (application.session()) application.viewConfig().setSelectedAccountId(random(2) ? "1000101" : "1000102");
    }
    void logOut() {
        if (!main() || !phone.findText("TabPositions"_text)) return answer("BtnOk"_text);
        phone.tap(main()->logoutButton->localToGlobal({20, 20}));
        phone.advance(static_cast<int>(random(900)));
        answer(random(2) ? "BtnYes"_text : "BtnNo"_text);
        phone.advance(1500);
        if (phone.findText("BtnLogin"_text)) phone.logIn();
    }
    void loseLines() { phone.broker.prices().dropLines(); }

    std::mt19937 mChance;
};

TEST(DisturbedMainScreen, ShowsWhatTheBrokerHasWhateverHappened) {
    const char* wanted = std::getenv("SEEDS");
    const unsigned seeds = wanted ? static_cast<unsigned>(std::atoi(wanted)) : 4;
    for (unsigned seed = 1; seed <= seeds; ++seed) {
        SCOPED_TRACE("seed " + std::to_string(seed));
        RestlessTrader trader(seed);
        for (int i = 0; i < 40; ++i) trader.act();
        trader.settleDown();
        auto* main = trader.main();
        ASSERT_TRUE(main);
        const auto account = TradingApplication::instance().viewConfig().selectedAccountId();
        const auto& book = trader.phone.broker.book();
        const auto open = std::ranges::count(book.trades(), account, &broker::Trade::accountId);
        const auto texts = trader.phone.visibleTexts(*main->accountBar);
        const double equity = base::Convertor::parseNumber(*(std::ranges::find(texts, "Equity") + 1));
        // The broker rounds the profit of each trade, the client that of all.
        EXPECT_NEAR(equity, static_cast<double>(book.equity(account)) / 100,
                    0.005 * static_cast<double>(open + 1) + 1e-6);
        const auto tabs = trader.phone.visibleTexts(*main->navigationTabs);
        EXPECT_EQ(*(std::ranges::find(tabs, "TabPositions"_text) + 1), "(" + std::to_string(open) + ")");
    }
}

}  // namespace
