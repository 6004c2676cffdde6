// Interrupts both wizards at every step in every way, and compares what the trader is told with the broker's book.
#include "mobile/deposits/Depositing.h"
#include "net/session/ITradingSession.h"

namespace mobile {
namespace {

using namespace std::chrono_literals;

struct WizardStep {
    const char* name;
    const char* menuEntry;
    int pagesDone;         // how often the trader has pressed the main button
    const char* heldStep;  // the request that the last press waits for

    friend void PrintTo(const WizardStep& step, std::ostream* out) { *out << step.name; }
};

constexpr WizardStep wizardSteps[] = {
    {"cardDisclaimer", "Deposit", 0, "wsdl"},
    {"cardLoading", "Deposit", 1, "AMBInfo"},
    {"cardAddress", "Deposit", 1, ""},
    {"cardCreating", "Deposit", 2, "CreateGADeposit"},
    {"cardPayment", "Deposit", 2, ""},
    {"cardPosting", "Deposit", 3, "gateway"},
    {"cardProcessing", "Deposit", 3, "ProcessGADeposit"},
    {"cardReceipt", "Deposit", 3, ""},
    {"transferDisclaimer", "Bank transfer", 0, "wsdl"},
    {"transferLoading", "Bank transfer", 1, "AMBInfo"},
    {"transferPayment", "Bank transfer", 1, ""},
    {"transferSending", "Bank transfer", 2, "CreateACHDeposit"},
    {"transferReceipt", "Bank transfer", 2, ""},
};

class DepositInterruptions : public Depositing, public testing::WithParamInterface<WizardStep> {
protected:
    using Depositing::Depositing;

    struct Interruption {
        const char* name;
        std::function<void()> happen;
    };

    std::vector<Interruption> interruptionsByTheTrader() {
        return {{"Back twice",
                 [this] {
                     (*this)->back();
                     advance(500);
                     if (sees("BtnYes"_text)) return tapText("BtnYes"_text);  // what was typed is lost
                     if (!sees("BtnBack"_text)) return back();
                     tap(centerOfText("BtnBack"_text));
                 }},
                {"two taps", [this] { tapTwice(mainButton()); }},
                {"Cancel", [this] { sees("BtnCancel"_text) ? tapTwice("BtnCancel"_text) : void(); }},
                {"a launch URL",
                 [this] {
                     client().launch(
                         "trading://start?action=selectSymbol&symbol=EURUSD&user=trader&connection=Practice");
                 }},
                {"a reconnect", [] { TradingApplication::instance().session()->forceReconnect(); }},
                {"a logout", [] { TradingApplication::instance().logout(); }}};
    }

    std::vector<Interruption> interruptionsOfTheService() {
        return {{"a lost answer", [this] { loseHeldAnswer(); }},
                {"a slow answer", [this] { loop.advance(25s); }},
                {"an answer after the page's lifetime", [this] { loop.advance(12min + 1s); }},
                {"the end of the session", [this] {
                     broker.endSessions("ORA-20103: The session has expired");
                     advance(3000);
                 }}};
    }

    void runAll(const std::vector<Interruption>& interruptions) {
        startWithSession();
        for (const auto& interruption : interruptions) {
            SCOPED_TRACE(interruption.name);
            const auto before = balance();
            requests.clear();
            reachStep();
            const auto receiptBefore = receiptStatus();
            interruption.happen();
            frame();
            deliverHeldAnswer();  // while a page that was left is still sliding away
            advance(2000);
            auto messages = dismissMessages();
            if (!TradingApplication::instance().session()) {  // only the payer himself is told
                logIn();
                advance(2000);
                messages += dismissMessages();
            }
            judge(balance() - before, messages + receiptBefore + receiptStatus());
            expectNoLeak();
            returnToRates();
        }
    }

private:
    void judge(broker::Cents booked, const std::string& told) {
        using testing::ContainsRegex;
        const auto sent = requests["ProcessGADeposit"].size() + requests["CreateACHDeposit"].size();
        ASSERT_LE(sent, 1u);
        EXPECT_EQ(booked, sent == 1 ? 250'75 : 0);
        const auto mayHavePaid = ContainsRegex("Status unknown|Deposit completed|Transfer accepted");
        if (sent == 0) {
            EXPECT_THAT(told, testing::Not(mayHavePaid));
            return;
        }
        EXPECT_THAT(told, mayHavePaid);
        EXPECT_THAT(told,
                    testing::Not(ContainsRegex("failed|page has expired|No payment|not charged|could not be")));
        EXPECT_FALSE(sees("BtnSubmit"_text));
    }

    void reachStep() {
        heldStep = GetParam().heldStep;
        open(GetParam().menuEntry);
        for (int page = 0;; ++page) {
            const bool isWaiting = page == GetParam().pagesDone && page > 0 && !heldStep.empty();
            if (!isWaiting && find<stage::Component>("editRoutingNumber"))
                typeTransfer();
            else if (!isWaiting && find<stage::Component>("amountEdit"))
                fillIn("amountEdit", "250.75");
            else if (!isWaiting && find<stage::Component>("editCVC"))
                typeCard();
            if (page == GetParam().pagesDone) return;
            tap(centerOfText(mainButton()));
            advance(700);
        }
    }

    void returnToRates() {
        TradingApplication::instance().activateMainView();
        advance(700);
        dismissMessages();  // a receipt that was not confirmed
        ASSERT_FALSE(isWizardOpen());
    }

    std::string receiptStatus() const {
        const auto* label = find<stage::Label>("labelStatus");
        return label ? label->text() : "";
    }
    std::string mainButton() const {
        for (const auto& text : {"BtnAccept"_text, "BtnContinue"_text, "BtnSubmit"_text}) {
            if (sees(text)) return text;
        }
        return "BtnOk"_text;
    }
    stage::Point centerOfText(const std::string& text) const {
        const auto& label = visibleText(text);
        return label.localToGlobal(label.paintedBounds().center());
    }
    void tapTwice(const std::string& text) {  // within one frame, and once more while the page moves
        const auto point = centerOfText(text);
        for (const int frames : {0, 1, 1}) {
            press(point);
            release();
            if (frames) frame();
        }
    }
};

TEST_P(DepositInterruptions, ByTheTrader) { runAll(interruptionsByTheTrader()); }
TEST_P(DepositInterruptions, OfTheService) { runAll(interruptionsOfTheService()); }

INSTANTIATE_TEST_SUITE_P(Deposits, DepositInterruptions, testing::ValuesIn(wizardSteps),
                         testing::PrintToStringParamName());

// The tablet's buttons are outside the pages, so a busy page does not cover them.
class DepositInterruptionsOnTablet : public DepositInterruptions {
protected:
    DepositInterruptionsOnTablet() : DepositInterruptions(base::LayoutKind::tablet) {}
};

TEST_P(DepositInterruptionsOnTablet, ByTheTrader) { runAll(interruptionsByTheTrader()); }

std::vector<WizardStep> waitingSteps() {
    std::vector<WizardStep> steps(std::begin(wizardSteps), std::end(wizardSteps));
    std::erase_if(steps, [](auto& step) { return std::string_view(step.heldStep).empty(); });
    return steps;
}

INSTANTIATE_TEST_SUITE_P(Deposits, DepositInterruptionsOnTablet, testing::ValuesIn(waitingSteps()),
                         testing::PrintToStringParamName());

}  // namespace
}  // namespace mobile
