// Numbers typed over what a field holds, with nothing deleted first: the field shows the number before it is sent,
// and the broker's book has it. What a field cannot take is visibly refused, and nothing is sent.
#include <algorithm>
#include <iterator>
#include <tuple>

#include "base/AsciiCase.h"
#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "chart/elements/indicators/IndicatorElement.h"
#include "indicators/contracts/IIndicatorInstance.h"
#include "mobile/BookChecks.h"
#include "mobile/Families.h"
#include "mobile/TraderInAnyLayout.h"
#include "mobile/chart/properties/DrawingsTrader.h"
#include "mobile/shell/TradingApplication.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/trading/TradingPages.h"
#include "model/FXDataModel.h"
#include "model/account/Account.h"
#include "model/tables/Table.h"
#include "net/session/ITradingSession.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/numbers/NumericPadView.h"
#include "ui/controls/pickers/FXComboBox.h"
#include "ui/format/SymbolAmountFormatter.h"

namespace mobile {
namespace {

// The two ways of entry that the suite compares: keys typed on a keyboard, and taps on the number
// pad of the screen.
enum class By { keys, pad };
using TypingCase = std::tuple<base::LayoutKind, Family, By>;

// Hands the layout of the test case on to the trader. The tuple is read by type, here and below,
// so its three types must stay different from each other: a second element of the same type would
// no longer compile.
class TypistOfCase : public TraderInAnyLayout, public testing::WithParamInterface<TypingCase> {
protected:
    // GetParam is static in GoogleTest, so it can be read here although the parameter interface,
    // the second base, is constructed only after the trader.
    TypistOfCase() : TraderInAnyLayout(std::get<base::LayoutKind>(GetParam())) {}
};

// The fixture of the suite. Its page helpers open an order page in a certain state, typeOver and
// leavePad enter a number, shown reads the field, and bookedSince tells what the broker has got
// since a snapshot. Every page is opened for buying, which is why the book can be described
// without the side of a trade.
class TypedNumbers : public DrawingsTrader<TypistOfCase> {
public:
    static constexpr int eurUsd = 1, usdJpy = 2, us30 = 31, gold = 39;

    // The rates are set before the launch and then stand still, because the expected stops and
    // limits are counted from them. With the middle of EUR/USD at 1.08437, a stop of -30 pips is
    // expected at 1.08131, that is 30 pips below 1.08431.
    TypedNumbers() {
        for (const auto& [offerId, rate] :
             {std::pair{eurUsd, 1.08437}, {usdJpy, 149.678}, {us30, 38963.58}, {gold, 2034.77}})
            broker.market().setMiddle(offerId, rate);
        launch();
        acceptAgreement();
        chooseConnection(std::get<Family>(GetParam()).connection);
        logIn();
        advance(4000);
    }
    // The connection is compared as text. Where this is false, the table skips its instruments
    // that are not forex, and the test of contracts ends at once.
    static bool hasIndices() {
        return std::get<Family>(GetParam()).connection != std::string_view("Practice vorn");
    }
    static bool byPad() { return std::get<By>(GetParam()) == By::pad; }

    // ---- typing

    ui::NumericPadView* pad() const {
        // Null if no pad is on the stage. After leavePad that is also the sign that the field has
        // taken its number.
        std::vector<ui::NumericPadView*> pads;
        collect(**this, pads);
        return pads.empty() ? nullptr : pads.front();
    }
    // Deletes nothing first, so the field itself has to replace what it holds. On the pad each
    // character is a key of its own: "1m" becomes taps on "1" and "M", and the comma of "-20,5" a
    // tap on the point.
    void typeOver(std::string_view fieldId, std::string_view text) {
        reach(fieldId);
        tapControl(fieldId);
        if (!byPad()) return type(text);
        for (const char each : text) tapText(std::string(1, each == ',' ? '.' : base::toUpper(each)));
    }
    // Ends the entry with Done or Enter, according to the case. A field is compared only after
    // this, since the number gets its final form here: "1.07" becomes "1.07000".
    void leavePad() {
        if (byPad())
            tapText("BtnDone"_text);
        else
            key(stage::Key::enter);
        advance(300);
    }
    // An amount has either a list or a plain input box, and the text is taken from the one that
    // exists. If the id is not that of an amount, it is looked up as a number field.
    std::string shown(std::string_view fieldId) const {
        if (const auto* amount = find<ui::FXAmountInput>(fieldId))
            return amount->comboBox() ? amount->comboBox()->text() : amount->inputBox()->text();
        return control<ui::MobileNumberEditBox>(fieldId).text();
    }

    // The texts of the last popup in the list, or nothing if none is open. They serve only to
    // explain a failed expectation.
    std::string dialogTexts() const {
        const auto& popups = (*this)->popups().popups();
        std::string all;
        for (const auto& text : popups.empty() ? Texts() : visibleTexts(*popups.back())) all += text + "|";
        return all;
    }

    // ---- pages

    void market(std::string_view symbol) {
        TradingPages::openMarketOrder(symbol, model::MarketSide::BUY);
        advance(1000);
    }
    // The mode belongs to formatters that the whole application shares. It is set back to Lot once
    // the page is open, or later cases would count in money too; the open page goes on in the mode
    // it was opened with.
    void moneyPerPip(std::string_view symbol) {
        setAmountMode(ui::AmountMode::PointTrade);
        market(symbol);
        setAmountMode(ui::AmountMode::Lot);
    }
    static void setAmountMode(ui::AmountMode mode) {
        const auto& formatters = *TradingApplication::instance().viewConfig().amountFormatter;
        // Both formatters are switched, as the pages of EUR/USD and of SPX500 are both opened this
        // way.
        for (const auto& each : {formatters.forexFormatter(), formatters.CFDFormatter()}) each->setAmountMode(mode);
    }
    void entry(std::string_view symbol) {
        TradingPages::openEntryOrder(symbol, model::MarketSide::BUY);
        advance(1000);
    }
    void stopAndLimit(std::string_view symbol) {
        market(symbol);
        tickBox("stopCheck");
        tickBox("limitCheck");
    }
    void stopAndLimitInPips(std::string_view symbol) {
        stopAndLimit(symbol);
        tickBox("inPipsCheck");
    }
    void trailingStop(std::string_view symbol) {
        market(symbol);
        tickBox("stopCheck");
        select("trailingStopCombo", "StrTrailingFixed"_text);
    }
    void marketRange(std::string_view symbol) {
        market(symbol);
        select("orderTypeCombo", "CBMarketRange"_text);
        if (isPhone()) drag(control("orderTypeCombo"), {0, -120}, 600);  // no button covers the range
    }
    // Clears whatever a case has left, so that the next can open its page: a message first, then
    // an open pad, then the page itself. One step can reveal the next, hence the loop, and its
    // limit of 5 ends the test even if the page cannot be closed. After a success there is only
    // the confirmation to leave.
    void leavePage() {
        for (int i = 0; i < 5 && find<stage::Component>("FXOKButton"); ++i) {
            if (sees("BtnOk"_text))
                tapText("BtnOk"_text);
            else if (pad())
                back();
            else
                tapControl("FXCancelButton");
            advance(500);
        }
        if (sees("TitleOrderConfirmation"_text)) tapControl("buttonLeft");
        advance(1000);
    }

    // ---- the book

    std::vector<std::string> booked() {
        std::vector<std::string> all;
        for (const auto& trade : broker.book().trades()) all.push_back("bought " + std::to_string(trade.amount));
        for (const auto& order : broker.book().orders()) {
            const int digits = broker::findInstrument(order.offerId)->digits;
            all.push_back(
                (order.closing ? order.kind == broker::Order::Kind::stop ? "stop " : "limit " : "entry ") +
                base::toFixed(order.rate, digits) +
                (order.trailingStep ? " trailing " + std::to_string(order.trailingStep) : ""));
        }
        // bookedSince needs both of its lists sorted, or set_difference would give wrong results.
        std::ranges::sort(all);
        return all;
    }
    // The difference counts duplicates: if "bought 50000" was there once and is there twice now,
    // one of them is reported. That matters because several cases book the same amount.
    std::string bookedSince(const std::vector<std::string>& before) {
        std::vector<std::string> added;
        std::ranges::set_difference(booked(), before, std::back_inserter(added));
        std::string text;
        for (const auto& each : added) text += (text.empty() ? "" : ", ") + each;
        return text;
    }
};

// One row of the table: the helper that opens the page, what is typed into which field, and what
// is expected in the field and in the book.
struct Typed {
    void (TypedNumbers::*page)(std::string_view symbol);
    const char *symbol, *field, *keys;
    const char* shown;   // once the pad has left the field
    const char* booked;  // among others; null if it is refused
};

TEST_P(TypedNumbers, AreSentAsTheyAreShown) {
    using Page = TypedNumbers;
    // For EUR/USD a bare number means thousands, so "1500" is 1.5M, while for US30 "3" is three.
    // At 5.00 per pip the amount is 50000, as 50000 times 0.0001 is 5. Rows that type no amount
    // use the last one, so the row of the market range expects 50000 from that earlier row: the
    // order of the rows matters. Refused are 2.5K, which is no multiple of 1K, and 1.085123, which
    // has a digit too many.
    const Typed cases[] = {
        {&Page::market, "EUR/USD", "amountCombo", "1500", "1.5M", "bought 1500000"},
        {&Page::market, "EUR/USD", "amountCombo", "1m", "1M", "bought 1000000"},
        {&Page::market, "EUR/USD", "amountCombo", "0.5M", "500K", "bought 500000"},
        {&Page::market, "EUR/USD", "amountCombo", "5", "5K", "bought 5000"},
        {&Page::market, "EUR/USD", "amountCombo", "2.5K", "2.5K", nullptr},
        {&Page::moneyPerPip, "EUR/USD", "amountCombo", "5", "5.00", "bought 50000"},
        {&Page::market, "US30", "amountCombo", "0.02K", "20", "bought 20"},
        {&Page::market, "US30", "amountCombo", "3", "3", "bought 3"},
        {&Page::entry, "EUR/USD", "rateEdit", "1.0800", "1.08000", "entry 1.08000"},
        {&Page::entry, "EUR/USD", "rateEdit", "1.07", "1.07000", "entry 1.07000"},
        {&Page::entry, "EUR/USD", "rateEdit", "1.085123", "1.085123", nullptr},
        {&Page::entry, "EUR/USD", "rateEdit", "1.0.8", "1.0.8", nullptr},
        {&Page::entry, "USD/JPY", "rateEdit", "150", "150.000", "entry 150.000"},
        {&Page::entry, "USD/JPY", "rateEdit", "150.123", "150.123", "entry 150.123"},
        {&Page::entry, "XAU/USD", "rateEdit", "2010", "2,010.00", "entry 2010.00"},
        {&Page::stopAndLimit, "US30", "stopRateEdit", "38000", "38,000.00", "stop 38000.00"},
        {&Page::stopAndLimitInPips, "EUR/USD", "stopRateEdit", "-30", "-30.0", "stop 1.08131"},
        {&Page::stopAndLimitInPips, "EUR/USD", "stopRateEdit", "-20,5", "-20.5", "stop 1.08226"},
        {&Page::stopAndLimitInPips, "EUR/USD", "stopRateEdit", "30", "30.0", nullptr},
        {&Page::stopAndLimitInPips, "EUR/USD", "limitRateEdit", "50", "50.0", "limit 1.08943"},
        {&Page::trailingStop, "EUR/USD", "trailingStopStepEdit", "20", "20", "trailing 20"},
        {&Page::trailingStop, "EUR/USD", "trailingStopStepEdit", "5", "5", nullptr},
        {&Page::trailingStop, "EUR/USD", "trailingStopStepEdit", "20.5", "20.5", nullptr},
        {&Page::marketRange, "EUR/USD", "atMarketEdit", "3", "3", "bought 50000"},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(std::string(each.symbol) + " " + each.field + " " + each.keys);
        if (byPad() && each.keys == std::string_view("20.5")) continue;  // the pad's point is disabled
        const bool isForex = broker::findInstrument(each.symbol)->kind == broker::InstrumentKind::forex;
        if (!isForex && !hasIndices()) continue;
        // The book keeps growing through the table, so each row looks only at what it has added
        // itself.
        const auto before = booked();
        (this->*each.page)(each.symbol);
        typeOver(each.field, each.keys);
        leavePad();
        EXPECT_THAT(shown(each.field), testing::StartsWith(each.shown));
        // A pad that is still open has refused the text, as it may with "1.0.8". There is nothing
        // to submit then, and leavePage goes back from the pad.
        if (!pad()) tapControl("FXOKButton");
        advance(4000);
        const auto after = bookedSince(before);
        if (each.booked)
            EXPECT_THAT(after, testing::HasSubstr(each.booked)) << screen();
        else
            EXPECT_EQ(after, "");
        // The page must close exactly when the order was taken. A refused number leaves the trader
        // on the page, where he can correct it.
        EXPECT_EQ(find<stage::Component>("FXOKButton") != nullptr, !each.booked) << dialogTexts();
        leavePage();
    }
}

// One contract of this index is ten units.
TEST_P(TypedNumbers, CountContractsAndShowWhatTheyCost) {
    if (!hasIndices()) return;
    constexpr int index = 32;
    // As an amount, 30 units are 3 contracts. As money per pip, 30 are 30 contracts: 30 contracts
    // of ten units, times a pip of 0.1, give 30.
    for (const auto& [page, shownAmount, keys, contracts] :
         {std::tuple{&TypedNumbers::market, "30", "30", 3}, {&TypedNumbers::moneyPerPip, "30.00", "30", 30}}) {
        SCOPED_TRACE(shownAmount);
        (this->*page)("SPX500");
        typeOver("amountCombo", keys);
        leavePad();
        EXPECT_EQ(shown("amountCombo"), shownAmount);
        // Read before Submit, since the page with its figures is gone afterwards.
        const auto figures = everything();
        tapControl("FXOKButton");
        advance(4000);
        ASSERT_FALSE(broker.book().trades().empty()) << screen();
        // A copy, taken after the check above because back() needs a trade to be there.
        const auto trade = broker.book().trades().back();
        EXPECT_EQ(trade.amount, contracts);
        // Each call sets its own rate before it asks for the profit, so it does not matter which
        // side of the subtraction below is evaluated first. The two rates are one pip apart.
        const auto worthAt = [&](double rate) {
            broker.market().setMiddle(index, rate);
            return broker.book().profit(trade);
        };
        EXPECT_THAT(figures, testing::Contains(money(worthAt(5000.1) - worthAt(5000)) + " per pip"));
        EXPECT_THAT(figures, testing::Contains("Margin " + money(broker.book().margin(trade))));
        leavePage();
    }
}

// With a unit of 1 the list has the amount "5" too, which is not what "5" means elsewhere.
TEST_P(TypedNumbers, CountInThousandsWhateverTheAccountsUnitIs) {
    for (const auto& account : TradingApplication::instance().session()->dataModel().accounts()->rows().all())
        dynamic_cast<model::Account&>(*account).setBaseUnitSize(1);
    // "5" is in the list of amounts and "6" is not, so both the way through the list and the way
    // past it are tried.
    for (const std::string keys : {"5", "6"}) {
        const auto before = booked();
        market("EUR/USD");
        typeOver("amountCombo", keys);
        leavePad();
        EXPECT_EQ(shown("amountCombo"), keys + "LbThousandSuffix"_text);
        tapControl("FXOKButton");
        advance(4000);
        EXPECT_EQ(bookedSince(before), "bought " + keys + "000");
        leavePage();
    }
}

TEST_P(TypedNumbers, AreDepositedAsTheyAreShown) {
    open("LbDepositFunds"_text);
    proceed("BtnAccept"_text);
    // Types one number after the other into the same field, so from the second on each replaces a
    // formatted one. The last one typed is what is deposited.
    const auto expectShown = [&](std::initializer_list<std::pair<const char*, const char*>> cases) {
        for (const auto& [keys, text] : cases) {
            typeOver("amountEdit", keys);
            leavePad();
            EXPECT_EQ(typed("amountEdit"), text);
        }
    };
    expectShown({{"250.75", "250.75"}, {"1000", "1,000.00"}, {"100,50", "100.50"}});
    // The separators change while the page is open. Now the point groups in "1.000", which stays a
    // thousand, but it still marks the decimals in "1000.50".
    auto& texts = base::ResourceManager::instance();
    texts.setText("en_US", base::mainTextBundle, "MoneyGroupSeparator", ".");
    texts.setText("en_US", base::mainTextBundle, "MoneyDecimalSeparator", ",");
    expectShown({{"1.000", "1.000,00"}, {"1000.50", "1.000,50"}});
    proceed("BtnContinue"_text);
    typeCard();
    proceed("BtnSubmit"_text);
    EXPECT_TRUE(sees("USD $1.000,50")) << screen();
    // The balance is in cents: 50,000.00 before, and 1,000.50 deposited.
    EXPECT_EQ(balance(), 51'000'50);
}

TEST_P(TypedNumbers, AreDrawnAsTheyAreShown) {
    openFirstRow("TabRates"_text);
    draw(Tools::line);
    openDialog();
    tapText("TabTitlePosition"_text);
    typeOver("startRateEdit", "1.0850");
    leavePad();
    EXPECT_EQ(shown("startRateEdit"), "1.08500");
    submit();
    // The field pads the rate to five digits, but the drawing stores the plain number, without the
    // zeros at the end.
    EXPECT_EQ(stored()["startRate"], "1.085");

    chooseInChartMenu("LbIndicators"_text);
    pickInList("list", "SAR (");
    // On the phone the choice from the list leads on to a next step, on the tablet it is
    // submitted.
    finishWith(isPhone() ? "nextButton" : "submitButton");
    // The step has three decimals, so 0.03 is padded and 0.025 stays. The second value replaces
    // the first and must be the one in the name of the indicator.
    for (const auto& [keys, text] : {std::pair{"0.03", "0.030"}, {"0.025", "0.025"}}) {
        typeOver("Step", keys);
        leavePad();
        EXPECT_EQ(shown("Step"), text);
    }
    finishWith("submitButton");
    const auto indicators = chartPage().control().elementsManager().getIndicatorElements();
    ASSERT_EQ(indicators.size(), 1u);
    EXPECT_THAT(indicators[0]->instance()->getName(), testing::HasSubstr("0.025"));
}

constexpr auto phone = base::LayoutKind::phone, tablet = base::LayoutKind::tablet;
// Not every combination, but each layout is run with both ways of typing, and the families are
// spread over them.
INSTANTIATE_TEST_SUITE_P(Trading, TypedNumbers,
                         testing::Values(TypingCase{phone, quilFamily, By::keys},
                                         TypingCase{phone, vornFamily, By::pad},
                                         TypingCase{tablet, quilFamily, By::pad},
                                         TypingCase{tablet, vorn2Family, By::keys}));

}  // namespace
}  // namespace mobile
