// Payments whose outcome the trader could miss, because a page, the session or the program ended meanwhile.
#include "base/TimeZoneManager.h"
#include "mobile/deposits/Depositing.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/ViewConfig.h"
#include "net/session/ITradingSession.h"
#include "stage/controls/ToggleButton.h"
#include "ui/format/DateViewFormatter.h"

namespace mobile {
namespace {

using testing::AllOf;
using testing::HasSubstr;
using testing::StartsWith;

// A typical test holds a step, pays, ends the page, session or program, and then compares what
// logInAgain() returns with what the trader should be told. The parameter is the layout.
class UnseenPayments : public Depositing, public testing::WithParamInterface<base::LayoutKind> {
protected:
    UnseenPayments() : Depositing(GetParam()) {}

    void SetUp() override { startWithSession(); }

    // Compares addresses and not characters, so callers must pass the constants card or transfer,
    // not a literal with the same text.
    void pay(const char* menuEntry) {
        if (menuEntry == card) {
            reachCardPage();
            typeCard();
        } else {
            reachTransferPage();
            typeTransfer();
        }
        proceed("BtnSubmit"_text);
    }
    // Messages about the end of the last session are closed before the login, so the result holds
    // just what the new login was told.
    std::string logInAgain(std::string_view login = "trader") {
        TradingApplication::instance().logout();
        advance(1000);
        while (sees("BtnOk"_text)) tapText("BtnOk"_text);  // why the last session has ended
        logIn(login);
        advance(2000);
        return dismissMessages();
    }
    // The clock runs while the application is inactive, so the timeout is noticed no earlier than
    // its return to the foreground allows.
    void leaveWhileHidden() {  // the idle time runs out in the background
        (*this)->activate(false);
        loop.advance(std::chrono::minutes(7));
        (*this)->activate(true);
        advance(1000);
    }

    // The closing colon lets the text match a time with any seconds: 14:05:37 gives "14:05:". Take
    // it right after paying, before the clock is moved on.
    std::string shownTime() {  // to the minute
        const auto utc = base::TimeZoneManager::instance().convertLocalTimeZoneToUTC(loop.wallClock());
        const auto& dates = *TradingApplication::instance().viewConfig().dateConverter;
        return base::Convertor::toDateTimeString(dates.getDateView(utc), "JJ:NN:");
    }

    static constexpr const char *card = "Deposit", *transfer = "Bank transfer";
};

// The other login comes first on purpose: it must neither see the receipt nor use it up for the
// payer. The third login shows that reading the receipt once is enough.
TEST_P(UnseenPayments, AnswerThatArrivedInTheBackgroundIsToldToThePayerOnly) {
    for (const auto* way : {card, transfer}) {
        SCOPED_TRACE(way);
        heldStep = way == card ? "ProcessGADeposit" : "CreateACHDeposit";
        pay(way);
        (*this)->activate(false);
        deliverHeldAnswer();
        advance(1000);
        loop.advance(std::chrono::minutes(7));
        (*this)->activate(true);
        advance(1000);
        // If the session had survived, the receipt could have been shown in it, and the logins
        // below would prove nothing.
        ASSERT_FALSE(TradingApplication::instance().session());

        EXPECT_EQ(logInAgain("fifo"), "");
        const auto told = logInAgain();
        EXPECT_THAT(told, AllOf(StartsWith(way == card ? "Deposit completed\n" : "Transfer accepted\n"),
                                HasSubstr("USD $250.75")));
        EXPECT_EQ(logInAgain(), "") << "the trader has read it";
    }
}

// The two halves differ in the tap on BtnOk: an unread receipt must still be there after the
// reconnect, a confirmed one must not come back.
TEST_P(UnseenPayments, ALineThatDropsOnTheReceiptDoesNotHideIt) {
    pay(card);
    ASSERT_TRUE(sees("LbDepositCompleted"_text));
    TradingApplication::instance().session()->forceReconnect();
    advance(2000);
    EXPECT_THAT(dismissMessages(), StartsWith("Deposit completed\n"));

    pay(transfer);
    tapText("BtnOk"_text);
    TradingApplication::instance().session()->forceReconnect();
    advance(2000);
    EXPECT_EQ(dismissMessages(), "") << "the receipt was confirmed";
}

// The command has reached the broker but its answer is never delivered, so after the restart the
// client can't know whether money moved. Claiming success or failure would both be wrong, hence
// the unknown status.
TEST_P(UnseenPayments, TheEndOfTheProgramLeavesAnUnknownOutcome) {
    for (const auto* way : {card, transfer}) {
        heldStep = way == card ? "ProcessGADeposit" : "CreateACHDeposit";
        pay(way);
        restart();
        start();
        EXPECT_THAT(logInAgain(), StartsWith("Status unknown\n"));
    }
    heldStep = "gateway";  // no money moves before its answer
    pay(card);
    restart();
    start();
    EXPECT_THAT(logInAgain(), AllOf(StartsWith("Deposit failed\n"), HasSubstr("not charged")));
}

// The answer is lost after the session has ended, so nothing may appear until the next login. That
// message must name the minute of the payment, not the one seven minutes later when the trader
// returned.
TEST_P(UnseenPayments, OneMessageTellsTheStateAfterALongSleep) {
    for (const auto* step : {"gateway", "ProcessGADeposit"}) {
        SCOPED_TRACE(step);
        heldStep = step;
        pay(card);
        const auto paidAt = shownTime();
        leaveWhileHidden();
        loseHeldAnswer();
        const auto told = dismissMessages();
        EXPECT_EQ(told, "");
        // A payment lost at the gateway is known to have failed, while one lost after the command
        // was sent may have been booked.
        const bool maybePaid = std::string_view(step) == "ProcessGADeposit";
        EXPECT_THAT(logInAgain(), AllOf(StartsWith(maybePaid ? "Status unknown\n" : "Deposit failed\n"),
                                        HasSubstr("@ " + paidAt)));
    }
}

TEST_P(UnseenPayments, EnterInAnAddressFieldGoesToTheNextField) {
    reachTransferPage();
    typeTransfer();
    // The address fields may be folded away behind BtnEdit; they are opened when that button is
    // shown.
    if (sees("BtnEdit"_text)) {
        reveal("addressControl");
        tapText("BtnEdit"_text);
    }
    reveal("editCity");
    tapControl("editCity");
    // The focus must land on a different text input. Without the comparison, a key that did
    // nothing would pass as well.
    const auto* before = (*this)->focus().focused();
    key(stage::Key::enter);
    advance(1000);
    EXPECT_FALSE(requests.contains("CreateACHDeposit"));
    EXPECT_TRUE(sees("BtnSubmit"_text));
    EXPECT_NE((*this)->focus().focused(), before);
    EXPECT_TRUE(dynamic_cast<stage::TextInput*>((*this)->focus().focused()));
}

// Three logins in turn: the first saves its data, the second must find an empty form and pays
// without saving, and the first then gets its own data back.
TEST_P(UnseenPayments, BankDetailsAreOfferedOnlyToTheirOwnLogin) {
    reachTransferPage();
    typeTransfer();
    reveal("checkSaveInfo");
    check("checkSaveInfo");
    proceed("BtnSubmit"_text);
    tapText("BtnOk"_text);
    logInAgain("fifo");

    reachTransferPage();
    EXPECT_FALSE(control<stage::ToggleButton>("checkSaveInfo").selected());
    EXPECT_EQ(typed("editBankAccountNumber"), "");
    typeTransfer();
    proceed("BtnSubmit"_text);
    tapText("BtnOk"_text);
    // Counted after the second payment, so a secret stored without consent would make it two.
    EXPECT_EQ(secrets.secrets.size(), 1u) << "only the first login has asked for it";
    logInAgain();

    reachTransferPage();
    EXPECT_TRUE(control<stage::ToggleButton>("checkSaveInfo").selected());
    EXPECT_EQ(typed("editBankAccountNumber"), goodBankAccount);
}

TEST_P(UnseenPayments, TheCardPageShowsTheAmount) {
    reachCardPage("1234.56");
    EXPECT_TRUE(sees("USD $1,234.56"));
}

// Each test runs once per layout, and the returned name ends the test's name, as in
// TheCardPageShowsTheAmount/phone.
INSTANTIATE_TEST_SUITE_P(Deposits, UnseenPayments,
                         testing::Values(base::LayoutKind::phone, base::LayoutKind::tablet), [](const auto& info) {
                             return info.param == base::LayoutKind::phone ? "phone" : "tablet";
                         });

}  // namespace
}  // namespace mobile
