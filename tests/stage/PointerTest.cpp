#include <gmock/gmock.h>

#include "stage/FocusManager.h"
#include "stage/TestStage.h"
#include "stage/controls/Button.h"

namespace stage {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// A filled square that writes down what reaches it.
class Square : public Component {
public:
    Square(std::string id, Rect place, std::vector<std::string>& lines) : mLines(lines) {
        setId(std::move(id));
        setPosition(place.origin());
        graphics().fill(0xFFFFFF, 0);
        graphics().rect({0, 0, place.width, place.height});
        graphics().endFill();
        for (auto type : {touchBegin, touchMove, touchEnd, touchOut})
            keep(subscribe(type, [this](TouchEvent& e) { write(e); }));
        for (auto type : {mouseDown, mouseMove, mouseUp, mouseOut, click, doubleClick, rollOver, rollOut}) {
            keep(subscribe(type, [this](PointerEvent& e) { write(e); }));
        }
    }
    bool takesFocus() const override { return true; }

private:
    void write(PointerEvent& event) {
        if (event.target() == this) mLines.push_back(id() + " " + std::string(event.type()));
    }
    std::vector<std::string>& mLines;
};

struct PointerTest : testing::Test {
    std::shared_ptr<Square> square(std::string id, Rect place) {
        auto result = make<Square>(std::move(id), place, lines);
        layer->addChild(result);
        return result;
    }
    std::vector<std::string> take() { return std::exchange(lines, {}); }

    std::vector<std::string> lines;
    TestStage stage;
    std::shared_ptr<Group> layer = stage.show(make<Group>());
    std::shared_ptr<Square> left = square("left", {0, 0, 50, 50}), right = square("right", {50, 0, 50, 50});
};

TEST_F(PointerTest, TheObjectUnderTheFingerGetsEachStep) {
    stage.press({10, 10});
    EXPECT_THAT(take(), ElementsAre("left touchBegin", "left rollOver", "left mouseDown"));
    stage.moveTo({60, 10});
    EXPECT_THAT(
        take(),  // it can no longer press anything
        ElementsAre("left rollOut", "left touchOut", "right touchMove", "left mouseOut", "right mouseMove"));
    stage.release();
    EXPECT_THAT(take(), ElementsAre("right touchEnd", "right mouseUp"));
    stage.tap(Point{10, 10});
    take();
    stage.tap(Point{10, 10});
    EXPECT_THAT(take(), ElementsAre("left touchBegin", "left rollOver", "left mouseDown", "left touchEnd",
                                    "left mouseUp", "left click", "left doubleClick", "left rollOut"));
}

TEST_F(PointerTest, OnlyTheFirstFingerIsAMouse) {
    std::vector<int> fingers;
    auto begins = layer->subscribe(touchBegin, [&](TouchEvent& event) { fingers.push_back(event.finger); });
    stage.press({10, 10}, 1);
    take();
    stage.press({60, 10}, 2);
    stage.release(2);
    EXPECT_THAT(take(), ElementsAre("right touchBegin", "right touchEnd"));
    stage.cancel(1);
    EXPECT_THAT(take(), ElementsAre("left touchOut", "left mouseOut", "left rollOut"));
    stage.press({10, 10}, 1);
    EXPECT_THAT(fingers, ElementsAre(1, 2, 3));
    take();
    stage->activate(false);  // the window keeps its fingers to itself from now on
    EXPECT_THAT(take(), ElementsAre("left touchOut", "left mouseOut", "left rollOut"));
}

TEST_F(PointerTest, FindsWhoIsMeant) {
    auto cover = square("cover", {0, 0, 50, 50});
    const auto hit = [&](Point point) {
        auto* found = HitTest::find(*stage, point);
        return found ? found->description() : "nothing";
    };
    EXPECT_EQ(hit({10, 10}), cover->description());
    cover->setPointerEnabled(false);
    EXPECT_EQ(hit({10, 10}), left->description());
    cover->setPointerEnabled(true);
    cover->setEnabled(false);  // it still covers
    EXPECT_EQ(hit({10, 10}), layer->description());
    cover->setVisible(false);
    EXPECT_EQ(hit({10, 10}), left->description());
    left->setClip(Rect{0, 0, 5, 5});
    EXPECT_EQ(hit({10, 10}), "nothing");

    auto popup = make<Square>("popup", Rect{200, 200, 10, 10}, lines);
    stage->popups().add(popup, nullptr, true);
    EXPECT_EQ(hit({60, 10}), "nothing");  // the stage itself
    stage->popups().remove(*popup);
    EXPECT_EQ(hit({60, 10}), right->description());
}

TEST_F(PointerTest, APressMovesTheFocusAfterItsMouseDown) {
    std::vector<std::string> order;
    auto out = left->subscribe(focusOut, [&](FocusEvent&) { order.push_back("focusOut"); });
    auto down = right->subscribe(mouseDown, [&](PointerEvent&) { order.push_back("mouseDown"); });
    auto clicked = right->subscribe(click, [&](PointerEvent&) { order.push_back("click"); });
    stage.tap(Point{10, 10});
    EXPECT_EQ(stage->focus().focused(), left.get());
    stage.tap(Point{60, 10});
    EXPECT_THAT(order, ElementsAre("mouseDown", "focusOut", "click"));
    right->setVisible(false);
    stage.frame();
    EXPECT_EQ(stage->focus().focused(), nullptr);
}

TEST_F(PointerTest, CaptureOnTheStageCanTakeAnEventAway) {
    auto swipe = stage->subscribe(mouseUp, [](PointerEvent& event) { event.stopAtOnce(); },
                                  {.priority = 1000, .capture = true});
    auto never = stage->subscribe(mouseUp, [](PointerEvent&) { ADD_FAILURE(); }, {.priority = 1, .capture = true});
    stage.press({10, 10});
    take();
    stage.release();
    EXPECT_THAT(take(), ElementsAre("left touchEnd", "left click", "left rollOut"));
}

TEST_F(PointerTest, ALockedApplicationReceivesNoInput) {
    int backs = 0;
    auto back = stage->subscribe(backPressed, [&](base::Event&) { ++backs; });
    {
        Hold first = stage->lock(), second = stage->lock();
        first.end();
        stage.tap(Point{10, 10});
        stage.back();
        EXPECT_THAT(take(), IsEmpty());
    }
    stage.back();
    EXPECT_EQ(backs, 1);
    EXPECT_TRUE(stage.application->enabled());
}

}  // namespace
}  // namespace stage
