#include <gmock/gmock.h>

#include "base/Record.h"
#include "stage/FocusManager.h"
#include "stage/TestStage.h"
#include "stage/controls/Button.h"
#include "stage/controls/List.h"
#include "stage/controls/Scroller.h"
#include "stage/layouts/VerticalLayout.h"
#include "stage/navigation/View.h"
#include "stage/navigation/ViewNavigator.h"
#include "stage/text/TextInput.h"

namespace stage {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class TapGuardTest : public testing::Test {
protected:
    std::shared_ptr<Button> button(std::string label, Rect place = {0, 0, 100, 100}) {
        auto result = make<Button>();
        result->setLabel(label);
        result->setWidth(place.width);
        result->setHeight(place.height);
        result->setPosition(place.origin());
        result->keep(result->subscribe(click, [this, button = result.get()](PointerEvent&) {
            clicked.push_back(button->label());
            if (const auto react = std::exchange(onClick, nullptr)) react();
        }));
        result->keep(result->subscribe(doubleClick, [this](PointerEvent&) { clicked.push_back("double"); }));
        return result;
    }
    std::shared_ptr<Button> onPage(std::shared_ptr<Button> button) {
        layer->addChild(button);
        stage.frame();
        return button;
    }
    std::shared_ptr<Button> inPopup(std::shared_ptr<Button> button) {
        stage->popups().add(button, nullptr, true);
        stage.frame();
        return button;
    }

    // Without looking first.
    void tapAt(Point point, int heldFor = 0) {
        stage.press(point);
        stage.advance(heldFor);
        stage.release();
        stage.frame();
    }
    void tapEvery(int milliseconds, int count, Point point = {50, 50}) {
        for (int i = 0; i < count; ++i) {
            if (i > 0) stage.advance(milliseconds);
            tapAt(point);
        }
    }
    std::vector<std::string> take() { return std::exchange(clicked, {}); }

    std::vector<std::string> clicked;
    std::function<void()> onClick;  // once
    TestStage stage;
    std::shared_ptr<Group> layer = stage.show(make<Group>());
};

TEST_F(TapGuardTest, ATapDoesNotHitWhatANewSizeOfTheWindowHasJustMoved) {
    onPage(button("Buy"));
    stage->resize({480, 320});
    stage.frame();
    tapAt({50, 50});
    EXPECT_THAT(take(), IsEmpty());
    stage.advance(500);
    tapAt({50, 50});
    EXPECT_THAT(take(), ElementsAre("Buy"));
}

TEST_F(TapGuardTest, ASecondTapDoesNotHitWhatTheFirstHasBrought) {
    struct Case {
        int heldFor, pause;
        bool opensPage;
        bool counts;
    };
    for (const auto& [heldFor, pause, opensPage, counts] : {Case{0, 0, false, false},
                                                            {0, 80, false, false},
                                                            {500, 390, false, false},
                                                            {0, 410, false, true},
                                                            {0, 740, true, false},
                                                            {0, 760, true, true}}) {
        SCOPED_TRACE(testing::Message() << heldFor << " " << pause << " " << opensPage);
        const auto beneath = onPage(button("row")), box = onPage(button("Yes"));
        onClick = [&, opensPage = opensPage] {
            layer->removeChild(*box);
            if (opensPage) stage->taps().opensPage();
        };
        tapAt({50, 50}, heldFor);
        stage.advance(pause);
        tapAt({50, 50});
        tapAt({53, 53});
        EXPECT_EQ(take().size(), counts ? 4u : 1u);  // with a double click
        stage.advance(3000);
        layer->removeChildren();
    }
}

// Unless the finger has clearly moved towards the middle of the button there.
TEST_F(TapGuardTest, BeneathAClosedPopupASecondTapCountsAsLateAsOnANewPage) {
    struct Case {
        double from, to;
        int pause;
        bool counts;
    };
    constexpr double middle = 100;
    for (const auto& [from, to, pause, counts] : {Case{70, 70, 740, false},
                                                  {70, 70, 760, true},
                                                  {middle, middle, 740, false},
                                                  {middle, middle + 8, 740, false},
                                                  {middle - 5, middle, 740, false},
                                                  {30, 45, 740, false},
                                                  {middle - 15, middle, 390, false},
                                                  {middle - 15, middle, 410, true}}) {
        SCOPED_TRACE(testing::Message() << from << " " << to << " " << pause);
        const auto submit = onPage(button("Submit", {0, 0, 2 * middle, 100})),
                   item = inPopup(button("item", {0, 0, 2 * middle, 100}));
        onClick = [&] { stage->popups().remove(*item); };
        tapAt({from, 50});
        stage.advance(pause);
        tapAt({to, 50});
        EXPECT_EQ(take().size(), counts ? 2u : 1u);
        stage.advance(3000);
        layer->removeChildren();
    }
}

// The trader has not uncovered it.
TEST_F(TapGuardTest, WhatAppearsAfterAClosedPopupTakesTheTapsOfSomebodyWhoKeepsTapping) {
    const auto first = inPopup(button("Accept"));
    onClick = [&] { stage->popups().remove(*first); };
    tapAt({50, 50});
    stage.advance(50);
    stage->taps().appearedByItself(*inPopup(button("Accept")));
    stage.advance(400);
    tapEvery(450, 2);
    EXPECT_THAT(take(), ElementsAre("Accept", "Accept"));
}

TEST_F(TapGuardTest, AFingerDoesNotAcceptTheOfferThatHasReplacedTheOneItPressed) {
    const auto accept = inPopup(button("Accept"));
    stage.press({50, 50});
    stage.advance(50);
    stage->taps().appearedByItself(*accept);
    stage.advance(800);
    const auto message = inPopup(button("OK"));  // it comes and goes while the finger still rests
    stage->taps().appearedByItself(*message);
    stage->popups().remove(*message);
    stage.release();
    EXPECT_THAT(take(), IsEmpty());
    tapAt({50, 50});  // the second half of a double tap
    EXPECT_THAT(take(), IsEmpty());
    stage.advance(1000);
    tapAt({50, 50});
    EXPECT_THAT(take(), ElementsAre("Accept"));
}

TEST_F(TapGuardTest, SomebodyWhoKeepsTappingGetsThrough) {
    for (const bool closesPopup : {false, true}) {
        SCOPED_TRACE(closesPopup);
        const auto beneath = onPage(button("OK")), above = button("Yes");
        closesPopup ? inPopup(above) : onPage(above);
        onClick = [&] { above->removeFromParent(); };
        tapEvery(300, closesPopup ? 7 : 4);
        EXPECT_THAT(take(), ElementsAre("Yes"));
        stage.advance(300);
        tapAt({50, 50});
        EXPECT_THAT(take(), ElementsAre("OK"));
        stage.advance(3000);
        layer->removeChildren();
    }
}

TEST_F(TapGuardTest, TheSameButtonTakesAllTaps) {
    const auto stepper = onPage(button("+"));
    tapEvery(60, 10);
    EXPECT_EQ(std::ranges::count(take(), "+"), 10);

    onClick = [&] { stepper->setLabel("Submit"); };  // the last page of a wizard
    tapEvery(100, 3);
    EXPECT_THAT(take(), ElementsAre("+"));
}

TEST_F(TapGuardTest, TheNextPageHasTheSameButtonButTheNextBoxAsksSomethingElse) {
    const auto first = onPage(button("Next"));
    onClick = [&] {
        layer->removeChildren();
        layer->addChild(button("Next"));
    };
    tapEvery(200, 2);
    EXPECT_THAT(take(), ElementsAre("Next", "Next"));

    stage.advance(1000);
    const auto box = inPopup(button("Accept"));
    onClick = [&] {
        stage->popups().remove(*box);
        stage->popups().add(button("Accept"), nullptr, true);
    };
    tapEvery(200, 2);
    EXPECT_THAT(take(), ElementsAre("Accept"));
}

TEST_F(TapGuardTest, KeysBesideEachOtherAreTypedAtAnySpeed) {
    const auto eight = onPage(button("8")), five = onPage(button("5", {0, 100, 100, 100}));
    for (const double y : {95, 105, 95}) tapAt({50, y});
    EXPECT_THAT(take(), ElementsAre("8", "5", "8"));
}

// They send nothing.
TEST_F(TapGuardTest, TheTextFieldsOfANewPageTakeTapsSooner) {
    const auto first = onPage(button("Add stop"));
    const auto field = make<TextInput>();
    field->setWidth(100);
    field->setHeight(100);
    onClick = [&] {
        layer->removeChildren();
        layer->addChild(field);
        stage->taps().opensPage();
    };
    tapEvery(390, 2);
    EXPECT_FALSE(stage->focus().focused());
    stage.advance(410);
    tapAt({50, 50});
    EXPECT_EQ(stage->focus().focused(), field.get());
}

TEST_F(TapGuardTest, AFingerThatMovesDoesNotTap) {
    const auto wide = onPage(button("wide", {0, 0, 300, 100}));
    const auto move = [this](double way) {
        stage.press({50, 50});
        stage.moveTo({50 + way, 50});
        stage.moveTo({51, 50});
        stage.release();
        stage.frame();
        return take();
    };
    EXPECT_THAT(move(17), ElementsAre("wide"));
    EXPECT_THAT(move(20), IsEmpty());  // 3 mm

    const auto list = make<List>();
    list->setDataProvider(std::make_shared<base::ObservableList>(
        std::vector<base::ItemRef>{std::make_shared<base::Record>(base::Record{{"label", "row"}})}));
    stage.show(list);
    const auto row = list->rendererAt(0)->component().localToGlobal({100, 5});
    stage.press(row);
    stage.moveTo({row.x - 30, row.y});
    stage.release();
    EXPECT_EQ(list->selectedIndex(), -1);
}

TEST_F(TapGuardTest, AnIgnoredFingerCanStillScroll) {
    auto tall = make<Group>();
    tall->setLayout(std::make_shared<VerticalLayout>());
    for (int i = 0; i < 10; ++i) tall->addChild(button("row"));
    auto scroller = make<Scroller>();
    scroller->setViewport(tall);
    scroller->setHeight(300);
    stage.show(scroller);
    const auto box = inPopup(button("Yes"));
    onClick = [&] { stage->popups().remove(*box); };
    tapAt({50, 50});
    stage.press({50, 50});
    for (const double y : {45, 35, 20, 5}) stage.moveTo({50, y});
    stage.advance(200);
    stage.release();
    EXPECT_EQ(tall->verticalScrollPosition(), 45);
    EXPECT_THAT(take(), ElementsAre("Yes"));
}

TEST_F(TapGuardTest, WhatAppearsByItselfTakesNoInputAtFirst) {
    int enters = 0;
    auto keys = stage->subscribe(keyDown, [&](KeyEvent&) { ++enters; });
    int backs = 0;
    auto back = stage->subscribe(backPressed, [&](base::Event&) { ++backs; });
    const auto beneath = onPage(button("Submit", {0, 0, 300, 100})), box = inPopup(button("OK"));
    const auto tryAll = [&] {
        tapAt({50, 50});
        tapAt({250, 50});  // on the page beneath
        stage->key({.key = Key::enter});
        stage->back();
    };
    stage->taps().appearedByItself(*box);
    stage.advance(700);
    tryAll();
    EXPECT_THAT(take(), IsEmpty());
    EXPECT_EQ(enters + backs, 0);

    stage.advance(100);
    stage->taps().appearedByItself(*box);  // it shows another text now
    tryAll();
    EXPECT_THAT(take(), IsEmpty());

    stage->activate(false);
    stage->taps().appearedByItself(*box);
    stage.advance(5000);
    stage->activate(true);  // only now he can read it
    tryAll();
    EXPECT_THAT(take(), IsEmpty());
    stage.advance(800);
    tryAll();
    EXPECT_THAT(take(), ElementsAre("OK"));
    EXPECT_EQ(enters, 1);
    EXPECT_EQ(backs, 1);
}

TEST_F(TapGuardTest, TapsThatBeganBeforeABoxWasSeenDoNotPressIt) {
    for (const bool tappedBefore : {false, true}) {
        SCOPED_TRACE(tappedBefore);
        const auto beneath = onPage(button("No"));
        if (tappedBefore) tapAt({50, 50});
        stage.advance(3000);
        const auto box = inPopup(button("Log out"));
        stage->taps().appearedByItself(*box);
        stage.advance(200);
        tapEvery(350, 3);
        EXPECT_EQ(std::ranges::count(take(), "Log out"), 0);
        stage.advance(350);
        tapAt({50, 50});
        EXPECT_EQ(std::ranges::count(take(), "Log out"), 1) << "he has seen it by now";
        stage->popups().remove(*box);
        layer->removeChildren();
        stage.advance(3000);
    }
}

// If it comes by itself, the next tap was meant for the page before.
TEST_F(TapGuardTest, APageThatHasArrivedTakesTheNextTapOfTheTraderWhoHasOpenedIt) {
    struct Page : View {
        Page() { setActionBarVisible(false); }
    };
    enum class By { tap, swipe, itself };
    for (const auto by : {By::tap, By::swipe, By::itself}) {
        SCOPED_TRACE(static_cast<int>(by));
        auto navigator = make<ViewNavigator>();
        navigator->setPercentWidth(100);
        navigator->setPercentHeight(100);
        navigator->setFirstView(viewClass<Page>());
        stage.show(navigator);
        stage.advance(3000);
        const auto open = [&] { navigator->push(viewClass<Page>()); };
        if (by == By::tap) tapAt({50, 150});
        if (by == By::swipe) {
            const auto moves = stage->subscribe(touchMove, [&, isOpened = false](TouchEvent&) mutable {
                if (!std::exchange(isOpened, true)) open();
            });
            stage.drag(*navigator, {100, 0});
        } else {
            open();
        }
        stage.frame();
        navigator->activeView()->addElement(button("Submit"));
        stage.advance(350);
        tapAt({50, 50});
        EXPECT_EQ(take().size(), by == By::itself ? 0u : 1u);
        stage.advance(410);
        tapAt({50, 50});
        EXPECT_THAT(take(), ElementsAre("Submit"));
    }
}

}  // namespace
}  // namespace stage
