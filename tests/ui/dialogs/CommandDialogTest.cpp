/*
 * Checks the life of a dialog around one command: validation, the busy time, the answer, and
 * closing or staying open. QuietSession counts what is sent and leaves the answer to the test,
 * which finishes the command when it likes, even inside the send. The fixture connects the
 * controller to fake controls, collects the results reported on completion and moves time on a
 * simulated loop. The tests then compare results, alerts and enabled controls, mostly for an
 * answer that comes late, fails or arrives after the dialog was left.
 */
#include "ui/dialogs/CommandDialogControllerBase.h"

#include <gtest/gtest.h>

#include "base/ResourceManager.h"
#include "config/texts/Bundles.h"
#include "model/FXDataModel.h"
#include "model/TestCommand.h"
#include "model/commands/TradingCommandBunch.h"
#include "model/view/ITableView.h"
#include "net/session/TestSession.h"
#include "ui/contracts/BaseController.h"
#include "ui/contracts/ControlId.h"
#include "ui/dialogs/FakeControls.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/TradingConfig.h"

namespace ui {
namespace {

// Keeps what is sent; the test answers.
class QuietSession final : public net::TestSession {
public:
    using TestSession::TestSession;
    void sendCommand(std::shared_ptr<model::ITradingCommand> command) override {
        ++sent;
        // Runs inside sendCommand, so a test can finish the command before the dialog gets control
        // back. Bunches are counted but don't come through here.
        if (onSend) onSend(*command);
    }
    void sendBunch(std::shared_ptr<model::TradingCommandBunch>) override { ++sent; }

    int sent = 0;
    std::function<void(model::ITradingCommand&)> onSend;
};

struct PickyField final : BaseController {
    FXValidationResult validate() override { return {isWrong, nullptr, "", "", "Wrong amount"}; }
    bool isWrong = false;
};

// The using lines make the base class's members callable from the tests.
class OrderDialog final : public CommandDialogControllerBase {
public:
    using CommandDialogControllerBase::getView;
    using CommandDialogControllerBase::isCommandProcessing;
    using CommandDialogControllerBase::onRowSelectorEvent;
    using CommandDialogControllerBase::registerView;
    using CommandDialogControllerBase::sendBunch;
    using CommandDialogControllerBase::sendCommand;
    using CommandDialogControllerBase::setCloseRequested;
    using CommandDialogControllerBase::setCloseWhenFailed;

    std::shared_ptr<model::TestCommand> command = std::make_shared<model::TestCommand>();
    std::shared_ptr<PickyField> field = std::make_shared<PickyField>();

protected:
    void createControllers() override {
        // Asking for a combo makes it one that the dialog disables while it is busy. "unused" is
        // not asked for and stays enabled throughout.
        getCombo("amount");
        getCombo("locked");
        registerController(field);
    }
    void onOK() override { sendCommand(command); }
};

class CommandDialogs : public testing::Test {
protected:
    CommandDialogs() {
        // The pointer has no owner behind it: the context can use the loop but will not delete it.
        base::Context::current().put<base::Loop>(std::shared_ptr<base::Loop>(std::shared_ptr<void>(), &loop));
        base::ResourceManager::instance().setText("en_US", config::Bundles::Text, "MsgOrdersPartlyPlaced",
                                                  "Some were placed.");
        for (const char* id : {"MsgSentAlready", "MsgAcceptedMeanwhile", "MsgAboutEarlierPage"})
            base::ResourceManager::instance().setText("en_US", config::Bundles::Text, id, "Text");
        // Disabled before the dialog starts, to show later that the end of a command restores the
        // earlier state and does not simply enable everything.
        locked->setEnabled(false);
        controller->init(dialog, environment);
        dialog->dispatchDialogEvent(FXDialogEvent::INITIALIZE);
        // The result is copied when the completion is reported, so results holds one entry for
        // each time the dialog ended.
        ended = controller->subscribe(complete, [this](base::Event&) { results.push_back(*controller->result()); });
    }
    std::string enabled() const {
        std::string all;
        if (ok->enabled()) all += "ok ";
        if (cancel->enabled()) all += "cancel ";
        if (amount->enabled()) all += "amount ";
        if (locked->enabled()) all += "locked ";
        if (unused->enabled()) all += "unused ";
        return all;
    }
    // "locked" is not in the list, because it was disabled before the command began.
    void expectReadyAgain() {
        EXPECT_EQ(enabled(), "ok cancel amount unused ");
        EXPECT_FALSE(dialog->isBusy());
        EXPECT_FALSE(controller->isCommandProcessing());
    }

    // Declared first, so it exists before the other members and outlives them.
    base::Context context;
    base::SimulatedLoop loop;
    net::TestPlatform platform{loop};
    std::shared_ptr<QuietSession> session = std::make_shared<QuietSession>(loop, platform);
    std::shared_ptr<FakeAlerts> alerts = std::make_shared<FakeAlerts>();
    std::shared_ptr<DialogEnvironment> environment =
        std::make_shared<DialogEnvironment>(std::make_shared<TradingConfig>(), session, nullptr, alerts);
    std::shared_ptr<FakeDialog> dialog = std::make_shared<FakeDialog>();
    std::shared_ptr<FakeButton> ok = dialog->add<FakeButton>(std::string(ControlId::OKButton));
    std::shared_ptr<FakeButton> cancel = dialog->add<FakeButton>(std::string(ControlId::CancelButton));
    std::shared_ptr<FakeCombo> amount = dialog->add<FakeCombo>("amount"), locked = dialog->add<FakeCombo>("locked"),
                               unused = dialog->add<FakeCombo>("unused");
    std::shared_ptr<OrderDialog> controller = std::make_shared<OrderDialog>();
    std::vector<FXDialogResult> results;
    base::Subscription ended;
};

TEST_F(CommandDialogs, AreBusyUntilTheCommandSucceeds) {
    ok->raise(stage::click);
    EXPECT_EQ(session->sent, 1);
    EXPECT_EQ(enabled(), "cancel unused ");
    EXPECT_TRUE(dialog->isBusy());
    EXPECT_TRUE(results.empty());
    controller->command->finish();
    expectReadyAgain();
    EXPECT_EQ(results, std::vector{FXDialogResult::OK});
}

TEST_F(CommandDialogs, AreDoneWhenTheAnswerComesInsideTheSend) {
    // The answer is there before sendCommand returns. The dialog must not turn busy after that, or
    // it would stay so with nothing left to wait for.
    session->onSend = [](model::ITradingCommand& command) { dynamic_cast<model::TestCommand&>(command).finish(); };
    ok->raise(stage::click);
    expectReadyAgain();
    EXPECT_EQ(results, std::vector{FXDialogResult::OK});
}

TEST_F(CommandDialogs, TellWhyACommandFailedAndStayOpen) {
    // A message of nothing but white space counts as empty, and both get the general text. The
    // controls are ready while the alert is still up, and pressing its button leaves the dialog
    // open.
    for (const std::string message : {"No money", "", " \r\n "}) {
        controller->command = std::make_shared<model::TestCommand>();
        ok->raise(stage::click);
        controller->command->finish(model::TradingError{1, message});
        expectReadyAgain();
        EXPECT_EQ(alerts->shown.back().text,
                  message == "No money" ? message : "Unknown error when processing the command.");
        alerts->press(AlertResult::OK);
        EXPECT_TRUE(results.empty());
    }
    controller->setCloseWhenFailed(true);
    controller->command = std::make_shared<model::TestCommand>();
    ok->raise(stage::click);
    controller->command->finish(model::TradingError{1, "No money"});
    // Even a dialog that closes on failure waits until the alert has been read, and then ends as
    // cancelled.
    EXPECT_TRUE(results.empty());
    alerts->press(AlertResult::OK);
    EXPECT_EQ(results, std::vector{FXDialogResult::Cancel});
}

TEST_F(CommandDialogs, DoNotSendWhatIsWrongHoweverTheyAreLeft) {
    controller->field->isWrong = true;
    ok->raise(stage::click);
    // APPLY goes through the same validation as OK, hence two alerts and nothing sent.
    dialog->dispatchDialogEvent(FXDialogEvent::APPLY);
    EXPECT_EQ(session->sent, 0);
    EXPECT_EQ(alerts->shown.size(), 2u);
    controller->field->isWrong = false;
    dialog->dispatchDialogEvent(FXDialogEvent::APPLY);
    EXPECT_EQ(session->sent, 1);
    dialog->dispatchDialogEvent(FXDialogEvent::APPLY);
    EXPECT_EQ(session->sent, 1) << "the first is still pending";
}

// Cancelling ends the dialog but not the command. After 500 ms there is no notice yet, after 1500
// ms there is one. The outcome is told in both rounds, so the quick one ends with one alert and
// the slow one with two. The result stays the single Cancel.
TEST_F(CommandDialogs, ReportTheResultAfterTheyWereCancelled) {
    for (const bool isQuick : {false, true}) {
        results.clear();
        alerts->shown.clear();
        controller->command = std::make_shared<model::TestCommand>();
        ok->raise(stage::click);
        cancel->raise(stage::click);
        dialog->dispatchDialogEvent(FXDialogEvent::FINALIZE);
        EXPECT_EQ(results, std::vector{FXDialogResult::Cancel});
        loop.advance(std::chrono::milliseconds(isQuick ? 500 : 1500));
        EXPECT_EQ(alerts->shown.size(), isQuick ? 0u : 1u) << "the notice that it was sent";
        controller->command->finish();
        loop.advance(std::chrono::milliseconds(1500));
        EXPECT_EQ(results.size(), 1u);
        EXPECT_EQ(alerts->shown.size(), isQuick ? 1u : 2u);

        // The same controller is used again after FINALIZE, and the next round depends on it. The
        // subscription to its completion goes on.
        controller->init(dialog, environment);  // the view comes back, and nothing runs in it
        dialog->dispatchDialogEvent(FXDialogEvent::INITIALIZE);
        expectReadyAgain();
    }
}

TEST_F(CommandDialogs, DoNotMournWhatTheirOwnCommandRemoves) {
    ok->raise(stage::click);
    // The list runs empty while the command is pending, which is what a command that closes the
    // last row brings about. This must not end the dialog as cancelled.
    RowSelectorEvent gone(RowSelectorEvent::LIST_EMPTY);
    controller->onRowSelectorEvent(gone);
    // Closing for an empty list is put off, so the loop has to move before the test can tell.
    loop.advance(std::chrono::milliseconds(1));
    EXPECT_TRUE(results.empty());
    // Keeps success from closing the dialog, so that it is still open when the list is reported
    // empty again. Nothing is pending then, and it does close.
    controller->setCloseRequested(false);
    controller->command->finish();
    EXPECT_TRUE(results.empty());
    controller->onRowSelectorEvent(gone);
    loop.advance(std::chrono::milliseconds(1));
    EXPECT_EQ(results, std::vector{FXDialogResult::Cancel});
}

TEST_F(CommandDialogs, StayClosedWhenTheLastRowIsRemoved) {
    RowSelectorEvent gone(RowSelectorEvent::LIST_EMPTY);
    // The close is now waiting, and the command succeeds before its turn comes. It must not add a
    // Cancel after the OK.
    controller->onRowSelectorEvent(gone);
    session->onSend = [](model::ITradingCommand& command) { dynamic_cast<model::TestCommand&>(command).finish(); };
    ok->raise(stage::click);
    loop.advance(std::chrono::milliseconds(1));
    EXPECT_EQ(results, std::vector{FXDialogResult::OK});
}

// One leg of two orders went through: it must not be sent again with the next try.
TEST_F(CommandDialogs, CloseAfterABunchThatOpenedSomeOrders) {
    struct Case {
        bool firstFails;
        const char* text;
        std::vector<FXDialogResult> results;
    };
    // Where both fail, the text is that of the last error and the dialog stays open for another
    // try. Where the first went through, the note comes before the error and the dialog ends with
    // OK, without waiting for the alert. The results are not cleared between the cases, which
    // works because the first adds none.
    for (const Case& each :
         {Case{true, "Rate", {}}, Case{false, "Some were placed.\nRate", {FXDialogResult::OK}}}) {
        auto bunch = std::make_shared<model::TradingCommandBunch>();
        const auto first = std::make_shared<model::TestCommand>(), second = std::make_shared<model::TestCommand>();
        bunch->addCommand(first);
        bunch->addCommand(second);
        controller->sendBunch(bunch);
        first->finish(each.firstFails ? std::optional(model::TradingError{1, "Money"}) : std::nullopt);
        // One answer of two is not enough: the bunch is over when its last command is.
        EXPECT_TRUE(dialog->isBusy());
        second->finish(model::TradingError{2, "Rate"});
        expectReadyAgain();
        EXPECT_EQ(alerts->shown.back().text, each.text);
        EXPECT_EQ(results, each.results);
    }
}

TEST_F(CommandDialogs, OfferWhatTheConfigurationAllows) {
    EXPECT_TRUE(dialog->groups.at("trailingStopGroup"));
    EXPECT_TRUE(dialog->groups.at("mTimeInForceGroup"));
    environment->config().setPropertyBool(ApplicationProperty::TimeInForceEnabled, false);
    // The dialog is finalized and started again to take up the changed setting. The at() calls
    // throw if a group was not set at all, so a false here was really given.
    dialog->dispatchDialogEvent(FXDialogEvent::FINALIZE);
    controller->init(dialog, environment);
    dialog->dispatchDialogEvent(FXDialogEvent::INITIALIZE);
    EXPECT_TRUE(dialog->groups.at("trailingStopGroup"));
    EXPECT_FALSE(dialog->groups.at("mTimeInForceGroup"));
}

TEST_F(CommandDialogs, KeepTheirViewsAsLongAsTheyAreShown) {
    int changes = 0;
    // The controller hands the view out again for the same table, and nothing for a table that was
    // not registered.
    const auto view = controller->registerView(model::TableType::Orders, [&](base::ListEvent&) { ++changes; });
    ASSERT_TRUE(view);
    EXPECT_EQ(controller->getView(model::TableType::Orders), view);
    EXPECT_FALSE(controller->getView(model::TableType::Offers));
    view->rows()->refresh();
    EXPECT_EQ(changes, 1);
    dialog->dispatchDialogEvent(FXDialogEvent::FINALIZE);
    EXPECT_FALSE(controller->getView(model::TableType::Orders));
    // The test still holds the view itself, but after FINALIZE it no longer has rows.
    EXPECT_FALSE(view->rows()) << "the data model has let it go";
}

}  // namespace
}  // namespace ui
