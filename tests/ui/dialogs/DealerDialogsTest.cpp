/*
 * Drives two dialog controllers for orders that a dealer has requoted: one shows an offered rate
 * to accept or refuse, the other waits for answers on several orders. A test puts order rows into
 * the model, opens a controller over fake controls, then clicks or advances the simulated loop and
 * reads the labels, the result and the commands that the session kept. An offer's age comes from
 * the row's time and the session's fixed server time, while the countdown on view moves with the
 * loop.
 */
#include "base/TimeZoneManager.h"
#include "model/TestCommand.h"
#include "model/commands/TradingCommandBunch.h"
#include "ui/contracts/ControlId.h"
#include "ui/dialogs/AcceptOrderDialogControllerBase.h"
#include "ui/dialogs/WaitDealerAnswerDialogController.h"
#include "ui/fields/OrderFixture.h"
#include "ui/fields/QuilCommands.h"
#include "ui/fields/rates/RateEditController.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/TradingConfig.h"

namespace ui {
namespace {

using std::chrono_literals::operator""ms;

struct DealersSession final : ModelSession {
    using ModelSession::ModelSession;
    // Keeps the command in place of sending it, so nothing answers and the dialogs stay in their
    // waiting state.
    void sendCommand(std::shared_ptr<model::ITradingCommand> command) override {
        sent.push_back(std::move(command));
    }
    // Records a bunch twice: its commands go singly into sent, where takeSent() sees them, and the
    // whole goes into bunches, which tells one bunch of two from two separate commands. The bunch
    // is moved last because the loop still reads it.
    void sendBunch(std::shared_ptr<model::TradingCommandBunch> bunch) override {
        for (std::size_t i = 0; i < bunch->commandCount(); ++i) sent.push_back(bunch->getCommand(i));
        bunches.push_back(std::move(bunch));
    }
    // Advancing the loop does not move this clock, so the age of a row depends on its time column
    // alone.
    base::CivilTime serverTime() const override { return now; }

    std::string takeSent() {
        std::string text;
        // The exchange empties sent at once, while the old vector lives on as the loop's range
        // until the loop ends. Two commands give two codes with a comma after each, and an empty
        // text means that nothing was sent since the last call.
        for (const auto& each : std::exchange(sent, {})) text += std::string(model::code(each->type())) + ",";
        return text;
    }

    std::vector<std::shared_ptr<model::ITradingCommand>> sent;
    std::vector<std::shared_ptr<model::TradingCommandBunch>> bunches;
    base::CivilTime now = base::CivilTime::of(2026, 3, 4, 10, 0, 10);
};

// Gives the base its rate field, which works on the editRate control that the fixture adds to the
// dialog.
struct OfferDialog final : AcceptOrderDialogControllerBase {
    void createControllers() override {
        setRateEditController(std::make_shared<RateEditController>(getNumberEdit("editRate")));
    }
};

class DealerDialogs : public OrderFixture {
protected:
    // The expected labels are built from these texts: with 7.5 seconds to go, "{0} left" becomes
    // "7.5 left".
    DealerDialogs() {
        setText("LbAcceptTimeout", "{0} left");
        setText("TitleOpenPosition", "Open");
        platform->factory.init(*session);
    }
    // Members are destroyed after this body, so the view is finalized while its controller, the
    // session and the platform still exist.
    ~DealerDialogs() override {
        dialog->dispatchDialogEvent(FXDialogEvent::FINALIZE);
        platform->factory.release(*session);
    }

    // Puts an order whose offer lasts ten seconds and began secondsAgo before the server time. An
    // age of 2.5 becomes 2500 ms and leaves 7.5 seconds; the cast cuts off anything below a
    // millisecond.
    model::RowRef requoted(const char* id, double secondsAgo) {
        const base::Loop::Milliseconds age(static_cast<int>(secondsAgo * 1000));
        return putOrder({{"orderId", id},
                         {"offerId", euro->offerId()},
                         {"accountId", "7"},
                         {"stage", "O"},
                         {"statusCode", "R"},
                         {"sellBuy", "B"},
                         {"rate", 1.1005},
                         {"lifetime", 10},
                         {"time", session->now - age}});
    }
    template <class Controller>
    void show(const std::shared_ptr<Controller>& shown) {
        // This has to precede the event, since it ties the controller to the dialog that
        // dispatches INITIALIZE.
        shown->init(dialog, environment);
        dialog->dispatchDialogEvent(FXDialogEvent::INITIALIZE);
    }
    void offer(const char* id) {
        accept->setOrderId(id);
        show(accept);
    }
    // Gives "accept reject" with both buttons enabled and an empty text with neither.
    std::string enabled() const {
        return std::string(ok->enabled() ? "accept " : "") + (cancel->enabled() ? "reject" : "");
    }

    // Members are initialized in the order of declaration, and later ones use earlier ones: the
    // session takes the platform, the environment takes the session, the platform and the alerts,
    // and the controls are added to the dialog.
    std::shared_ptr<QuilPlatform> platform = std::make_shared<QuilPlatform>(loop);
    std::shared_ptr<DealersSession> session = std::make_shared<DealersSession>(loop, *platform, model);
    std::shared_ptr<FakeAlerts> alerts = std::make_shared<FakeAlerts>();
    std::shared_ptr<DialogEnvironment> environment =
        std::make_shared<DialogEnvironment>(std::make_shared<TradingConfig>(), session, platform, alerts);
    std::shared_ptr<FakeDialog> dialog = std::make_shared<FakeDialog>();
    std::shared_ptr<FakeButton> ok = dialog->add<FakeButton>(std::string(ControlId::OKButton)),
                                cancel = dialog->add<FakeButton>(std::string(ControlId::CancelButton));
    std::shared_ptr<FakeNumberEdit> rate = dialog->add<FakeNumberEdit>("editRate");
    std::shared_ptr<FakeLabel> timeLeft = dialog->add<FakeLabel>("labelTimeout");
    std::shared_ptr<OfferDialog> accept = std::make_shared<OfferDialog>();
    std::shared_ptr<WaitDealerAnswerDialogController> wait = std::make_shared<WaitDealerAnswerDialogController>();
};

// The order is 2.5 seconds old, so 7.5 of its ten seconds remain, and 4.3 after another 3.2. The
// next 4.4 seconds run past the end: the label stops at 0 and one delete command goes out. Later
// ticks must not repeat it.
TEST_F(DealerDialogs, CountAnOffersTimeFromItsOrder) {
    requoted("1", 2.5);
    offer("1");
    EXPECT_EQ(timeLeft->text(), "7.5 left");
    EXPECT_EQ(rate->value(), 1.1005);
    EXPECT_EQ(dialog->title(), "Open");
    loop.advance(3200ms);
    EXPECT_EQ(timeLeft->text(), "4.3 left");
    loop.advance(4400ms);
    EXPECT_EQ(timeLeft->text(), "0 left");
    EXPECT_EQ(session->takeSent(), std::string(model::code(model::CommandType::DeleteOrder)) + ",");
    loop.advance(5000ms);
    EXPECT_EQ(session->takeSent(), "");
}

// At an age of 11 seconds the offer ended a second before the dialog opened. The label starts at
// 0, and the refusal is expected as soon as the loop runs, even with no time passing.
TEST_F(DealerDialogs, RefuseAnOfferThatIsOverBeforeItIsSeen) {
    requoted("1", 11);
    offer("1");
    EXPECT_EQ(timeLeft->text(), "0 left");
    loop.advance(0ms);
    EXPECT_EQ(session->takeSent(), std::string(model::code(model::CommandType::DeleteOrder)) + ",");
}

// Half a second is left when the click accepts. The five seconds after it pass the end of the
// offer, yet no delete command may follow the acceptance. The result stays empty because the
// order's fate is still open.
TEST_F(DealerDialogs, AnswerOnceAndWaitForWhatComes) {
    requoted("1", 9.5);
    offer("1");
    ok->raise(stage::click);
    EXPECT_EQ(enabled(), "");
    loop.advance(5000ms);
    EXPECT_EQ(session->takeSent(), std::string(model::code(model::CommandType::AcceptOrder)) + ",");
    EXPECT_FALSE(accept->result());
}

TEST_F(DealerDialogs, AcceptOnlyARateThatWasShown) {
    const auto order = requoted("1", 8);
    offer("1");
    // A new rate with a new time counts as a fresh offer, so the full ten seconds are back, and
    // three seconds later 7.0 remain.
    change(order, {{"rate", 1.1009}, {"time", session->now}});
    loop.advance(100ms);
    EXPECT_EQ(rate->value(), 1.1009);
    EXPECT_EQ(timeLeft->text(), "10.0 left");
    loop.advance(3000ms);
    EXPECT_EQ(timeLeft->text(), "7.0 left");

    // The loop does not run between this change and the click, so the field still shows 1.1009.
    // The first click therefore just brings 1.1012 into view, and the second one accepts it.
    change(order, {{"rate", 1.1012}});
    ok->raise(stage::click);
    EXPECT_EQ(session->takeSent(), "");
    EXPECT_EQ(rate->value(), 1.1012);
    ok->raise(stage::click);
    EXPECT_EQ(session->takeSent(), std::string(model::code(model::CommandType::AcceptOrder)) + ",");
    change(order, {{"rate", 1.1015}});
    loop.advance(100ms);
    EXPECT_EQ(accept->offeredRate(), 1.1012) << "the next offer is still unanswered";
}

// No row has this id, so there is no time to count and nothing to accept. The click ends the
// dialog as cancelled, without a command or an alert.
TEST_F(DealerDialogs, OwnUpThatAnOrderHasGone) {
    offer("unknown");
    EXPECT_EQ(timeLeft->text(), "0.0 left");
    ok->raise(stage::click);
    EXPECT_EQ(session->takeSent(), "");
    EXPECT_EQ(accept->result(), FXDialogResult::Cancel);
    EXPECT_EQ(accept->wish(), HeldOrder::Wish::letExpire);
    EXPECT_TRUE(alerts->shown.empty()) << "the outcome is reported elsewhere";
}

// Orders 1 and 3 have rows and 2 has none, so the first click sends one bunch of two commands. The
// second click must add nothing.
TEST_F(DealerDialogs, TakeBackAllOrdersThatAreThere) {
    requoted("1", 0);
    requoted("3", 0);
    for (const char* id : {"1", "2", "3"}) wait->addOrderId(id);
    show(wait);
    ok->raise(stage::click);
    ok->raise(stage::click);
    EXPECT_EQ(session->bunches.size(), 1u);
    EXPECT_EQ(session->sent.size(), 2u);
    EXPECT_TRUE(wait->isTakenBack("1"));
    EXPECT_FALSE(wait->isTakenBack("2"));
    // An id that nobody waits for changes nothing. After 1 and 2 are dropped, order 3 still holds
    // the dialog open, so the result comes with the last id.
    wait->cancelWaiting("nobody's");
    wait->cancelWaiting("1");
    wait->cancelWaiting("2");
    EXPECT_FALSE(wait->result());
    wait->cancelWaiting("3");
    EXPECT_EQ(wait->result(), FXDialogResult::Cancel) << "whatever is on its way";
}

}  // namespace
}  // namespace ui
