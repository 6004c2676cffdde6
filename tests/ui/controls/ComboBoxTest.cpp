#include <gtest/gtest.h>

#include "base/Record.h"
#include "stage/Skin.h"
#include "stage/TestStage.h"
#include "ui/contracts/ComboPickEvent.h"
#include "ui/contracts/IFXDialogController.h"
#include "ui/controls/pickers/ComboBoxActionEvent.h"
#include "ui/controls/pickers/ComboBoxPopupList.h"
#include "ui/controls/pickers/MobileComboBox.h"
#include "ui/controls/pickers/VirtualComboListTarget.h"
#include "ui/skins/UiStyles.h"

namespace ui {
namespace {

using base::ItemRef;
using stage::make;

ItemRef labelled(std::string label) { return std::make_shared<base::Record>(base::Record{{"label", label}}); }

std::shared_ptr<base::ObservableList> listOf(const std::vector<std::string>& labels) {
    std::vector<ItemRef> items;
    for (auto& label : labels) items.push_back(labelled(label));
    return std::make_shared<base::ObservableList>(items);
}

class ComboBoxes : public testing::Test {
protected:
    ComboBoxes() { addUiStyles(stage.styles); }

    std::shared_ptr<MobileComboBox> show(const std::vector<std::string>& labels, bool editable = false) {
        auto combo = make<MobileComboBox>();
        combo->setEditable(editable);
        combo->setItems(listOf(labels));
        combo->setPercentWidth(100);
        changes = 0;
        listening = combo->subscribe(stage::change, [this](base::Event&) { ++changes; });
        return stage.show(combo);
    }
    ComboBoxPopupList* openList() const {
        auto popups = stage->popups().popups();
        return popups.empty() ? nullptr : dynamic_cast<ComboBoxPopupList*>(popups.back().get());
    }
    void tapRow(std::string_view label) {
        auto* text = stage.findText(label);
        ASSERT_TRUE(text) << label;
        stage.tap(*text->parent());
    }
    void tapButtonOf(MobileComboBox& combo) {
        stage.tap(combo.localToGlobal({combo.width() - 12, combo.height() / 2}));
    }

    stage::TestStage stage;
    int changes = 0;
    base::Subscription listening;
};

TEST_F(ComboBoxes, ATapPicksARowAndClosesTheList) {
    auto combo = show({"At market", "Market range", "Entry"});
    combo->setSelectedItem(combo->items()->at(0));
    changes = 0;
    stage.tap(*combo);
    ASSERT_TRUE(openList());
    EXPECT_TRUE(openList()->visible());
    EXPECT_TRUE(stage->isLocked());

    tapRow("Market range");
    EXPECT_EQ(combo->text(), "Market range");
    EXPECT_EQ(changes, 1);
    EXPECT_TRUE(openList()) << "the choice is to be seen for a moment";
    stage.press(stage.visibleText("Entry").localToGlobal({2, 2}));  // too late
    stage.release();
    stage.frame();
    EXPECT_EQ(combo->text(), "Market range");

    stage.advance(100);
    EXPECT_FALSE(openList());
    EXPECT_FALSE(stage->isLocked());
    EXPECT_EQ(changes, 1);
}

TEST_F(ComboBoxes, TwoQuickTapsOpenOneList) {
    auto combo = show({"a", "b"});
    const auto center = combo->localToGlobal({20, 10});
    for (int i = 0; i < 2; ++i) {  // within one frame
        stage.press(center);
        stage.release();
    }
    stage.frame();
    EXPECT_EQ(stage->popups().popups().size(), 1u);
    stage.tap({1, 1});
    EXPECT_TRUE(stage->popups().popups().empty());
    EXPECT_FALSE(stage->isLocked());
}

// Whatever closes the list without a choice: the selection stays, nobody is told, the application works on.
TEST_F(ComboBoxes, ClosesFromEverySideWithoutAChoice) {
    struct Way {
        const char* name;
        std::function<void(MobileComboBox&)> close;
    };
    const Way ways[] = {
        {"cancel", [this](MobileComboBox&) { stage.tap(stage.control<stage::Button>("cancelButton")); }},
        {"a press outside", [this](MobileComboBox&) { stage.press({1, 1}); }},
        {"the back key", [this](MobileComboBox&) { stage->back(); }},
        {"a turned screen", [this](MobileComboBox&) { stage->resize({480, 320}); }},
        {"all lists are closed", [](MobileComboBox&) { ComboBoxPopupList::closeAll(); }},
        {"its owner leaves", [this](MobileComboBox& combo) { stage.application->removeElement(combo); }},
        {"a finger that leaves the row",
         [this](MobileComboBox&) {
             auto* row = stage.visibleText("b").parent();
             stage.press(row->localToGlobal({20, 5}));
             stage.moveTo({1, 1});
             stage.release();
             stage.frame();
             EXPECT_TRUE(openList());
             stage.tap({1, 1});
         }},
    };
    for (auto& way : ways) {
        SCOPED_TRACE(way.name);
        auto combo = show({"a", "b"});
        combo->setSelectedItem(combo->items()->at(0));
        changes = 0;
        stage.tap(*combo);
        ASSERT_TRUE(openList());
        way.close(*combo);
        stage.frame();
        EXPECT_FALSE(openList());
        EXPECT_FALSE(stage->isLocked());
        EXPECT_EQ(changes, 0);
        EXPECT_EQ(combo->text(), "a");
        stage.advance(200);
        stage.cancel();
        if (combo->parent()) stage.application->removeElement(*combo);
        stage->resize({320, 480});
        stage.frame();
    }
}

TEST_F(ComboBoxes, AListThatChangesUnderTheFingerPicksNoOtherRow) {
    auto combo = show({"a", "b", "c"});
    combo->setSelectedItem(combo->items()->at(2));
    changes = 0;
    stage.tap(*combo);
    const auto point = stage.visibleText("b").parent()->localToGlobal({20, 5});
    stage.press(point);
    combo->items()->removeAt(0);  // "c" comes under the finger
    stage.frame();
    stage.release();
    stage.advance(200);
    EXPECT_TRUE(openList()) << "the trader can look again";
    EXPECT_EQ(combo->text(), "c");
    EXPECT_EQ(changes, 0);
    tapRow("b");
    EXPECT_EQ(combo->text(), "b");
}

// The text counts that the trader has tapped. A pick is an event also if it changes nothing.
TEST_F(ComboBoxes, TakeAPickFromAListWhoseItemsWereReplaced) {
    auto combo = show({"a", "b", "c"});
    std::string picked;
    const auto listen = combo->subscribe(
        ComboPickEvent::PICK, [&](ComboPickEvent& event) { picked += event.item->get("label").toText(); });
    for (const auto& [label, text] : {std::pair{"b", "b"}, {"b", "b"}, {"a", "b"}}) {
        stage.tap(*combo);
        combo->setItems(listOf({"b", "c"}));
        combo->setSelectedItem(combo->items()->at(0));
        tapRow(label);
        EXPECT_EQ(combo->text(), text);
        stage.advance(200);
        combo->setItems(listOf({"a", "b", "c"}));
        combo->setSelectedItem(combo->items()->at(1));
    }
    EXPECT_EQ(picked, "bba");
}

TEST_F(ComboBoxes, TakeOnlyWhatIsOffered) {
    auto combo = show({"a", "b"});
    EXPECT_EQ(combo->text(), "");
    combo->setSelectedItem(labelled("a"));
    EXPECT_EQ(changes, 0);
    combo->setSelectedItem(combo->items()->at(1));
    combo->setSelectedItem(combo->items()->at(1));
    EXPECT_EQ(changes, 1);
    stage.frame();
    EXPECT_TRUE(stage.findText("b"));
    combo->setItems(listOf({}));
    stage.frame();
    EXPECT_EQ(changes, 1);
    EXPECT_FALSE(combo->selectedItem());
    EXPECT_FALSE(stage.findText("b"));
    stage.tap(*combo);
    EXPECT_FALSE(openList()) << "there is nothing to pick from";
}

TEST_F(ComboBoxes, ShowAnotherTextForTheSelectionThanInTheList) {
    auto combo = show({"a", "b"});
    combo->setSelectedLabelFunction([](const ItemRef& item) { return "<" + item->get("label").toText() + ">"; });
    combo->setSelectedItem(combo->items()->at(0));
    stage.frame();
    EXPECT_TRUE(stage.findText("<a>"));
    EXPECT_EQ(combo->text(), "a");
    combo->setLabelVisible(false);
    combo->setSelectedItem(combo->items()->at(1));
    stage.frame();
    EXPECT_TRUE(stage.findText("<a>")) << "what stood there stays";
}

TEST_F(ComboBoxes, ATypedTextSelectsTheItemOfItsName) {
    auto combo = show({"10", "100"}, true);
    stage.tap(combo->localToGlobal({20, 10}));
    struct Step {
        const char *key, *selected;
        int changes;
    };
    for (const Step& step : {Step{"1", "", 1}, {"0", "10", 1}, {"0", "100", 2}, {"0", "", 2}}) {
        changes = 0;
        stage.type(step.key);
        EXPECT_EQ(combo->selectedItem() ? combo->selectedItem()->get("label").toText() : "", step.selected);
        EXPECT_EQ(changes, step.changes);
    }
    EXPECT_EQ(combo->text(), "1000");
}

// An amount of an order: an older text must not come back.
TEST_F(ComboBoxes, TypingAfterAPickKeepsWhatIsTyped) {
    auto combo = show({"50K", "100K"}, true);
    combo->setText("5K");
    combo->commitChanges();  // a pad closed over "5K"
    combo->setSelectedItem(combo->items()->at(0));
    stage.tap(combo->localToGlobal({20, 10}));
    combo->valueEdit()->selectAll();
    stage.type("7");
    EXPECT_EQ(combo->valueEdit()->text(), "7");
    EXPECT_EQ(combo->text(), "7");
    EXPECT_FALSE(combo->selectedItem());
}

TEST_F(ComboBoxes, RedrawTheSelectedItemAfterAnUpdateAlsoWhenTheyHaveBeenAway) {
    struct RateButton : ComboBoxDropButton {
        void setData(ItemRef data) override {
            ComboBoxDropButton::setData(std::move(data));
            ++drawn;
        }
        int drawn = 0;
    };
    auto combo = make<MobileComboBox>();
    combo->setStyle("comboButtonClass", stage::factory<RateButton>());
    combo->setItems(listOf({"a", "b"}));
    stage.show(combo);
    combo->setSelectedItem(combo->items()->at(0));
    stage.application->removeElement(*combo);
    stage.frame();
    stage.show(combo);
    RateButton* button = nullptr;
    for (auto& part : combo->skin()->children()) {
        if (auto* found = dynamic_cast<RateButton*>(part.get())) button = found;
    }
    ASSERT_TRUE(button);
    const int before = button->drawn;
    combo->items()->update({combo->items()->at(1)});
    EXPECT_EQ(button->drawn, before);
    combo->items()->update({combo->items()->at(0)});
    EXPECT_EQ(button->drawn, before + 1);
}

TEST_F(ComboBoxes, ShowFiveRowsAndScrollToTheSelectedOne) {
    std::vector<std::string> labels;
    for (int i = 0; i < 100; ++i) labels.push_back("row " + std::to_string(i));
    auto combo = show(labels);
    combo->setSelectedItem(combo->items()->at(60));
    stage.tap(*combo);
    ASSERT_TRUE(openList());
    const auto texts = stage.visibleTexts(*openList());
    EXPECT_TRUE(std::ranges::find(texts, "row 60") != texts.end());
    const double rowHeight = stage.visibleText("row 60").parent()->asComponent()->height();
    const double tall = openList()->height();
    stage.tap({1, 1});

    combo->setItems(listOf({"a", "b", "c"}));
    stage.tap(*combo);
    EXPECT_EQ(tall - openList()->height(), 2 * rowHeight);
}

TEST_F(ComboBoxes, FurtherButtonsShareTheRowWithCancel) {
    struct WithClear : ComboBoxPopupList {
        std::vector<ActionButton> actionButtons() const override { return {{"clear", "Clear", "popupButton"}}; }
    };
    auto combo = show({"a"});
    combo->setPopupFactory(stage::factory<WithClear>());
    stage.tap(*combo);
    std::string pressed;
    auto listen = openList()->subscribe(ComboBoxActionEvent::ACTION,
                                        [&](ComboBoxActionEvent& event) { pressed = event.buttonId; });
    auto *cancel = stage.find<stage::Button>("cancelButton"), *clear = stage.find<stage::Button>("clear");
    EXPECT_EQ(cancel->width(), clear->width());
    EXPECT_LT(cancel->x() + cancel->width(), clear->x());
    stage.tap(*clear);
    EXPECT_EQ(pressed, "clear");
    EXPECT_TRUE(openList()) << "what it means is its owner's business";
}

TEST(ComboBoxesOfTablets, OpenTheirListBeneathThemWithinTheScreen) {
    stage::TestStage stage{{.density = 160, .width = 800, .height = 600, .phone = false}};
    addUiStyles(stage.styles);
    auto combo = make<MobileComboBox>();
    combo->setItems(listOf({"a", "b", "c", "d", "e"}));
    combo->setWidth(300);
    stage.show(combo);
    struct Case {
        base::Point at;
        double left, width;
        std::optional<double> top;  // else it ends with the screen
    };
    for (const Case& each : {Case{{20, 10}, 20, 300, 10 + combo->height()},
                             Case{{600, 10}, 500, 300, 10 + combo->height()}, Case{{20, 540}, 20, 300, {}}}) {
        combo->setPosition(each.at);
        stage.frame();
        stage.tap(*combo);
        ASSERT_EQ(stage->popups().popups().size(), 1u);
        const auto list = stage->popups().popups().front();
        EXPECT_EQ(list->x(), each.left);
        EXPECT_EQ(list->width(), each.width);
        if (each.top)
            EXPECT_EQ(list->y(), *each.top);
        else
            EXPECT_EQ(list->y() + list->height(), 600);
        EXPECT_FALSE(stage->isLocked()) << "only a phone's screen is all the list's";
        stage.press({799, 1});
        stage.release();
    }
}

TEST_F(ComboBoxes, AListCanBeOpenedWithoutOne) {
    auto owner = make<stage::Label>("Amount");
    stage.show(owner);
    auto target = std::make_shared<VirtualComboListTarget>(make<ComboBoxPopupList>(), owner);
    target->setItems(listOf({"Lots", "Points"}));
    target->setSelectedItem(target->items()->at(0));
    target->setMaxVisibleRowCount(2);
    target->setCaption("Amount in");
    int completed = 0;
    auto listen = target->subscribe(complete, [&](base::Event&) { ++completed; });
    target->open(*stage.application);
    stage.frame();
    EXPECT_TRUE(stage.findText("Amount in"));
    tapRow("Points");
    stage.advance(100);
    EXPECT_EQ(completed, 1);
    EXPECT_EQ(target->selectedItem(), target->items()->at(1));

    // Its owner's screen is replaced, or the target itself is dropped: no list stays over the next screen.
    auto other = std::make_shared<VirtualComboListTarget>(make<ComboBoxPopupList>(), owner);
    other->setItems(target->items());
    other->open(*stage.application);
    stage.frame();
    stage.application->removeElement(*owner);
    stage.frame();
    EXPECT_FALSE(openList());
    stage.show(owner);
    other = std::make_shared<VirtualComboListTarget>(make<ComboBoxPopupList>(), owner);
    other->setItems(target->items());
    other->open(*stage.application);
    stage.frame();
    other.reset();
    EXPECT_FALSE(openList());
    EXPECT_FALSE(stage->isLocked());
}

TEST_F(ComboBoxes, ASecondListClosesFirst) {
    auto first = show({"a"}), second = show({"b"});
    first->setY(0);
    second->setY(100);
    std::vector<std::string> closed;
    stage.tap(*first);
    auto over = std::make_shared<VirtualComboListTarget>(make<ComboBoxPopupList>(), second);
    over->setItems(second->items());
    auto listen =
        over->subscribe(complete, [&](base::Event&) { closed.push_back(openList() ? "over the other" : "alone"); });
    over->open(*stage.application);
    stage.frame();
    ComboBoxPopupList::closeAll();
    EXPECT_EQ(closed, std::vector<std::string>{"over the other"});
    EXPECT_FALSE(openList());
}

}  // namespace
}  // namespace ui
