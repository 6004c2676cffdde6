#include "base/Record.h"
#include "ui/PadStage.h"
#include "ui/controls/numbers/FXAmountInput.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/controls/pickers/FXComboBox.h"

namespace ui {
namespace {

using stage::make;

struct AmountInputTest : testing::Test {
    AmountInputTest() {
        stage.add(amount);
        other->setValue(7);
        stage.add(other);
        auto items = std::make_shared<base::ObservableList>();
        for (const char* label : {"10K", "50K", "Other"}) {
            items->add(std::make_shared<base::Record>(std::vector<base::Record::Field>{{"label", label}}));
        }
        amount->comboBox()->setItems(items);
        amount->comboBox()->setSelectedItem(items->at(1));
    }

    PadStage stage;
    std::shared_ptr<FXAmountInput> amount = make<FXAmountInput>();
    std::shared_ptr<FXNumberEditBox> other = make<FXNumberEditBox>();
};

TEST_F(AmountInputTest, takesWhatWasTypedAsItsTextBeforeItsControllerReadsIt) {
    int changes = 0;
    const auto change = amount->subscribe(stage::change, [&](base::Event&) { ++changes; });
    std::string committed;
    const auto commit = amount->subscribe(NumberEditEvent::COMMIT, [&](NumberEditEvent&) {
        EXPECT_FALSE(amount->comboBox()->selectedItem());
        committed = amount->comboBox()->text();
    });
    for (const bool byTap : {false, true}) {
        stage.openPad(*amount);
        EXPECT_EQ(stage.pad()->numpad().line().text(), byTap ? "10K" : "50K");
        changes = 0;
        stage.typeOnPad("<<<10K");
        EXPECT_GE(changes, 4);
        EXPECT_TRUE(amount->comboBox()->selectedItem());  // the entry of that label
        if (byTap)
            stage.tap(*other);
        else
            stage.press(NumpadKey::DONE);
        EXPECT_EQ(committed, "10K");
        EXPECT_EQ(amount->textInput()->text(), "10K");
        committed.clear();
    }
}

TEST_F(AmountInputTest, theFirstKeyReplacesALongAmountToo) {
    amount->comboBox()->setText("1,000,000");
    stage.openPad(*amount);
    stage.typeOnPad("25");
    EXPECT_EQ(amount->comboBox()->text(), "25K");
}

TEST_F(AmountInputTest, passesStepsToItsControllerOnce) {
    int ups = 0;
    const auto up = amount->subscribe(NumberEditEvent::UP, [&](NumberEditEvent&) { ++ups; });
    stage.openPad(*amount);
    stage.press(NumpadKey::UP);
    EXPECT_EQ(ups, 1);
    stage.press(NumpadKey::DONE);
    amount->setMode(AmountMode::PointTrade);
    stage.frame();
    stage.openPad(*amount);
    stage.press(NumpadKey::UP);
    EXPECT_EQ(ups, 2);
}

TEST_F(AmountInputTest, changesItsChildWithTheMode) {
    amount->setMode(AmountMode::PointTrade);
    EXPECT_TRUE(amount->inputBox());
    EXPECT_FALSE(amount->comboBox());
    amount->inputBox()->setPrecision(2);
    amount->inputBox()->setValue(1.5);
    stage.frame();
    stage.openPad(*other);
    stage.press(NumpadKey::NEXT);  // money has decimals and no suffix, however the pad comes
    EXPECT_TRUE(stage.keyOf(NumpadKey::PERIOD)->enabled());
    EXPECT_FALSE(stage.keyOf(NumpadKey::K)->enabled());
    stage.typeOnPad("<<25");
    stage.press(NumpadKey::NEXT);
    EXPECT_EQ(amount->inputBox()->text(), "1.25");
    EXPECT_EQ(amount->inputBox()->value(), 1.25);
    amount->setMode(AmountMode::Lot);
    EXPECT_FALSE(amount->inputBox());
    EXPECT_TRUE(amount->comboBox());
}

TEST_F(AmountInputTest, anEntryThatLeavesItEmptyLeadsToTyping) {
    const auto clear = amount->subscribe(stage::change, [&](base::Event&) {
        const auto item = amount->comboBox()->selectedItem();
        if (!item || item->get("label").toText() != "Other") return;
        amount->comboBox()->setSelectedItem(nullptr);
        amount->comboBox()->setText("");
    });
    for (const auto& [keys, text] : {std::pair{"", "50K"}, {"25K", "25K"}}) {
        std::dynamic_pointer_cast<FXComboBox>(amount->comboBox())->pick(amount->comboBox()->items()->at(2));
        ASSERT_TRUE(stage.pad());
        stage.advance(220);
        stage.typeOnPad(keys);
        stage.press(NumpadKey::DONE);
        EXPECT_EQ(amount->comboBox()->text(), text);
        EXPECT_FALSE(stage.pad());
    }
}

TEST_F(AmountInputTest, losesNothingWhenItsModeChangesUnderThePad) {
    stage.openPad(*amount);
    amount->setMode(AmountMode::PointTrade);
    EXPECT_FALSE(stage.pad());
    stage.frame();
    stage.openPad(*amount);
    EXPECT_TRUE(stage.pad());
}

}  // namespace
}  // namespace ui
