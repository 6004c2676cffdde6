#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/Families.h"
#include "mobile/settings/SettingsOnPhone.h"
#include "mobile/settings/symbols/SymbolSettingsItemRenderer.h"
#include "mobile/shell/ViewConfig.h"
#include "model/TradingProperties.h"
#include "model/enums/SymbolSubscriptionType.h"
#include "ui/trading/SymbolSortOrder.h"

namespace mobile {
namespace {

using Subscribing = model::SymbolSubscriptionType;

class SymbolSettings : public SettingsOnPhone {
protected:
    void toggleSymbol(const std::string& symbol) {
        enter("searchInput", symbol.substr(0, 3) + symbol.substr(4));
        advance(100);
        tapAt(visibleText(symbol));
    }
    void dragTwoRowsDown(std::string_view symbol) {
        const auto& row = *findText(symbol)->ancestor<SymbolSettingsItemRenderer>();
        const auto grip = row.localToGlobal({row.width() - 30, row.height() / 2});
        const double rowHeight = row.height();
        press(grip);
        for (int step = 1; step <= 8; ++step) {
            moveTo({grip.x, grip.y + step * rowHeight / 4});
            advance(50);
        }
        release();
        advance(500);
    }
    static int typeOf(const char* symbol) {
        return session().dataModel().offers()->findRow("currency", symbol)->get("subscriptionType").toInt();
    }
    bool isAbove(std::string_view first, std::string_view second) {
        return visibleText(first).localToGlobal({}).y < visibleText(second).localToGlobal({}).y;
    }
};

class SymbolSettingsOfFamily : public SymbolSettings, public testing::WithParamInterface<Family> {};

TEST_P(SymbolSettingsOfFamily, ChangesAreSentAlsoWhenTheSearchHidesThem) {
    begin(GetParam().connection);
    const bool wasSubscribed = typeOf("GBP/CHF") == Subscribing::Subscribed;  // one family starts with all symbols
    openSettings("TTxtSymbols"_text);
    enter("searchInput", "no symbol");
    EXPECT_TRUE(sees("LbNoResultsFound"_text));
    toggleSymbol("GBP/CHF");
    EXPECT_FALSE(sees("LbNoResultsFound"_text));
    toggleSymbol("EUR/CHF");
    goBack();
    advance(2000);
    EXPECT_TRUE(sees("LbFeedback"_text)) << testing::PrintToString(everything());
    EXPECT_EQ(typeOf("GBP/CHF"), wasSubscribed ? Subscribing::Unsubscribed : Subscribing::Subscribed);
    EXPECT_EQ(typeOf("EUR/CHF"), Subscribing::Unsubscribed);
    goBack();
    EXPECT_TRUE(sees("EUR/USD"));
    EXPECT_FALSE(sees("EUR/CHF"));
}

INSTANTIATE_TEST_SUITE_P(Families, SymbolSettingsOfFamily, testing::Values(quilFamily, vornFamily, vorn2Family));

TEST_F(SymbolSettings, ASymbolKeepsItsPricesWhileAnotherOneIsConvertedThroughIt) {
    begin();
    openSettings("TTxtSymbols"_text);
    toggleSymbol("USD/CHF");
    goBack();
    EXPECT_EQ(typeOf("USD/CHF"), Subscribing::OnlyOffers);

    tapText("TTxtSymbols"_text);
    toggleSymbol("EUR/CHF");
    goBack();
    EXPECT_EQ(typeOf("USD/CHF"), Subscribing::Unsubscribed);
}

TEST_F(SymbolSettings, ASymbolWithAPositionStays) {
    begin();
    session().sendCommand(marketBuy());
    advance(1500);
    openSettings("TTxtSymbols"_text);
    toggleSymbol("EUR/USD");
    EXPECT_TRUE(sees("MsgCurrencyHasTrades"_text));
    tapText("BtnOk"_text);
    goBack();
    EXPECT_EQ(typeOf("EUR/USD"), Subscribing::Subscribed);
}

TEST_F(SymbolSettings, APositionThatOpensAfterTheTapKeepsItsSymbol) {
    begin();
    openSettings("TTxtSymbols"_text);
    toggleSymbol("EUR/USD");
    session().sendCommand(marketBuy());
    advance(1500);
    goBack();
    EXPECT_EQ(typeOf("EUR/USD"), Subscribing::Subscribed);
}

TEST_F(SymbolSettings, TheLimitCountsPendingChanges) {
    begin();
    auto& model = session().dataModel();
    const auto limit = std::to_string(model.subscribedCurrencies().size());
    model.properties().setProperty("OFFER_SUBSCRIPTION_LIMIT", limit);
    openSettings("TTxtSymbols"_text);
    toggleSymbol("GBP/CHF");
    EXPECT_TRUE(sees("You can choose up to " + limit + " symbols."));
    tapText("BtnOk"_text);
    toggleSymbol("EUR/CHF");
    toggleSymbol("GBP/CHF");
    goBack();
    EXPECT_EQ(typeOf("GBP/CHF"), Subscribing::Subscribed);
}

TEST_F(SymbolSettings, ACustomerChangesNoSubscription) {
    begin();
    session().dataModel().setUserKind(model::UserKind::Customer);
    openSettings("TTxtSymbols"_text);
    toggleSymbol("EUR/CHF");
    goBack();
    EXPECT_EQ(typeOf("EUR/CHF"), Subscribing::Subscribed);
}

TEST_F(SymbolSettings, ThePageWaitsForTheAnswerAndIsLeftOnce) {
    begin();
    openSettings("TTxtSymbols"_text);
    toggleSymbol("EUR/CHF");
    broker.faults().next(broker::Faults::Kind::late, 2, std::chrono::seconds(2));
    for (int press = 0; press < 2; ++press) {
        tap(control("backButton"));
        advance(300);
        EXPECT_TRUE(sees("BtnHideUnsubscribed"_text));
    }
    advance(7000);
    EXPECT_TRUE(sees("LbFeedback"_text));
    EXPECT_EQ(typeOf("EUR/CHF"), Subscribing::Unsubscribed);
}

TEST_F(SymbolSettings, AfterAFailureThePageStaysAndBackSendsAgain) {
    begin();
    openSettings("TTxtSymbols"_text);
    toggleSymbol("EUR/CHF");
    broker.faults().next(broker::Faults::Kind::lostRequest);
    goBack();
    advance(10'000);
    tapText("BtnOk"_text);
    EXPECT_EQ(typeOf("EUR/CHF"), Subscribing::Subscribed);
    goBack();
    EXPECT_TRUE(sees("LbFeedback"_text));
    EXPECT_EQ(typeOf("EUR/CHF"), Subscribing::Unsubscribed);
}

TEST_F(SymbolSettings, HidingUnusedSymbolsKeepsAPendingChange) {
    begin();
    openSettings("TTxtSymbols"_text);
    toggleSymbol("EUR/CHF");
    enter("searchInput", "chf");
    advance(100);
    EXPECT_TRUE(sees("GBP/CHF"));
    tapText("BtnHideUnsubscribed"_text);
    EXPECT_TRUE(sees("EUR/CHF"));
    EXPECT_FALSE(sees("GBP/CHF"));
}

TEST_F(SymbolSettings, ADraggedOrderSortsTheRatesAlsoAfterARestartUntilItIsReset) {
    begin();
    openSettings("TTxtSymbols"_text);
    dragTwoRowsDown("EUR/USD");
    EXPECT_TRUE(isAbove("USD/JPY", "GBP/USD"));
    EXPECT_TRUE(isAbove("GBP/USD", "EUR/USD"));
    goBack();
    EXPECT_EQ(typeOf("EUR/USD"), Subscribing::Subscribed);

    restartAndLogIn();
    EXPECT_TRUE(isAbove("GBP/USD", "EUR/USD"));
    openSettings("TTxtSymbols"_text);
    tapText("BtnDefaultOrder"_text);
    tapText("BtnNo"_text);
    EXPECT_TRUE(isAbove("GBP/USD", "EUR/USD"));
    tapText("BtnDefaultOrder"_text);
    tapText("BtnYes"_text);
    EXPECT_TRUE(isAbove("EUR/USD", "USD/JPY"));
    EXPECT_EQ(config::Options::getString(config::OptionId::SymbolOrder), "");
}

TEST_F(SymbolSettings, ARowCanBeDraggedOntoOneWithTheSameOrderNumber) {
    begin();
    auto& order = *TradingApplication::instance().viewConfig().symbolSortOrder;
    const auto& offers = session().dataModel().offers()->rows();
    for (std::size_t i = 0; i < offers.length(); ++i)
        order.setSortIndex(offers.getRow(static_cast<std::ptrdiff_t>(i)), 3);
    openSettings("TTxtSymbols"_text);
    dragTwoRowsDown("EUR/USD");
    EXPECT_TRUE(isAbove("USD/JPY", "GBP/USD"));
    EXPECT_TRUE(isAbove("GBP/USD", "EUR/USD"));
    EXPECT_TRUE(isAbove("EUR/USD", "USD/CHF"));
}

}  // namespace
}  // namespace mobile
