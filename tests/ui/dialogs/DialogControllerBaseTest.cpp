#include "ui/dialogs/DialogControllerBase.h"

#include <gtest/gtest.h>

#include "base/Context.h"
#include "base/fakes/SimulatedLoop.h"
#include "stage/Events.h"
#include "ui/dialogs/BaseController.h"
#include "ui/dialogs/ControlId.h"
#include "ui/dialogs/DialogEnvironment.h"
#include "ui/dialogs/FXDialogBase.h"
#include "ui/dialogs/IAlertFactory.h"
#include "ui/dialogs/IFXButton.h"
#include "ui/dialogs/TradingConfig.h"

namespace {

using namespace ui;

struct PlainButton : IFXButton, base::EventDispatcher {
    explicit PlainButton(std::string id) : name(std::move(id)) {}
    const std::string& id() const override { return name; }
    bool enabled() const override { return true; }
    void setEnabled(bool) override {}
    bool visible() const override { return true; }
    void setVisible(bool) override {}
    bool isFocused() const override { return focused; }
    void setFocus() override { focused = true; }
    base::EventDispatcher& events() override { return *this; }
    std::string text() const override { return {}; }
    void setText(std::string) override {}

    std::string name;
    bool focused = false;
};

struct ButtonDialog : FXDialogBase {
    bool close() override { return mayClose && ++closings; }
    std::shared_ptr<IFXControl> createControl(std::string_view id) override {
        return std::make_shared<PlainButton>(std::string(id));
    }
    bool mayClose = true;
    int closings = 0;
};

struct KeptAlerts : IAlertFactory {
    void error(std::string text, CloseHandler handler) override {
        texts.push_back(text);
        closed = std::move(handler);
    }
    void confirmation(std::string, CloseHandler) override {}
    std::vector<std::string> texts;
    CloseHandler closed;
};

struct CheckedField : BaseController {
    CheckedField(std::vector<std::string>& log, std::string name, FXValidationResult result)
        : log(log), name(std::move(name)), result(std::move(result)) {}
    void initialize() override { log.push_back("start " + name); }
    void finalize() override { log.push_back("stop " + name); }
    FXValidationResult validate() override { return result; }
    std::vector<std::string>& log;
    std::string name;
    FXValidationResult result;
};

struct TwoFieldDialog : DialogControllerBase {
    void createControllers() override {
        wrong = std::make_shared<PlainButton>("rate");
        registerController(std::make_shared<CheckedField>(log, "amount", FXValidationResult{}));
        registerController(std::make_shared<CheckedField>(
            log, "rate", valid ? FXValidationResult{} : FXValidationResult{true, wrong, "", "", "Wrong rate"}));
    }
    bool valid = true;
    std::shared_ptr<PlainButton> wrong;
    std::vector<std::string> log;
};

struct DialogControllerTest : testing::Test {
    void open() {
        controller->init(dialog, environment);
        dialog->dispatchDialogEvent(FXDialogEvent::INITIALIZE);
    }
    void press(std::string_view id) {
        dialog->getControl(id)->events().dispatch(stage::PointerEvent(stage::click, {}));
    }

    base::Context context;
    std::shared_ptr<KeptAlerts> alerts = std::make_shared<KeptAlerts>();
    std::shared_ptr<ButtonDialog> dialog = std::make_shared<ButtonDialog>();
    std::shared_ptr<DialogEnvironment> environment =
        std::make_shared<DialogEnvironment>(std::make_shared<TradingConfig>(), nullptr, nullptr, alerts);
    std::shared_ptr<TwoFieldDialog> controller = std::make_shared<TwoFieldDialog>();
};

TEST_F(DialogControllerTest, EndsOnceWithAResultAndStopsItsFields) {
    open();
    std::vector<FXDialogResult> results;
    const auto ended =
        controller->subscribe(complete, [&](base::Event&) { results.push_back(*controller->result()); });
    press(ControlId::OKButton);
    EXPECT_EQ(results, std::vector{FXDialogResult::OK});
    EXPECT_EQ(dialog->closings, 1);
    dialog->dispatchDialogEvent(FXDialogEvent::FINALIZE);
    EXPECT_EQ(controller->log,
              (std::vector<std::string>{"start amount", "start rate", "stop amount", "stop rate"}));
    press(ControlId::CancelButton);  // of a view that has gone
    EXPECT_EQ(results.size(), 1u);

    open();  // the view comes back
    press(ControlId::CancelButton);
    EXPECT_EQ(results.back(), FXDialogResult::Cancel);
}

TEST_F(DialogControllerTest, ShowsTheFirstErrorThenPutsTheFocusThere) {
    controller->valid = false;
    open();
    press(ControlId::OKButton);
    EXPECT_EQ(alerts->texts, std::vector<std::string>{"Wrong rate"});
    EXPECT_EQ(dialog->closings, 0);
    EXPECT_FALSE(controller->wrong->focused);
    alerts->closed(AlertResult::OK);
    EXPECT_TRUE(controller->wrong->focused);
    press(ControlId::OKButton);
    const auto closed = alerts->closed;
    dialog->dispatchDialogEvent(FXDialogEvent::FINALIZE);
    controller.reset();
    closed(AlertResult::OK);  // the alert outlives the dialog
}

}  // namespace
