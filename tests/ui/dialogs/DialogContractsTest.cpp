/*
 * Checks what subclasses of the dialog and controller bases can count on. A fake dialog counts how
 * often the base asks it to create a control, which shows when the base uses the ones it already
 * holds. A small controller joins the common base with a contract of its own, to show that a
 * listener on the contract hears what the base dispatches.
 */
#include <gtest/gtest.h>

#include <stdexcept>

#include "base/Context.h"
#include "base/ResourceManager.h"
#include "config/texts/Bundles.h"
#include "ui/contracts/BaseController.h"
#include "ui/contracts/FXControllerEvent.h"
#include "ui/dialogs/FakeControls.h"

namespace ui {
namespace {

// Three lookups of two known ids create two controls, since a repeated lookup returns the one
// already held. An unknown id gives null and leaves no entry, and a control that was added but not
// asked for is not listed. After reset() the same lookup has to create again, which brings made to
// 3.
TEST(DialogBase, ListsTheControlsThatWereAskedForOnce) {
    FakeDialog dialog;
    auto second = dialog.add<FakeButton>("second");
    auto first = dialog.add<FakeLabel>("first");
    dialog.add<FakeLabel>("unasked");

    EXPECT_EQ(dialog.getControl("first"), first);
    EXPECT_EQ(dialog.getControl("second"), second);
    EXPECT_EQ(dialog.getControl("first"), first);
    EXPECT_EQ(dialog.getControl("absent"), nullptr);
    EXPECT_EQ(dialog.controls(), (std::vector<std::shared_ptr<IFXControl>>{first, second}));
    EXPECT_EQ(dialog.made, 2);

    dialog.reset();
    EXPECT_TRUE(dialog.controls().empty());
    EXPECT_EQ(dialog.getControl("first"), first);
    EXPECT_EQ(dialog.made, 3);
}

// A control is kept under its own id, not the one asked for. "alias" is therefore not found the
// second time and another control is made, giving two entries; a lookup of "own" returns the later
// one.
TEST(DialogBase, RegistersAControlUnderItsOwnId) {
    struct Aliased : FakeDialog {
        std::shared_ptr<IFXControl> createControl(std::string_view) override {
            return std::make_shared<FakeLabel>("own");
        }
    } dialog;

    auto first = dialog.getControl("alias");
    EXPECT_NE(dialog.getControl("alias"), first);
    EXPECT_EQ(dialog.controls().size(), 2u);
    EXPECT_EQ(dialog.getControl("own"), dialog.controls().back());
}

static_assert(std::is_abstract_v<FXDialogBase>, "a host must say how it is shown and closed");

// The virtual base leaves ValueController with a single IFXController, so that BaseController's
// implementation serves callers of IValue too.
class IValue : public virtual IFXController {
public:
    virtual int value() const = 0;
};

// A controller can be the common base and fulfil a contract of its own.
class ValueController final : public BaseController, public IValue {
public:
    int value() const override { return 5; }
    using BaseController::dispatchChange;
    using BaseController::getLocalizedString;
    using BaseController::isInitialized;
};

// The listener subscribes through IValue while the changes are dispatched through BaseController,
// and the flag must arrive as isResetDefault. A text key that does not exist gives an empty text.
TEST(BaseControllers, AreValidAndTellOfChanges) {
    base::Context context;
    base::ResourceManager::instance().setText("en_US", config::Bundles::Text, "LbAmount", "Amount");
    ValueController controller;
    std::vector<bool> changes;
    auto listening = static_cast<IValue&>(controller).subscribe(FXChangeEvent::CHANGE, [&](FXChangeEvent& event) {
        changes.push_back(event.isResetDefault);
    });

    controller.initialize();
    EXPECT_TRUE(controller.isInitialized());
    EXPECT_FALSE(controller.validate().isError);
    controller.dispatchChange(true);
    controller.dispatchChange(false);
    EXPECT_EQ(changes, (std::vector<bool>{true, false}));
    EXPECT_EQ(ValueController::getLocalizedString("LbAmount"), "Amount");
    EXPECT_EQ(ValueController::getLocalizedString("NoSuchText"), "");
    controller.finalize();
    EXPECT_FALSE(controller.isInitialized());
}

}  // namespace
}  // namespace ui
