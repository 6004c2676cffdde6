#include <gmock/gmock.h>

#include "stage/TestStage.h"
#include "stage/controls/CalloutButton.h"

namespace stage {
namespace {

using Position = Callout::Position;
using Arrow = Callout::Arrow;

TEST(CalloutPlacement, TakesTheFirstSideWithRoomAndStaysOnTheScreen) {
    using enum Position;
    struct Case {
        const char* name;
        CalloutPlacement wanted;
        Rect owner;
        Point corner;
        Arrow arrow;
    };
    const Case cases[] = {
        {"right", {after, automatic}, {100, 300, 50, 40}, {160, 220}, Arrow::left},
        {"no room at the right", {after, automatic}, {900, 300, 50, 40}, {590, 220}, Arrow::right},
        {"top edges aligned", {after, start}, {100, 300, 50, 40}, {160, 300}, Arrow::left},
        {"pushed up from the bottom", {after, start}, {100, 650, 50, 40}, {160, 500}, Arrow::left},
        {"below, pushed in from the left", {middle, after}, {0, 0, 50, 40}, {0, 50}, Arrow::up},
        {"no room below", {middle, after}, {475, 600, 50, 40}, {350, 390}, Arrow::down},
        {"no room at either side", {after, automatic}, {0, 0, 1000, 40}, {350, 50}, Arrow::up},
        {"no room anywhere", {}, {0, 0, 1000, 700}, {350, 250}, Arrow::none},
        {"over the owner", {middle, middle}, {475, 300, 50, 40}, {350, 220}, Arrow::none},
    };
    for (const auto& each : cases) {
        const auto placed = each.wanted.place({300, 200}, each.owner, {0, 0, 1000, 700}, 10);
        EXPECT_EQ(placed.corner, each.corner) << each.name;
        EXPECT_EQ(placed.arrow, each.arrow) << each.name;
    }
}

struct CalloutTest : testing::Test {
    CalloutTest() {
        content->setWidth(200);
        content->setHeight(100);
        button->setWidth(60);
        button->setTop(700);
        button->setDropDown([this] {
            auto callout = make<Callout>();
            callout->addElement(content);
            return callout;
        });
        events += button->subscribe(dropDownOpen, [this](base::Event&) { log += "open "; });
        events += button->subscribe(dropDownClose, [this](base::Event&) { log += "close "; });
        stage.show(button);
    }

    TestStage stage{{.width = 1024, .height = 768, .phone = false}};
    std::shared_ptr<Button> content = make<Button>();
    std::shared_ptr<CalloutButton> button = make<CalloutButton>();
    std::string log;
    base::Subscriptions events;
};

TEST_F(CalloutTest, EveryWayOfClosingNotifiesOnce) {
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"second tap", [&] { stage.tap(*button); }},
        {"tap elsewhere", [&] { stage.tap(Point{900, 10}); }},
        {"by itself", [&] { button->callout()->close(); }},
        {"with all others", [&] { Callout::closeAll(stage); }},
        {"back key", [&] { stage.back(); }},
        {"resize", [&] { stage->resize({768, 1024}); }},
        {"button removed", [&] { button->removeFromParent(); }},
    };
    for (const auto& [name, close] : ways) {
        log.clear();
        stage.settle();
        stage.tap(*button);
        stage.tap(*content);
        EXPECT_EQ(log, "open ") << name;
        close();
        EXPECT_EQ(log, "open close ") << name;
        EXPECT_TRUE(stage->popups().popups().empty()) << name;
    }
}

TEST_F(CalloutTest, StaysOnTheScreenWhenItsContentGrows) {
    stage.tap(*button);
    const auto callout = button->callout();
    for (const double height : {400, 2000}) {
        content->setHeight(height);
        stage.settle();
        EXPECT_GT(callout->height(), 400);
        EXPECT_GE(callout->y(), 0);
        EXPECT_LE(callout->y() + callout->height(), 768);
    }
}

TEST_F(CalloutTest, APressInANewerPopupDoesNotCloseIt) {
    stage.tap(*button);
    auto question = make<Button>();
    question->setLabel("OK");
    stage->popups().add(question, nullptr, true);
    stage->popups().center(*question);
    stage.tap(*question);
    EXPECT_EQ(log, "open ");
}

}  // namespace
}  // namespace stage
