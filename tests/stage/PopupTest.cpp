#include <gmock/gmock.h>

#include "stage/FocusManager.h"
#include "stage/TestStage.h"
#include "stage/controls/Button.h"
#include "stage/text/TextInput.h"

namespace stage {
namespace {

using testing::ElementsAre;

struct PopupTest : testing::Test {
    static std::shared_ptr<Button> button(const char* label, double width, double height) {
        auto result = make<Button>();
        result->setLabel(label);
        result->setWidth(width);
        result->setHeight(height);
        return result;
    }
    TestStage stage;
    std::shared_ptr<Button> page = stage.show(button("Page", 320, 200));
};

TEST_F(PopupTest, OnlyAModalOneKeepsTheFingerFromWhatLiesBeneath) {
    int clicks = 0, outside = 0;
    auto clicked = page->subscribe(click, [&](PointerEvent&) { ++clicks; });
    auto pressed = stage->subscribe(mouseDown, [&](PointerEvent& event) { outside += event.target() == &*stage; });
    auto pad = button("7", 60, 40);
    for (const bool modal : {false, true}) {
        SCOPED_TRACE(modal);
        stage->popups().add(pad, nullptr, modal);
        EXPECT_EQ(stage->popups().modalCount(), modal);
        stage->popups().center(*pad);
        stage.frame();
        stage.tap(Point{10, 10});
        EXPECT_EQ(clicks, 1);  // the first time only
        EXPECT_EQ(outside, modal);
        stage.tap(*pad);
        stage->popups().remove(*pad);
    }
}

TEST_F(PopupTest, ANumberPadTypesForTheFieldAndADialogTakesTheFocus) {
    auto field = stage.show(make<TextInput>());
    field->setPosition({0, 300});
    stage.tap(*field);
    auto pad = button("7", 60, 40);
    stage->popups().add(pad, nullptr, false);
    stage.frame();
    stage.tap(*pad);
    EXPECT_EQ(stage->focus().focused(), field.get());
    stage->popups().add(button("OK", 60, 40), nullptr, true);
    EXPECT_EQ(stage->focus().focused(), nullptr);
}

TEST_F(PopupTest, StaysUsableWhileTheApplicationIsLocked) {
    const Hold lock = stage->lock();
    auto answer = button("OK", 61, 40);
    int answers = 0;
    auto clicked = answer->subscribe(click, [&](PointerEvent&) { ++answers; });
    stage->popups().add(answer, page.get(), true);
    stage->popups().center(*answer);
    EXPECT_EQ(answer->position(), (Point{130, 80}));  // over its owner, on whole pixels: 129.5 goes up
    stage.tap(*answer);
    EXPECT_EQ(answers, 1);
    EXPECT_FALSE(stage.application->enabled());
}

// A page may take some frames until it has its new layout.
TEST_F(PopupTest, LiesWhereItWouldIfItHadBeenOpenedInTheWindowAsItIsNow) {
    auto answer = button("OK", 60, 40);
    stage->popups().add(answer, page.get(), true);
    stage->popups().center(*answer);
    auto resized = stage->subscribe(
        resize, [&](base::Event&) { page->callLater([&] { page->callLater([&] { page->setMaxWidth(200); }); }); });
    for (const double width : {900, 300, 400}) stage->resize({width, 480});
    stage.settle();
    EXPECT_EQ(answer->position(), (Point{70, 80}));
    answer->setWidth(100);
    stage.settle();
    EXPECT_EQ(answer->position(), (Point{50, 80}));
}

TEST_F(PopupTest, MayCloseItselfWhileAllAreClosed) {
    std::vector<std::string> closed;
    for (const char* name : {"first", "second", "third"}) {
        auto popup = button(name, 60, 40);
        popup->keep(popup->subscribe(removed, [&, name](base::Event&) { closed.emplace_back(name); }));
        stage->popups().add(popup, nullptr, false);
    }
    auto all = stage->popups().popups();
    auto together = all[2]->subscribe(removed, [&](base::Event&) { all[1]->removeFromParent(); });
    for (auto each = all.rbegin(); each != all.rend(); ++each) stage->popups().remove(**each);
    EXPECT_THAT(closed, ElementsAre("third", "second", "first"));
    EXPECT_TRUE(stage->popups().popups().empty());
}

}  // namespace
}  // namespace stage
