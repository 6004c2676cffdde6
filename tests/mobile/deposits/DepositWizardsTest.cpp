#include "base/LocalizedText.h"
#include "base/ResourceManager.h"
#include "broker/VersionService.h"
#include "config/options/OptionId.h"
#include "config/options/Options.h"
#include "mobile/Families.h"
#include "mobile/deposits/Depositing.h"
#include "mobile/deposits/SessionDeposits.h"
#include "mobile/screens/IViewFactory.h"
#include "ui/controls/pickers/WheelColumn.h"
#include "ui/format/CurrencyAmountFormatter.h"

namespace mobile {
namespace {

using broker::deposits::faultAnswer;
using broker::deposits::recordsAnswer;
using broker::deposits::returnAnswer;
using testing::Contains;
using testing::HasSubstr;
using testing::IsSupersetOf;
using testing::Not;
using testing::StartsWith;

class DepositInEachFamily : public Depositing, public testing::WithParamInterface<Family> {};

TEST_P(DepositInEachFamily, BothWaysRaiseTheBalanceToTheCent) {
    startWithSession(GetParam().connection);
    open("LbDepositFunds"_text);
    tapText("BtnAccept"_text);
    typeNumber("amountEdit", "1234.56");
    proceed("BtnContinue"_text);
    typeNumber("editCardNumber", goodCard);
    typeNumber("editCVC", securityCode);
    EXPECT_TRUE(sees("(VISA, MasterCard)"));
    EXPECT_EQ(control<stage::TextInput>("editName").text(), "Pat Example");
    EXPECT_EQ(typed("editCardNumber"), "4111 1111 1111 1111");
    proceed("BtnSubmit"_text);
    EXPECT_THAT(everything(), IsSupersetOf(Texts{"LbDepositCompleted"_text, "USD $1,234.56", "01000101",
                                                 "trader@example.com", lastCommand("ProcessGADeposit")["NODE_ID"],
                                                 "Pat Example\n12 Sample Lane\nExampleton, ON, Canada, A1A 1A1"}));
    EXPECT_THAT(everything(), Contains(testing::MatchesRegex("... ... [0-9]{2}, 20[0-9]{2} @ [0-9:]{8}")));
    EXPECT_THAT(requests["gateway"].at(0).body, testing::EndsWith("&billing-cvv=0737"));
    tapText("BtnOk"_text);
    advance(5000);  // one family polls
    EXPECT_EQ(figure("LbBalance"_text), "51,234.56");

    reachTransferPage();
    typeTransfer(goodBankAccount, "100.07");
    proceed("BtnSubmit"_text);
    EXPECT_THAT(everything(), IsSupersetOf(Texts{"LbACHTransactionApproved"_text, "USD $100.07"}));
    tapText("BtnOk"_text);
    advance(5000);
    EXPECT_EQ(figure("LbBalance"_text), "51,334.63");
    EXPECT_EQ(balance(), 51'334'63);
    EXPECT_THAT(tools.calls,
                Contains(StartsWith("kountCollect https://collector.ambrel.example/logo.htm 000000 K")));
}

INSTANTIATE_TEST_SUITE_P(Deposits, DepositInEachFamily, testing::Values(quilFamily, vornFamily, vorn2Family));

class Deposits : public Depositing {
protected:
    void SetUp() override { startWithSession(); }
};

TEST_F(Deposits, MoneyIsWrittenWithItsSignAndTheSeparatorsOfTheLanguage) {
    using Formatter = ui::CurrencyAmountFormatter;
    EXPECT_EQ(Formatter::format(1234567, "JPY", 0), "\u00A51,234,567");
    EXPECT_EQ(Formatter::format(1000, "CHF"), "1,000.00");
    auto& texts = base::ResourceManager::instance();
    texts.setText("en_US", base::mainTextBundle, "MoneyGroupSeparator", ".");
    texts.setText("en_US", base::mainTextBundle, "MoneyDecimalSeparator", ",");
    EXPECT_EQ(Formatter::format(1234.5, "GBP"), "\u00A31.234,50");
}

// ---- the card

TEST_F(Deposits, TheReceiptOfACardSaysWhatHappenedAndOnlyOKLeavesIt) {
    const struct {
        const char *card, *status;
        bool showsAmount;
    } cases[] = {{"4000000000000002", "Deposit failed", false}, {"4000000000000259", "Deposit in review", true}};
    for (const auto& each : cases) {
        reachCardPage();
        typeCard(each.card);
        proceed("BtnSubmit"_text);
        back();
        advance(400);
        EXPECT_TRUE(sees(each.status));
        EXPECT_EQ(sees("USD $250.75"), each.showsAmount);
        EXPECT_FALSE(sees("BtnCancel"_text));
        key(stage::Key::enter);
        advance(400);
        EXPECT_FALSE(isWizardOpen());
    }
    EXPECT_EQ(balance(), 50'000'00);
}

TEST_F(Deposits, WrongAmountsAndRefusalsAreShownBeforeTheCardIsTyped) {
    open("LbDepositFunds"_text);
    proceed("BtnAccept"_text);
    EXPECT_TRUE(sees("From $50.00 to $50,000.00"));
    EXPECT_FALSE(offers("BtnContinue"_text));
    const auto messageFor = [this](const char* amount) {
        fillIn("amountEdit", amount);
        proceed("BtnContinue"_text);
        EXPECT_TRUE(sees("BtnContinue"_text));
        return dismissMessages();
    };
    EXPECT_EQ(messageFor("49.99"), "The amount must be from 50.00 to 50,000.00.");
    EXPECT_EQ(messageFor("50000.01"), "The amount must be from 50.00 to 50,000.00.");
    EXPECT_FALSE(requests.contains("CreateGADeposit"));
    EXPECT_THAT(messageFor("999.99"), HasSubstr("refused"));

    answers["CreateGADeposit"] = returnAnswer({{"NODE_ID", "1"}, {"FORM_URL", "http://gateway.example/form"}});
    EXPECT_THAT(messageFor("50"), HasSubstr("not available at the moment"));
    answers["CreateGADeposit"] = faultAnswer("Invalid Entity!");
    EXPECT_THAT(messageFor("50"), HasSubstr("not available for this account"));
}

TEST_F(Deposits, GoingBackKeepsTheEntriesAndCreatesANewDeposit) {
    open("LbDepositFunds"_text);
    proceed("BtnAccept"_text);
    choose("accountCombo", "01000102");
    fillIn("amountEdit", "75.5");
    proceed("BtnContinue"_text);
    proceed("BtnBack"_text);
    EXPECT_TRUE(sees("01000102"));
    EXPECT_EQ(typed("amountEdit"), "75.50");
    proceed("BtnContinue"_text);
    typeCard();
    proceed("BtnSubmit"_text);
    EXPECT_EQ(requests["CreateGADeposit"].size(), 2u);
    EXPECT_EQ(balance("1000102"), 5'075'50);
    EXPECT_EQ(balance("1000101"), 50'000'00);
}

TEST_F(Deposits, AGatewayFailureCostsNothingAndTheSecondStartsOver) {
    reachCardPage();
    typeCard("4111111111111112");
    proceed("BtnSubmit"_text);
    EXPECT_EQ(dismissMessages(), "MsgDepositInvalidCardNumber"_text);
    EXPECT_FALSE(requests.contains("gateway"));

    answers["gateway"] = {200, {}, "This form has expired"};
    typeCard();
    proceed("BtnSubmit"_text);
    EXPECT_THAT(dismissMessages(), HasSubstr("your card was not charged"));
    EXPECT_EQ(typed("editCardNumber") + typed("editCVC"), "");
    EXPECT_FALSE(offers("BtnSubmit"_text));

    typeCard();
    proceed("BtnSubmit"_text);
    EXPECT_EQ(dismissMessages(), "MsgDepositConnectionLost"_text);
    EXPECT_TRUE(offers("BtnContinue"_text));
    EXPECT_FALSE(requests.contains("ProcessGADeposit"));
}

TEST_F(Deposits, LateInTheYearTheMonthOfTheCardCanBeChosenBeforeItsYear) {
    setDeviceClockWrongBy(std::chrono::hours(24 * 340));  // December
    reachCardPage();
    typeCard();
    tapControl("datePickerExpiration");
    advance(500);
    std::vector<ui::WheelColumn*> wheels;
    collect(**this, wheels);
    const auto turnBy = [this](const ui::WheelColumn& wheel, int rows) {
        (*this)->wheel(wheel.localToGlobal({wheel.width() / 2, wheel.height() / 2}), -rows);
    };
    turnBy(*wheels.at(0), -2);
    turnBy(*wheels.at(1), 2);
    proceed("BtnDone"_text);
    proceed("BtnSubmit"_text);
    EXPECT_THAT(requests["gateway"].at(0).body, HasSubstr("billing-cc-exp=1028"));
}

TEST_F(Deposits, ThePageExpiresAfterTwelveMinutesButNotDuringAPayment) {
    using namespace std::chrono_literals;
    const auto submitAtTheLastMoment = [this](const char* step) {
        proceed("BtnContinue"_text);
        typeCard();
        loop.advance(11min + 50s);
        heldStep = step;
        proceed("BtnSubmit"_text);
        loop.advance(20s);
        EXPECT_EQ(dismissMessages(), "");
    };
    reachCardPage();
    loop.advance(12min);
    advance(1000);
    EXPECT_THAT(dismissMessages(), HasSubstr("expired"));

    submitAtTheLastMoment("gateway");
    loseHeldAnswer();
    advance(1000);
    EXPECT_THAT(dismissMessages(), HasSubstr("expired"));

    submitAtTheLastMoment("ProcessGADeposit");
    deliverHeldAnswer();
    advance(1000);
    EXPECT_EQ(dismissMessages(), "");
    EXPECT_TRUE(sees("LbDepositCompleted"_text));
}

// ---- the trader's details

TEST_F(Deposits, AnIncompleteAddressMustBeFilledInAndACompanyNeedsNoFirstName) {
    answers["AMBInfo"] = recordsAnswer({{"PERSON",
                                         {{"LAST_NAME", "Sample & Sons"},
                                          {"EMAIL", "a@example.com"},
                                          {"ADDRESS", "1 Road"},
                                          {"STATE", "BE"},
                                          {"ZIP", "01067"},
                                          {"COUNTRY", "Atlantis"},
                                          {"ACCOUNT_TYPE", "Corporate"}}},
                                        {"CURRENCY", {{"CCY", "EUR"}, {"MIN_AMOUNT", "10"}, {"MAX_AMOUNT", "20"}}},
                                        {"CURRENCY", {{"CCY", "USD"}, {"MIN_AMOUNT", "500"}}},
                                        {"COUNTRY", {{"ID", "DE"}, {"NAME", "GERMANY"}}}});
    open("LbDepositFunds"_text);
    proceed("BtnAccept"_text);
    EXPECT_THAT(everything(), IsSupersetOf(Texts{"LbDepositBusinessName"_text, "USD"}));
    EXPECT_FALSE(sees("LbFirstNameRequired"_text));
    choose("currencyCombo", "EUR");
    EXPECT_TRUE(sees("From \u20AC10.00 to \u20AC20.00"));
    choose("currencyCombo", "USD");
    fillIn("amountEdit", "60");
    reveal("editCity");
    enter("editCity", "Dresden");
    EXPECT_FALSE(offers("BtnContinue"_text)) << "the country is not among the enabled ones";
    choose("countryCombo", "Germany");
    proceed("BtnContinue"_text);

    using testing::Pair;
    EXPECT_THAT(lastCommand("CreateGADeposit").params,
                IsSupersetOf({Pair("FIRST_NAME", "."), Pair("LAST_NAME", "Sample & Sons"), Pair("CITY", "Dresden"),
                              Pair("ZIP", "01067"), Pair("COUNTRY", "GERMANY"), Pair("AMOUNT", "60"),
                              Pair("ACCOUNT_TYPE", "Corporate")}));
}

TEST_F(Deposits, AFailedStartIsReportedWhenTheDisclaimerIsAccepted) {
    answers["AMBInfo"] = faultAnswer("Entity not found!");
    open("LbDepositFunds"_text);
    EXPECT_EQ(dismissMessages(), "");
    proceed("BtnAccept"_text);
    EXPECT_EQ(dismissMessages(), "MsgDepositInvalidEntity"_text);
    EXPECT_FALSE(isWizardOpen());

    requests.clear();
    SessionDeposits::instance().depositConnectionConfig->endPoint = "http://elsewhere.example/deposits";
    reachTransferPage();
    EXPECT_THAT(dismissMessages(), HasSubstr("not available at the moment"));
    EXPECT_FALSE(requests.contains("AMBInfo"));
}

// ---- the bank transfer

TEST_F(Deposits, ATransferCanBeCorrectedAfterAnErrorAndKeepsEveryDigit) {
    reachTransferPage();
    EXPECT_TRUE(sees("$100 to $50,000, up to $50,000 a month"));
    typeTransfer("000111111116", "99.99");
    proceed("BtnSubmit"_text);
    EXPECT_EQ(dismissMessages(), "The amount must be from 100 to 50,000.");
    fillIn("amountEdit", "50000");
    proceed("BtnSubmit"_text);
    EXPECT_THAT(dismissMessages(), HasSubstr("could not be made"));

    fillIn("editBankAccountNumber", "0090071992547409931");
    fillIn("editCheckNumber", "007");
    proceed("BtnSubmit"_text);
    using testing::Pair;
    EXPECT_THAT(lastCommand("CreateACHDeposit").params,
                IsSupersetOf({Pair("BANK_ACCOUNT", "0090071992547409931"), Pair("BANK_ROUTING", routingNumber),
                              Pair("CHECK_NO", "007"), Pair("BANK_ACCOUNT_TYPE", "Checking")}));
    EXPECT_THAT(everything(), IsSupersetOf(Texts{"LbDepositFailed"_text, "LbACHTransactionDeclinedDesc"_text}));
    EXPECT_EQ(balance(), 50'000'00);
}

TEST_F(Deposits, AnAnswerWithoutAResultIsNotTakenForThePreviousOne) {
    reachTransferPage();
    typeTransfer("000111111116");
    proceed("BtnSubmit"_text);
    dismissMessages();
    answers["CreateACHDeposit"] = faultAnswer("Invalid Entity!");
    proceed("BtnSubmit"_text);
    EXPECT_EQ(dismissMessages(), "MsgDepositInvalidEntity"_text);
    answers["CreateACHDeposit"] = returnAnswer({{"NODE_ID", "1"}});
    proceed("BtnSubmit"_text);
    EXPECT_TRUE(sees("LbDepositStatusUnknown"_text));
    EXPECT_FALSE(sees("BtnSubmit"_text));
}

TEST_F(Deposits, BankDetailsAreSavedOnlyWhenAskedAndRemovedWhenNot) {
    const auto submit = [this](bool togglesSaving) {
        reveal("checkSaveInfo");
        if (togglesSaving) check("checkSaveInfo");
        proceed("BtnSubmit"_text);
        tapText("BtnOk"_text);
    };
    reachTransferPage();
    typeTransfer();
    submit(false);
    EXPECT_TRUE(secrets.secrets.empty());

    reachTransferPage();
    typeTransfer();
    submit(true);
    EXPECT_EQ(secrets.secrets["trader.bankAccountKey"], std::string("\0\x16", 2) + "011000015_000123456789");

    reachTransferPage();
    fillIn("amountEdit", "250.75");
    submit(true);
    EXPECT_TRUE(secrets.secrets.empty());
    EXPECT_EQ(balance(), 50'000'00 + 3 * 250'75);

    secrets.secrets["trader.bankAccountKey"] = "unreadable today";
    reachTransferPage();
    typeTransfer();
    submit(false);
    EXPECT_EQ(secrets.secrets.size(), 1u);
}

// ---- answers that say nothing

TEST_F(Deposits, AFaultThatQuotesThePaymentIsReportedAsUnknownAndNotLogged) {
    answers["ProcessGADeposit"] = faultAnswer("Cannot run <DsCommand> with cardtoken1");
    reachCardPage();
    typeCard();
    proceed("BtnSubmit"_text);
    EXPECT_THAT(dismissMessages(), StartsWith("LbDepositStatusUnknown"_text));

    answers["CreateACHDeposit"] = faultAnswer("No such account: 000123456789");
    reachTransferPage();
    typeTransfer();
    proceed("BtnSubmit"_text);
    EXPECT_THAT(dismissMessages(), StartsWith("LbDepositStatusUnknown"_text));
    EXPECT_FALSE(isWizardOpen());
}

TEST_F(Deposits, APageThatWasCoveredDuringThePaymentOffersNoSecondSubmit) {
    heldStep = "ProcessGADeposit";
    reachCardPage();
    typeCard();
    proceed("BtnSubmit"_text);
    TradingApplication::instance().viewFactory().settings();
    advance(1000);
    deliverHeldAnswer();
    back();
    advance(2000);
    EXPECT_THAT(dismissMessages(), StartsWith("LbDepositStatusUnknown"_text));
    EXPECT_FALSE(isWizardOpen());
    EXPECT_TRUE(sees("EUR/USD"));
}

TEST_F(Deposits, ThePracticeNumbersThatAreNeverAnsweredDoWhatTheReadmeSays) {
    const auto waitForMessage = [this] {
        proceed("BtnSubmit"_text);
        loop.advance(std::chrono::seconds(30));
        advance(1000);
        return dismissMessages();
    };
    reachCardPage();
    typeCard("4000000000000069");
    EXPECT_THAT(waitForMessage(), HasSubstr("not charged"));
    typeCard("4000000000000119");
    EXPECT_THAT(waitForMessage(), StartsWith("LbDepositStatusUnknown"_text));
    reachTransferPage();
    typeTransfer("000000000009");
    EXPECT_THAT(waitForMessage(), StartsWith("LbDepositStatusUnknown"_text));
    EXPECT_EQ(balance(), 50'000'00 + 2 * 250'75);
}

class LeavingADeposit : public Depositing, public testing::WithParamInterface<base::LayoutKind> {
protected:
    LeavingADeposit() : Depositing(GetParam()) {}
};

TEST_P(LeavingADeposit, IsOfferedOnlyWhileItIsPossible) {
    startWithSession();
    heldStep = "gateway";
    reachCardPage();
    typeCard();
    proceed("BtnSubmit"_text);
    EXPECT_FALSE(offers("BtnBack"_text));
    EXPECT_EQ(offers("BtnCancel"_text), GetParam() == base::LayoutKind::tablet) << "the popup can always be closed";
    loseHeldAnswer();
    advance(500);
    dismissMessages();
    EXPECT_TRUE(offers("BtnBack"_text));
    EXPECT_TRUE(offers("BtnCancel"_text));
}

INSTANTIATE_TEST_SUITE_P(Deposits, LeavingADeposit,
                         testing::Values(base::LayoutKind::phone, base::LayoutKind::tablet));

// ---- the tablet

class DepositsOnTablet : public Depositing {
protected:
    DepositsOnTablet() : Depositing(base::LayoutKind::tablet) {}
    void SetUp() override { startWithSession(); }
};

TEST_F(DepositsOnTablet, ThePagesShareTheButtonsOfThePopup) {
    reachCardPage();
    proceed("BtnBack"_text);
    proceed("BtnBack"_text);
    EXPECT_TRUE(offers("BtnAccept"_text));
    for (const auto& button : {"BtnAccept"_text, "BtnContinue"_text}) proceed(button);
    EXPECT_FALSE(offers("BtnSubmit"_text));
    typeCard();
    proceed("BtnSubmit"_text);
    EXPECT_THAT(everything(), IsSupersetOf(Texts{"LbDepositCompleted"_text, "USD $250.75"}));
    EXPECT_FALSE(sees("BtnCancel"_text));
    tapText("BtnOk"_text);
    EXPECT_FALSE(isWizardOpen());

    reachTransferPage();
    typeTransfer();
    reveal("editAddressButton");
    proceed("BtnEdit"_text);
    const auto& submit = control("submitButton");
    EXPECT_LT(submit.localToGlobal({0, submit.height()}).y, (*this)->height()) << "the long page must scroll";
    proceed("BtnSubmit"_text);
    EXPECT_TRUE(sees("LbACHTransactionApproved"_text));
    EXPECT_EQ(balance(), 50'000'00 + 2 * 250'75);
}

TEST_F(DepositsOnTablet, TheClientCanBeClosedDuringAPayment) {
    heldStep = "CreateACHDeposit";
    reachTransferPage();
    typeTransfer();
    proceed("BtnSubmit"_text);
    restart();
    deliverHeldAnswer();
    start();
    EXPECT_EQ(requests["CreateACHDeposit"].size(), 1u);
}

// ---- the menu

TEST_F(Deposits, WithoutAServiceTheMenuOffersToOpenAnAccount) {
    SessionDeposits::instance().depositConnectionConfig.reset();
    tapControl("accountButton");
    EXPECT_FALSE(sees("LbACHDeposit"_text));
    tapText("LbDepositFunds"_text);
    EXPECT_TRUE(sees("MsgDepositNotReal"_text));
    proceed("LbOpenAccount"_text);
    EXPECT_TRUE(sees("TTxtLink12"_text));
}

using DepositMenu = Depositing;

TEST_F(DepositMenu, AnOutdatedClientOffersTheUpdateInstead) {
    broker.versions().setNewest("9.0.010130");
    start();
    acceptAgreement();
    advance(2000);
    TradingApplication::instance().closePopups();
    advance(1000);
    logIn();
    advance(2000);
    open("LbDepositFunds"_text);
    tapText("BtnUpdate"_text);
    EXPECT_THAT(device.opened, testing::ElementsAre(HasSubstr("/app/phone/")));
    EXPECT_TRUE(requests.empty());
}

TEST_F(DepositMenu, ATraderWithoutTheRightSeesNoEntry) {
    start();
    acceptAgreement();
    logIn("customer");
    advance(2000);
    dismissMessages();
    tapControl("accountButton");
    EXPECT_THAT(everything(), Not(Contains(testing::AnyOf("LbDepositFunds"_text, "LbACHDeposit"_text))));
    EXPECT_TRUE(sees("TitleReport"_text));
}

}  // namespace
}  // namespace mobile
