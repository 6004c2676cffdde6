/*
 * Checks which buttons an alert offers, how a press is reported, and how the alert grows with its
 * text until the screen limits it. An alert is created from a text and a set of flags, and the
 * flags decide the buttons. Tests that measure or press add it to the popups, centre it and run a
 * frame first, since sizes and positions are read from the finished layout.
 */
#include <gtest/gtest.h>

#include "config/texts/Bundles.h"
#include "stage/TestStage.h"
#include "ui/controls/views/MobileAlert.h"
#include "ui/controls/views/MobileAlertEvent.h"
#include "ui/skins/UiStyles.h"

namespace ui {
namespace {

class Alerts : public testing::Test {
protected:
    Alerts() {
        addUiStyles(stage.styles);
        auto& texts = base::ResourceManager::instance();
        // The label is the id without its first three letters, so "BtnOk" reads "Ok".
        for (const char* id : {"BtnOk", "BtnCancel", "BtnYes", "BtnNo"})
            texts.setText("en_US", config::Bundles::Text, id, id + 3);
        texts.setText("en_US", config::Bundles::Text, "BtnDelete", "Delete");
    }
    std::string labelsOf(const MobileAlert& alert) const {
        std::string all;
        for (auto& each : alert.buttons()) all += (all.empty() ? "" : " ") + each.label;
        return all;
    }
    std::shared_ptr<MobileAlert> show(std::shared_ptr<MobileAlert> alert) {
        stage->popups().add(alert, nullptr, true);
        stage->popups().center(*alert);
        stage.frame();
        return alert;
    }
    // Measured in coordinates of the stage, so that parts with different parents can be compared.
    static double bottomOf(const stage::Component& part) { return part.localToGlobal({0, part.height()}).y; }

    stage::TestStage stage;
};

TEST_F(Alerts, HaveTheButtonsThatAreAskedForInOneOrder) {
    int made = 0;
    // Counts the alerts as they are created, none of which is added to the popups here. The
    // subscription is declared after the counter that it refers to, and so ends before it.
    auto listening =
        MobileAlertEvent::source().subscribe(MobileAlertEvent::SHOW, [&](MobileAlertEvent&) { ++made; });
    struct Case {
        AlertResult::Flags flags;
        const char* labels;
    };
    // The order of the buttons is fixed and does not follow the order of the flags. Bits that
    // belong to no button add none, and an alert may have no buttons at all.
    constexpr Case cases[] = {{AlertResult::OK, "Ok"},
                              {AlertResult::NO | AlertResult::YES, "Yes No"},
                              {AlertResult::CANCEL | AlertResult::OK, "Ok Cancel"},
                              {AlertResult::NONMODAL, ""},
                              {0xFFFF, "Ok Cancel Yes No"}};
    for (auto& each : cases) EXPECT_EQ(labelsOf(*MobileAlert::create("Text", each.flags)), each.labels);
    EXPECT_EQ(made, 5);
    // The last argument gives a single button another label by its text id, and the other button
    // keeps its usual one.
    EXPECT_EQ(labelsOf(*MobileAlert::create("Text", 3, {}, {{AlertResult::YES, "BtnDelete"}})), "Delete No");
}

TEST_F(Alerts, TellWhichButtonWasPressedByItsId) {
    auto alert = MobileAlert::create("Delete the order?", AlertResult::YES | AlertResult::NO);
    alert->setTitle("Order");
    show(alert);
    EXPECT_EQ(stage.visibleTexts(*alert), (std::vector<std::string>{"Delete the order?", "Yes", "No", "Order"}));
    std::vector<std::string> pressed;
    auto listening = alert->buttonsList()->subscribe(
        ButtonListEvent::CLICK, [&](ButtonListEvent& event) { pressed.push_back(event.buttonId); });
    auto *yes = stage.find<stage::Button>("yesButton"), *no = stage.find<stage::Button>("noButton");
    // The width is copied here because the buttons are replaced below.
    const double half = yes->width();
    EXPECT_EQ(half, no->width());
    stage.tap(*no);
    EXPECT_EQ(pressed, std::vector<std::string>{"noButton"});
    EXPECT_EQ(MobileAlert::resultOf(pressed.front()), AlertResult::NO);

    alert->setButtons({{"okButton", "Ok"}});
    stage.frame();
    EXPECT_FALSE(stage.find<stage::Button>("noButton"));
    // A lone button takes the whole row, including the gap between the former two, hence more than
    // twice the half.
    EXPECT_GT(stage.control<stage::Button>("okButton").width(), 2 * half);
}

TEST_F(Alerts, GrowWithALongText) {
    auto text = show(MobileAlert::create("Short"));
    const double low = text->height();
    stage->popups().remove(*text);
    std::string words;
    for (int i = 0; i < 40; ++i) words += "word ";
    auto alert = show(MobileAlert::create(words));
    EXPECT_EQ(alert->width(), 320 - 2 * 16);
    EXPECT_GT(alert->height(), low + 50);
    EXPECT_LE(bottomOf(*stage.findText(words)->asComponent()), alert->buttonsList()->localToGlobal({}).y);
    // The centred position is rounded to a whole number, with halves going up.
    EXPECT_EQ(alert->y(), std::floor((480 - alert->height()) / 2 + 0.5));
}

TEST_F(Alerts, ScrollATextThatIsHigherThanTheScreen) {
    std::string words;
    for (int i = 0; i < 400; ++i) words += "word ";
    auto alert = show(MobileAlert::create(words));
    // 2000 characters need more height than there is, so the alert keeps 16 free above and below:
    // 480 - 32 = 448.
    EXPECT_EQ(alert->height(), 480 - 2 * 16);
    EXPECT_EQ(alert->y(), 16);

    const auto& text = *stage.findText(words)->asComponent();
    const double buttonsTop = alert->buttonsList()->localToGlobal({}).y;
    // The label has its full height and reaches past the screen before scrolling. Afterwards its
    // end must lie above the buttons, so that the last words can be read.
    EXPECT_GT(bottomOf(text), 480);
    stage->wheel({160, 240}, -100);
    stage.frame();
    EXPECT_LE(bottomOf(text), buttonsTop);
}

}  // namespace
}  // namespace ui
