#include <algorithm>
#include <random>

#include "base/Convertor.h"
#include "mobile/details/DetailsOnPhone.h"
#include "mobile/tables/trades/TradeDetails.h"
#include "model/order/OpenPosition.h"
#include "model/tables/TableGroup.h"

namespace mobile {
namespace {

// The trader presses everything on the pages of positions, while these come and go.
class DisturbedDetailsTest : public DetailsOnPhone {
protected:
    void act() {
        using Act = void (DisturbedDetailsTest::*)();
        static constexpr Act acts[] = {
            &DisturbedDetailsTest::openPage,
            &DisturbedDetailsTest::openPage,
            &DisturbedDetailsTest::tapPage,
            &DisturbedDetailsTest::tapPage,
            &DisturbedDetailsTest::tapPage,
            &DisturbedDetailsTest::goBack,
            &DisturbedDetailsTest::trade,
            &DisturbedDetailsTest::trade,
            &DisturbedDetailsTest::closeShown,
            &DisturbedDetailsTest::turn,
            &DisturbedDetailsTest::toggleBackground,
            &DisturbedDetailsTest::switchAccount,
        };
        (this->*acts[random(std::size(acts))])();
        phone.advance(static_cast<int>(random(900)));
    }

    // A page that is open shows a position that the broker has, as he has it.
    void expectTruth() {
        phone->activate(true);
        phone->resize({640, 1136});
        phone.broker.market().setMoving(false);
        answerAll();
        phone.advance(4000);
        answerAll();
        phone.broker.market().setMoving(true);
        ASSERT_GE(navigator().length(), 1u);
        if (!page()) return;
        ++mPages;
        EXPECT_EQ(navigator().length(), 2u);
        const auto* trade = phone.broker.book().trade(shown(TradeDetails::Ticket));
        ASSERT_TRUE(trade) << shown(TradeDetails::Ticket);
        EXPECT_EQ(page()->title(), "FldTicket"_text + trade->id);
        EXPECT_EQ(shown(TradeDetails::GrossPL),
                  base::Convertor::toPriceString(static_cast<double>(phone.broker.book().profit(*trade)) / 100, 2));
    }

    void trade() {
        auto& book = phone.broker.book();
        if (random(3) || book.trades().empty())
            (void)book.openTrade(random(4) ? "1000101" : "1000102", 1 + static_cast<int>(random(8)), random(2),
                                 10000);
        else
            (void)book.closeTrade(book.trades().front().id, book.trades().front().amount);
    }

    std::mt19937 mChance;
    int mPages = 0;

private:
    std::size_t random(std::size_t below) { return mChance() % below; }

    void openPage() {
        if (navigator().length() > 1 || !phone->popups().popups().empty()) return;
        if (auto* tab = phone.findText("TabPositions"_text)) phone.tap(tab->localToGlobal({5, 5}));
        phone.advance(500);
        if (auto* row = phone.findText("FldClose"_text)) phone.tap(row->localToGlobal({5, 5}));
    }
    void tapPage() {
        if (navigator().length() < 2) return;  // a tap might log out
        const auto tap = [this] {
            phone.tap({static_cast<double>(random(640)), static_cast<double>(random(430))});
        };
        tap();
        if (random(3) == 0) tap();
    }
    void goBack() { phone.back(); }
    void answerAll() {
        for (const auto& answer : {"BtnDone"_text, "BtnNo"_text, "BtnOk"_text, "BtnCancel"_text}) {
            for (int i = 0; auto* button = phone.findText(answer); ++i) {
                const auto popups = phone->popups().popups();
                const bool isAsked =
                    !popups.empty() && std::ranges::count(phone.visibleTexts(*popups.back()), answer);
                if (answer == "BtnNo"_text && !isAsked) break;  // the account bar says it, too
                if (i > 6) {
                    std::string texts;
                    for (const auto& text : phone.visibleTexts(*phone)) texts += text + "|";
                    FAIL() << answer << " changes nothing: " << texts;
                }
                phone.tap(button->localToGlobal({5, 5}));
                phone.advance(1000);
            }
        }
    }
    void closeShown() {
        if (page()) (void)phone.broker.book().closeTrade(shown(TradeDetails::Ticket), 10000);
    }
    void turn() { random(2) ? phone->resize({1136, 640}) : phone->resize({640, 1136}); }
    void toggleBackground() { phone->activate(random(2)); }
    void switchAccount() { application().viewConfig().setSelectedAccountId(random(2) ? "1000101" : "1000102"); }
};

TEST_F(DisturbedDetailsTest, ShowsWhatTheBrokerHas) {
    if (const char* seed = std::getenv("SEED")) mChance.seed(static_cast<unsigned>(std::atoi(seed)));
    for (int i = 0; i < 3; ++i) trade();
    for (int round = 0; round < 12; ++round) {
        SCOPED_TRACE(round);
        for (int i = 0; i < 15; ++i) act();
        expectTruth();
        if (HasFatalFailure()) return;
    }
    if (!std::getenv("SEED")) {
        EXPECT_GE(mPages, 1) << "the test has seen no page";
    }
}

}  // namespace
}  // namespace mobile
