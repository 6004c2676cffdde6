#include <gmock/gmock.h>

#include "stage/FocusManager.h"
#include "stage/TestStage.h"
#include "stage/controls/Button.h"
#include "stage/controls/ToggleButton.h"

namespace stage {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Writes down what happens to it.
class Diary : public Component {
public:
    Diary(std::string name, std::vector<std::string>& lines) : lines(lines), name(std::move(name)) {
        for (auto type : {addedToStage, initialize, creationComplete, removedFromStage, removed}) {
            keep(subscribe(type, [this](base::Event& event) { write(std::string(event.type())); }));
        }
    }
    void write(const std::string& what) { lines.push_back(name + " " + what); }

    std::function<void()> whileCreating, whileCommitting, whileDrawing;
    std::vector<std::string>& lines;
    std::string name;
    Size size{10, 10};

protected:
    void createChildren() override {
        write("creates");
        if (whileCreating) whileCreating();
    }
    void commitProperties() override {
        write("commits");
        if (whileCommitting) whileCommitting();
    }
    void measure() override {
        write("measures");
        setMeasuredSize(size.width, size.height);
    }
    void updateDisplayList(double, double) override {
        write("draws");
        if (whileDrawing) whileDrawing();
    }
};

TEST(LifecycleTest, IsCreatedWhenAddedAndCompleteWithTheFirstFrame) {
    TestStage stage;
    std::vector<std::string> lines;
    auto outer = make<Diary>("outer", lines), inner = make<Diary>("inner", lines),
         late = make<Diary>("late", lines);
    outer->addChild(inner);
    outer->whileCreating = [&] { outer->addChild(late); };
    stage.application->addElement(outer);
    EXPECT_THAT(lines, ElementsAre("outer addedToStage", "inner addedToStage", "outer creates", "late addedToStage",
                                   "late creates", "late initialize", "inner creates", "inner initialize",
                                   "outer initialize"));
    lines.clear();
    stage.frame();
    EXPECT_THAT(lines, ElementsAre("outer commits", "inner commits", "late commits", "inner measures",
                                   "late measures", "outer measures", "outer draws", "inner draws", "late draws",
                                   "inner creationComplete", "late creationComplete", "outer creationComplete"));
    lines.clear();
    auto parent = outer->parent();
    auto leaving = outer->subscribe(removed, [&](base::Event&) { EXPECT_EQ(outer->parent(), parent); });
    stage.application->removeElement(*outer);
    EXPECT_THAT(lines, ElementsAre("outer removedFromStage", "inner removedFromStage", "late removedFromStage",
                                   "outer removed"));
    EXPECT_EQ(inner->stage(), nullptr);
}

TEST(LifecycleTest, DeferredCallsSeeFinishedSizesAndOneFrameLaterIsExact) {
    TestStage stage;
    std::vector<std::string> lines;
    auto one = make<Diary>("one", lines);
    one->callLater([&] { one->write("was called at width " + std::to_string(static_cast<int>(one->width()))); });
    stage.advance(50);
    EXPECT_THAT(lines, IsEmpty());  // it waits for the display

    stage.application->addElement(one);
    one->callLater([&] { one->callLater([&] { one->write("was called a frame later"); }); });
    lines.clear();
    stage.frame();
    EXPECT_EQ(lines.back(), "one was called at width 10");
    lines.clear();
    stage.frame();
    EXPECT_THAT(lines, ElementsAre("one was called a frame later"));
    EXPECT_FALSE(stage.loop.wantsFrame());
}

TEST(LifecycleTest, ValidatesAtOnceWithoutNotices) {
    TestStage stage;
    std::vector<std::string> lines;
    auto one = make<Diary>("one", lines);
    one->validateNow();
    EXPECT_THAT(lines, ElementsAre("one commits"));  // without skin and styles there is nothing to lay out
    stage.application->addElement(one);
    lines.clear();
    one->validateNow();
    EXPECT_THAT(lines, ElementsAre("one commits", "one measures", "one draws"));
    EXPECT_EQ(one->width(), 10);
    stage.frame();
    EXPECT_EQ(lines.back(), "one creationComplete");

    lines.clear();
    one->whileCommitting = [&] { one->validateNow(); };  // it is in the middle of it
    one->invalidateProperties();
    stage.frame();
    EXPECT_THAT(lines, ElementsAre("one commits"));
}

TEST(LifecycleTest, RedrawingFromADrawingStopsAndResizingForEverShows) {
    TestStage stage;
    std::vector<std::string> lines;
    auto canvas = stage.show(make<Diary>("canvas", lines));
    canvas->whileDrawing = [&] { canvas->invalidateDisplay(); };
    canvas->invalidateDisplay();
    stage.settle();

    canvas->whileDrawing = [&] {
        ++canvas->size.height;
        canvas->invalidateSize();
    };
    canvas->invalidateDisplay();
    for (int i = 0; i < 10; ++i) stage.frame();  // each frame is bounded
    EXPECT_TRUE(stage.loop.wantsFrame());
    EXPECT_THAT(stage->waitingFor(), testing::Contains(testing::HasSubstr("Diary is marked")));
}

TEST(LifecycleTest, AnErrorIsReportedOnceAndTheRestKeepsWorking) {
    TestStage stage;
    std::vector<std::string> lines;
    auto broken = stage.show(make<Diary>("broken", lines)), sound = stage.show(make<Diary>("sound", lines));
    broken->whileCommitting = [] { throw std::runtime_error("broken"); };
    broken->invalidateProperties();
    sound->invalidateProperties();
    EXPECT_THROW(stage.frame(), std::runtime_error);
    lines.clear();
    stage.settle();
    EXPECT_THAT(lines, ElementsAre("sound commits"));
}

TEST(LifecycleTest, AListenerMayDestroyItsOwnPage) {
    TestStage stage;
    auto page = make<SkinnableContainer>();
    auto close = make<Button>();
    close->setLabel("Close");
    page->addElement(close);
    std::weak_ptr<Component> gone = page;
    page->keep(page->subscribe(click, [&](PointerEvent&) {
        stage.application->removeElement(*page);
        page.reset();
        close.reset();
        EXPECT_FALSE(gone.expired());  // until the event is over
    }));
    stage.show(page);
    stage.tap(*close);
    EXPECT_TRUE(gone.expired());
}

TEST(LifecycleTest, AListenerMayWriteThePropertyAgain) {
    TestStage stage;
    auto toggle = stage.show(make<ToggleButton>());
    std::vector<bool> seen;
    auto commits = toggle->subscribe(valueCommit, [&](base::Event&) {
        seen.push_back(toggle->selected());
        toggle->setSelected(false);  // not today
    });
    stage.tap(*toggle);
    EXPECT_THAT(seen, ElementsAre(true, false));
    EXPECT_FALSE(toggle->selected());
}

TEST(LifecycleTest, AControlThatAnotherPageTakesLeavesTheFirstAtOnce) {
    TestStage stage;
    auto before = stage.show(make<SkinnableContainer>()), after = stage.show(make<SkinnableContainer>());
    auto chart = make<Button>();
    before->addElement(chart);
    after->addElement(chart);
    EXPECT_EQ(chart->parent(), after->contentGroup());
    EXPECT_EQ(before->contentGroup()->children().size(), 0u);
    before->removeElement(*chart);  // it comes too late
    EXPECT_EQ(chart->parent(), after->contentGroup());
}

TEST(LifecycleTest, WorksOnWhileNothingIsPainted) {
    TestStage stage;
    auto button = stage.show(make<Button>());
    stage->setSurface(nullptr);
    bool called = false;
    button->callLater([&] { called = true; });
    button->setLabel("Longer");
    stage.frame();
    EXPECT_TRUE(called);
    EXPECT_GT(button->width(), 0);
}

TEST(LifecycleTest, TheStageCanBeDestroyedWithWorkPending) {
    auto called = std::make_shared<bool>(false);
    {
        TestStage stage;
        auto button = stage.show(make<Button>());
        Hold lock = stage->lock();
        button->callLater([called] { *called = true; });
        Animation animation(*stage, 100);
        animation.animate(0, 1, [called](double) { *called = true; });
        stage->popups().add(make<Button>(), nullptr, true);
        animation.play();
    }
    EXPECT_FALSE(*called);
    EXPECT_EQ(called.use_count(), 1);
}

}  // namespace
}  // namespace stage
