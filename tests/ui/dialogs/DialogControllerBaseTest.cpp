/*
 * Follows a dialog controller from opening to its end, with two recording fields and a dialog
 * without a screen. OK asks the fields to validate: if they pass, the controller sets a result,
 * dispatches complete and closes the dialog; if one fails, it shows an alert and stays open.
 * Closing does not finalize the fake dialog, so the tests dispatch FINALIZE themselves.
 */
#include "ui/dialogs/DialogControllerBase.h"

#include <gtest/gtest.h>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "ui/contracts/BaseController.h"
#include "ui/contracts/ControlId.h"
#include "ui/dialogs/FakeControls.h"
#include "ui/trading/DialogEnvironment.h"
#include "ui/trading/TradingConfig.h"

namespace {

using namespace ui;

// Notes its start and stop in a log shared by the fields, which makes their order visible, and
// answers validate() with the result it was given.
struct CheckedField : BaseController {
    CheckedField(std::vector<std::string>& log, std::string name, FXValidationResult result)
        : log(log), name(std::move(name)), result(std::move(result)) {}
    void initialize() override { log.push_back("start " + name); }
    void finalize() override { log.push_back("stop " + name); }
    FXValidationResult validate() override { return result; }
    // Refers to the vector inside TwoFieldDialog, so a field must not start or stop once that
    // dialog has gone.
    std::vector<std::string>& log;
    std::string name;
    FXValidationResult result;
};

struct TwoFieldDialog : DialogControllerBase {
    // Runs as part of opening, so a test has to set valid before open(). The fields start and stop
    // in the order of registration, and wrong is a new control at each opening.
    void createControllers() override {
        wrong = std::make_shared<FakeButton>("rate");
        registerController(std::make_shared<CheckedField>(log, "amount", FXValidationResult{}));
        registerController(std::make_shared<CheckedField>(
            log, "rate", valid ? FXValidationResult{} : FXValidationResult{true, wrong, "", "", "Wrong rate"}));
    }
    bool valid = true;
    std::shared_ptr<FakeButton> wrong;
    std::vector<std::string> log;
};

struct DialogControllerTest : testing::Test {
    // Can be called again for the same controller after FINALIZE, as when its view comes back.
    void open() {
        controller->init(dialog, environment);
        dialog->dispatchDialogEvent(FXDialogEvent::INITIALIZE);
    }

    base::Context context;
    std::shared_ptr<FakeAlerts> alerts = std::make_shared<FakeAlerts>();
    std::shared_ptr<FakeDialog> dialog = std::make_shared<FakeDialog>();
    std::shared_ptr<FakeButton> ok = dialog->add<FakeButton>(ControlId::OKButton.data());
    std::shared_ptr<FakeButton> cancel = dialog->add<FakeButton>(ControlId::CancelButton.data());
    std::shared_ptr<DialogEnvironment> environment =
        std::make_shared<DialogEnvironment>(std::make_shared<TradingConfig>(), nullptr, nullptr, alerts);
    std::shared_ptr<TwoFieldDialog> controller = std::make_shared<TwoFieldDialog>();
};

// The listener reads *controller->result(), so the result must be set before complete is
// dispatched. Once the view is finalized, a click on its old button must not end the dialog a
// second time. Reopening makes a new result possible.
TEST_F(DialogControllerTest, EndsOnceWithAResultAndStopsItsFields) {
    open();
    std::vector<FXDialogResult> results;
    const auto ended =
        controller->subscribe(complete, [&](base::Event&) { results.push_back(*controller->result()); });
    ok->raise(stage::click);
    EXPECT_EQ(results, std::vector{FXDialogResult::OK});
    EXPECT_EQ(dialog->closed, 1);
    dialog->dispatchDialogEvent(FXDialogEvent::FINALIZE);
    EXPECT_EQ(controller->log,
              (std::vector<std::string>{"start amount", "start rate", "stop amount", "stop rate"}));
    cancel->raise(stage::click);  // of a view that has gone
    EXPECT_EQ(results.size(), 1u);

    open();  // the view comes back
    cancel->raise(stage::click);
    EXPECT_EQ(results.back(), FXDialogResult::Cancel);
}

// The focus waits for the alert to be closed, and the dialog stays open meanwhile. The second
// alert is still up when the view is finalized and the test lets go of the controller, so its
// handler must cope with that.
TEST_F(DialogControllerTest, ShowsTheFirstErrorThenPutsTheFocusThere) {
    controller->valid = false;
    open();
    ok->raise(stage::click);
    ASSERT_EQ(alerts->shown.size(), 1u);
    EXPECT_EQ(alerts->shown[0].text, "Wrong rate");
    EXPECT_EQ(dialog->closed, 0);
    EXPECT_FALSE(controller->wrong->focused);
    alerts->press(AlertResult::OK);
    EXPECT_TRUE(controller->wrong->focused);
    ok->raise(stage::click);
    dialog->dispatchDialogEvent(FXDialogEvent::FINALIZE);
    controller.reset();
    alerts->press(AlertResult::OK);  // the alert outlives the dialog
}

}  // namespace
