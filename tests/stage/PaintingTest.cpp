#include <gmock/gmock.h>

#include "stage/Bitmap.h"
#include "stage/TestStage.h"

namespace stage {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

std::shared_ptr<DisplayObject> box(Rect place, Colour colour) {
    auto result = make<DisplayObject>();
    result->setPosition(place.origin());
    result->graphics().fill(colour);
    result->graphics().rect({0, 0, place.width, place.height});
    result->graphics().endFill();
    return result;
}

struct PaintingTest : testing::Test {
    TestStage stage;
    std::shared_ptr<Group> page = stage.show(make<Group>());
    std::shared_ptr<DisplayObject> red = box({10, 10, 20, 20}, 0xFF0000), green = box({200, 200, 20, 20}, 0x00FF00);

    PaintingTest() {
        page->addChild(red);
        page->addChild(green);
        stage.settle();
    }
};

TEST_F(PaintingTest, PaintsOnlyWhatChanged) {
    red->setX(12);
    stage.frame();
    EXPECT_THAT(stage.surface.rectangles, ElementsAre(Rect{9, 9, 24, 22}));
    EXPECT_THAT(stage.surface.lines, Contains("fill ff0000"));
    EXPECT_THAT(stage.surface.lines, Not(Contains("fill 00ff00")));

    green->setAlpha(0);
    red->setVisible(false);
    stage.frame();
    EXPECT_EQ(stage.surface.rectangles.size(), 2);
    green->setX(100);  // nobody sees it
    stage.frame();
    EXPECT_THAT(stage.surface.rectangles, IsEmpty());

    green->setAlpha(1);
    page->removeChild(*red);
    stage.frame();
    EXPECT_THAT(stage.surface.rectangles, ElementsAre(Rect{99, 199, 22, 22}));
    EXPECT_FALSE(stage.loop.wantsFrame());
}

TEST_F(PaintingTest, AnErrorInOneDrawingLosesNoChangeOfTheOthers) {
    struct Faulty final : DisplayObject {
        using DisplayObject::drawingChanged;
        void redraw() override { throw std::runtime_error("it cannot be drawn"); }
    };
    const auto faulty = make<Faulty>();
    page->addChild(faulty);
    stage.settle();
    red->setX(50);
    faulty->drawingChanged();
    EXPECT_THROW(stage.frame(), std::runtime_error);
    stage.settle();
    EXPECT_THAT(stage.surface.lines, Contains("fill ff0000"));
    red->setX(60);
    stage.frame();
    EXPECT_THAT(stage.surface.lines, Contains("fill ff0000"));
}

TEST_F(PaintingTest, AMovedLayerKeepsItsRevision) {
    struct Revisions final : base::Surface {
        void begin(const Rect&) override {}
        bool push(const base::Layer& layer) override {
            seen[layer.serial] = layer.revision;
            return true;
        }
        void draw(const Drawing&) override {}
        void pop() override {}
        void end() override {}
        std::map<std::uint64_t, std::uint64_t> seen;
    } surface;
    stage->setSurface(&surface);
    stage.frame();
    const auto before = surface.seen;
    page->setX(5);
    page->setAlpha(0.5);
    page->setClip(Rect{0, 0, 100, 100});
    stage.frame();
    EXPECT_EQ(surface.seen.at(page->serial()), before.at(page->serial()));
    red->setX(0);
    stage.frame();
    EXPECT_NE(surface.seen.at(page->serial()), before.at(page->serial()));
    EXPECT_EQ(surface.seen.at(red->serial()), before.at(red->serial()));
    stage->setSurface(nullptr);
}

TEST_F(PaintingTest, LaterChangesDoNotReachASnapshot) {
    page->setClip(Rect{0, 0, 100, 100});
    auto snapshot = page->snapshot(1);
    ASSERT_TRUE(snapshot);
    EXPECT_EQ(snapshot->bounds, (Rect{9, 9, 22, 22}));
    red->graphics().clear();
    page->removeChild(*green);
    EXPECT_THAT(DrawingText::of(snapshot->image.picture->root), Contains("fill ff0000"));
    EXPECT_FALSE(page->snapshot());  // nothing is left to see

    auto picture = stage.show(make<Bitmap>(*snapshot));
    EXPECT_EQ(picture->width(), 22);
    EXPECT_THAT(stage.drawing(*picture), ElementsAre("image snapshot 0 0 22 22"));
}

TEST_F(PaintingTest, AMissingImageIsSeen) {
    stage.images["there"] = {8, 9};
    EXPECT_EQ(stage.show(make<Bitmap>(Image{"there", nullptr}))->height(), 9);
    EXPECT_THAT(stage.drawing(*stage.show(make<Bitmap>(Image{"missing", nullptr}))), Contains("rect 0 0 16 16"));
}

}  // namespace
}  // namespace stage
