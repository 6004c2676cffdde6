/*
 * Checks the drawing helpers by comparing the recorded drawing commands as text, or by comparing
 * computed points. One part covers dashed lines: their rhythm across joints, their cost on huge
 * lengths and their end on bad input. Another covers clipping, projection and intersection, and
 * the rest covers text formats and colours. The fixture draws into the graphics of a fresh layer,
 * and a test that draws twice sees both results in one list.
 */
#include "chart/paint/DrawUtils.h"

#include <gmock/gmock.h>

#include <cmath>

#include "base/Context.h"
#include "chart/Plot.h"
#include "chart/paint/ColorUtils.h"
#include "chart/paint/FontUtils.h"
#include "indicators/LineStyle.h"
#include "stage/DisplayObject.h"
#include "stage/fakes/DrawingText.h"

namespace chart {
namespace {

using base::Point;
using indicators::LineStyle;
using testing::ElementsAre;

class DrawUtilsTest : public testing::Test {
protected:
    std::vector<std::string> drawn() {
        return target.empty() ? std::vector<std::string>() : stage::DrawingText::of(*target.drawing());
    }

    base::Context context;
    std::shared_ptr<stage::DisplayObject> layer = stage::make<stage::DisplayObject>();
    // A reference into the layer, which has to be declared first and live as long.
    stage::Graphics& target = layer->graphics();
};

TEST_F(DrawUtilsTest, DashesRunOnAcrossTheJointsOfAPolyline) {
    const auto dashes = DrawUtils::styleToPattern(LineStyle::Dash);
    const auto state = DrawUtils::drawPatternLine(target, {0, 0}, {30, 0}, dashes);
    // The returned state carries the place in the pattern. A dash is 18.75 long and a gap 6.25, so
    // the first line ends 5 into its second dash. The next line draws the remaining 13.75, leaves
    // the gap up to 20 and begins again.
    DrawUtils::drawPatternLine(target, {30, 0}, {30, 25}, dashes, state);
    EXPECT_THAT(drawn(), ElementsAre("move 0 0", "line 18.75 0", "move 25 0", "line 30 0", "move 30 0",
                                     "line 30 13.75", "move 30 20", "line 30 25"));
}

TEST_F(DrawUtilsTest, ALongDashedLineCostsOnlyWhatIsVisibleAndKeepsItsRhythm) {
    DrawUtils::drawPatternLine(target, {-8e9 - 2, 5}, {8e9, 5}, {LinePattern::DOTTED, 8}, {},
                               base::Rect{0, 0, 12, 10});
    // Walking the pattern from the far start would take a thousand million steps to reach the
    // rectangle. The start at -8e9 - 2 puts dashes at -2 to 2 and at 6 to 10, so two dashes, four
    // commands, are left. The tolerance allows for rounding at such large coordinates.
    ASSERT_EQ(target.drawing()->size(), 4u);
    EXPECT_NEAR(std::get<base::draw::LineTo>(target.drawing()->at(1)).to.x, 2, 1e-3);
    EXPECT_NEAR(std::get<base::draw::MoveTo>(target.drawing()->at(2)).to.x, 6, 1e-3);
}

TEST_F(DrawUtilsTest, EveryLineEnds) {
    for (const double far : {0.0, 1e300, HUGE_VAL, std::nan("")}) {
        for (const PatternDescription& dashes : {PatternDescription{LinePattern::DASHED, 0},
                                                 {LinePattern::DASHED, -5},
                                                 {LinePattern(1, {0, 0}), 8},
                                                 {LinePattern(1, {9, -3}), 8},
                                                 {LinePattern::DOTTED, 8}})
            DrawUtils::drawPatternLine(target, {0, 0}, {far, far}, dashes, {}, base::Rect{0, 0, 100, 100});
    }
    EXPECT_LT(drawn().size(), 100u);
}

TEST_F(DrawUtilsTest, GapsWidenWithTheLine) {
    const auto dots = DrawUtils::styleToPattern(LineStyle::Dot, 2);
    EXPECT_THAT(std::vector(dots.pattern.pattern().begin(), dots.pattern.pattern().end()), ElementsAre(3, 5));
    EXPECT_EQ(dots.patternLength, 9);
    EXPECT_TRUE(DrawUtils::styleToPattern(LineStyle::None).pattern.isSolid());
    EXPECT_EQ(LinePatternUtils::GetLinePatternByType(2), LinePattern::DOTTED);
    // A type without a pattern gives an empty optional, not a default pattern.
    EXPECT_EQ(LinePatternUtils::GetLinePatternByType(5), std::nullopt);
}

TEST_F(DrawUtilsTest, OnlyLinesThatReachFarOutAreClipped) {
    Plot plot(10, {.height = 100});
    const struct {
        Point a, b, clippedA, clippedB;
    } cases[] = {
        {{0, -50}, {10, 150}, {0, -50}, {10, 150}},
        {{0, -150}, {20, 50}, {15, 0}, {20, 50}},
        {{0, 300}, {40, -100}, {20, 100}, {30, 0}},
        {{7, -500}, {7, 500}, {7, 0}, {7, 100}},
    };
    // The loop copies each case because clipLine changes the points in place. Ends 50 pixels
    // outside stay as they are. For the second case the line rises 10 in y per x, so from (0,
    // -150) it meets y = 0 at x = 15. In the third case both ends are cut, at y = 100 and y = 0.
    for (auto each : cases) {
        DrawUtils::clipLine(each.a, each.b, plot.converter);
        EXPECT_EQ(std::pair(each.a, each.b), std::pair(each.clippedA, each.clippedB));
    }
    DrawUtils::drawLine(target, {1, 200}, {2, 300}, plot.converter);
    EXPECT_TRUE(target.empty());
}

TEST_F(DrawUtilsTest, CutsASegmentToARectangle) {
    const base::Rect box{0, 0, 10, 10};
    Point a{-10, 5}, b{20, 5};
    EXPECT_TRUE(DrawUtils::validateLine(box, a, b));
    EXPECT_EQ(std::pair(a, b), std::pair(Point{0, 5}, Point{10, 5}));
    // The points were overwritten by the cut above and need new values.
    a = {-10, 20}, b = {20, 20};
    EXPECT_FALSE(DrawUtils::validateLine(box, a, b));
    // A segment that lies wholly inside crosses no edge and so does not count as an intersection.
    EXPECT_FALSE(DrawUtils::hasRectIntersection({2, 2}, {8, 8}, box));
}

TEST_F(DrawUtilsTest, ProjectsAndIntersects) {
    EXPECT_EQ(DrawUtils::getPointLineProjection({30, 10}, {0, 0}, {10, 10}, true, false), Point(10, 10));
    // The foot on the diagonal is (20, 20), since (30 + 10) / 2 = 20. With the first flag set it
    // is held at the end (10, 10). With the second set it may run past the end but is held at the
    // begin, as the next check shows.
    EXPECT_EQ(DrawUtils::getPointLineProjection({30, 10}, {0, 0}, {10, 10}, false, true), Point(20, 20));
    EXPECT_EQ(DrawUtils::getPointLineProjection({3, -4}, {5, 0}, {5, 10}, false, true), Point(5, 0));
    // The lines are taken as endless: (4, 4) lies beyond the points given for either. Parallel
    // lines, as in the next check, have no result.
    EXPECT_EQ(DrawUtils::getLinesIntersection({0, 0}, {1, 1}, {4, 0}, {4, 1}), Point(4, 4));
    EXPECT_EQ(DrawUtils::getLinesIntersection({0, 0}, {1, 1}, {0, 1}, {2, 3}), std::nullopt);
}

TEST_F(DrawUtilsTest, HandlesGrowWithTheirLine) {
    DrawUtils::drawBullet(target, {20, 20}, 4);
    DrawUtils::drawBullet(target, {20, 20}, 1, true, false);
    EXPECT_THAT(drawn(), ElementsAre("rect 15 15 9 9", "rect 18.5 20 4 4"));
}

TEST(FontUtilsTest, ReadsWhatTheTextHasAndKeepsTheRest) {
    const std::pair<std::string_view, std::string_view> cases[] = {
        {"Arial ; 12; bold ITALIC", "Arial; 12; Bold Italic"},
        {"Arial; 12px", "Arial; 12; Bold"},
        {"Arial; x; Regular", "Arial; 16; Regular"},
        {"Arial; 99999999; Italic", "Arial; 16; Italic"},
        {"", "Roboto; 16; Bold"},
    };
    for (const auto& [text, expected] : cases) {
        // Each case starts from the defaults with a bold weight, so whatever the text leaves out
        // or gives unreadably shows up as 16 or Bold. A style that is present replaces the old one
        // completely: Italic alone drops the bold.
        base::TextFormat format{.weight = 700};
        FontUtils::updateTextFormat(text, format);
        EXPECT_EQ(FontUtils::convertTextFormatToString(format), expected);
    }
}

TEST(ColorUtilsTest, WritesAndShadesColours) {
    EXPECT_EQ(ColorUtils::toHtml(0x0A0B0C), "#0a0b0c");
    // Brightening moves each channel towards 255 and cuts off fractions: 0 becomes 127 (7F) and 1
    // becomes 128 (80). A negative amount scales towards black, so 0x64 becomes 0x32.
    EXPECT_EQ(ColorUtils::brighten(0xFF0001, 0.5), 0xFF7F80u);
    EXPECT_EQ(ColorUtils::brighten(0x640A00, -0.5), 0x320500u);
}

}  // namespace
}  // namespace chart
