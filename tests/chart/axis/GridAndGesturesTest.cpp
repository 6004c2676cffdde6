/*
 * Tests the grid, the cross cursor and pinch zooming on the plain canvas of the axis fixture. The
 * grid takes its coordinates from the axes, so these are painted first and the grid is drawn after
 * them. The cursor and the pinch are driven by simulated pointers, and their effect is read from
 * the tags, the drawings or the converter. Expected numbers rest on the fixture's window, in which
 * a bar is 8 pixels wide.
 */
#include <set>

#include "chart/axis/AxisFixture.h"
#include "chart/axis/CrossCursor.h"
#include "chart/axis/Grid.h"
#include "chart/axis/PinchZoomController.h"

namespace chart {
namespace {

using testing::Contains;
using testing::IsEmpty;

class GridTest : public AxisFixture {
protected:
    // The axes must be painted before their coordinates are read, or the grid would get the marks
    // of the previous window.
    void drawGrid() {
        paint();
        grid.setXCoords(canvas->timeAxis->getXCoords());
        grid.setYCoords(canvas->priceAxis->getYCoords());
        grid.draw();
    }
    // Holding a drawing makes its owner record the next one elsewhere, so the same pointer means no redraw.
    std::shared_ptr<const base::Drawing> recorded(std::size_t index) {
        return layer->children()[index]->graphics().drawing();
    }
    std::set<double> columns() {
        std::set<double> result;
        for (const auto& command : *recorded(1)) {
            const auto* line = std::get_if<base::draw::LineTo>(&command);
            // The layer child's own offset is added because a scroll may move the child and leave
            // its drawing alone. Commands that are not lines count as 800 and drop out with
            // anything at or beyond the right edge; the set merges the dashes of one column.
            if (const double x = line ? line->to.x + layer->children()[1]->x() : 800; x < 800) result.insert(x);
        }
        return result;
    }

    std::shared_ptr<stage::DisplayObject> layer = stage::make<stage::DisplayObject>();
    Grid grid{*canvas, layer};
};

TEST_F(GridTest, AScrollMovesTheLinesOntoTheMarksWithoutDrawingThemAgain) {
    drawGrid();
    const auto rows = recorded(0), verticals = recorded(1);
    // A column is 10 bars wide, so the shifts cover a move within a cell, one that adds up to 12
    // bars and passes a cell, and one back beyond the start.
    for (const int shift : {3, 9, -25}) {
        plot().xframe->shift(shift);
        plot().yframe->shift(0.0003 * shift);
        drawGrid();
        const auto& marks = canvas->timeAxis->getXCoords();
        // The last mark is left out to match `columns`, which keeps nothing at 800 or beyond.
        EXPECT_EQ(columns(), std::set(marks.begin(), marks.end() - 1));
        EXPECT_EQ(recorded(0), rows);
        EXPECT_EQ(recorded(1), verticals);
    }
    // Scaling changes the distance between the rows, which moving them cannot reproduce, so a new
    // drawing is expected.
    converter().yscale(1.1);
    drawGrid();
    EXPECT_NE(recorded(0), rows);
}

TEST_F(GridTest, FollowsItsOptions) {
    canvas->settings.setBoolean(ChartViewSettings::SHOW_GRID_BORDER, true);
    drawGrid();
    EXPECT_THAT(screen.drawing(*layer), testing::IsSupersetOf({"rect 0 0 799 399", "move 8 200", "line 12 200"}));
    config::Options::setValue(ChartOptionId::GridColor, 0x123456);
    drawGrid();
    EXPECT_THAT(screen.drawing(*layer), Contains("stroke 123456 0").Times(2));
    config::Options::setValue(ChartOptionId::ShowGrid, false);
    drawGrid();
    // Switching the grid off must also remove the lines drawn before.
    EXPECT_THAT(screen.drawing(*layer), IsEmpty());
}

using CrossCursorTest = AxisFixture;

TEST_F(CrossCursorTest, ShowsThePriceAndTheBarUnderThePointerUntilItIsFixed) {
    const auto cursor = stage::make<CrossCursor>(*canvas);
    canvas->addChild(cursor);
    cursor->redraw();
    // 167 / 8 is 20.9, which falls in bar 320 of the history, and 320 minutes after 10:00 is
    // 15:20. The time is 319.5 because a bar begins half a unit before its index. Halfway down the
    // canvas the price is 1.105.
    screen.press({167, 200});
    cursor->update();
    EXPECT_EQ(cursor->getCurrentTime(), 319.5);
    EXPECT_DOUBLE_EQ(cursor->getCurrentRate(), 1.105);
    EXPECT_EQ(canvas->priceAxis->tags().at(0)->text(), "1.10500");
    EXPECT_EQ(canvas->timeAxis->tags().at(0)->text(), "03/04 15:20");
    EXPECT_THAT(screen.drawing(*cursor), testing::IsSupersetOf({"line 0 5", "line 8 5"}));  // both edges of the bar

    cursor->setFixed(true);
    screen.moveTo({400, 100});
    cursor->update();
    EXPECT_EQ(cursor->getCurrentTime(), 319.5);
}

class PinchTest : public AxisFixture {
protected:
    // The base fixture is complete by now, so the canvas already has its plot, size and place.
    PinchTest() { pinch.initialize(*canvas); }

    PinchZoomController pinch;
};

TEST_F(PinchTest, SpreadingShowsFewerBarsAndKeepsTheBarUnderTheFirstFinger) {
    canvas->autoscale = true;
    screen.press({204, 100});
    screen.press({284, 300}, 2);
    screen.moveTo({292, 390}, 2);  // by exactly one bar
    EXPECT_EQ(converter().xlength(), 100);
    // The fingers go from 80 to 386 pixels apart, nearly five times as far, so well under half of
    // the 100 bars remain. The pixel 204 lies 25.5 bars into the window and must keep its bar.
    for (double x = 310; x < 600; x += 20) screen.moveTo({x, 390}, 2);
    EXPECT_LT(converter().xlength(), 50);
    EXPECT_NEAR(converter().barAt(204), 325, 1);
    // The second finger has also moved down, but with autoscaling on the price range stays as it
    // was.
    EXPECT_NEAR(converter().ylength(), 0.01, 1e-12);

    screen.release(2);
    // Lifting one finger already asks for the vertical fit, while the pinch lasts until the other
    // is up too.
    EXPECT_TRUE(pinch.isZooming());
    EXPECT_EQ(canvas->fits, 1);
    screen.release();
    EXPECT_FALSE(pinch.isZooming());
}

TEST_F(PinchTest, ThePricesBetweenTheFingersStayBetweenThem) {
    screen.press({200, 100});
    screen.press({200, 200}, 2);
    screen.moveTo({200, 300}, 2);
    // The fingers start 100 pixels apart, which is 0.0025. At 200 pixels apart they must still
    // span 0.0025, so the canvas then shows half the range.
    EXPECT_NEAR(converter().fromScreenY(100) - converter().fromScreenY(300), 0.0025, 1e-5);
}

TEST_F(PinchTest, AFingerThatLeavesTheCanvasEndsItButNotOneThatCrossesADrawing) {
    const auto drawing = stage::make<stage::DisplayObject>();
    // Filled, so that the pointer hits the drawing instead of the canvas beneath while it passes
    // from 300 to 350.
    drawing->graphics().fill(0);
    drawing->graphics().rect({300, 0, 50, 400});
    drawing->graphics().endFill();
    canvas->addChild(drawing);
    screen.press({200, 100});
    screen.press({280, 100}, 2);
    screen.moveTo({320, 100}, 2);
    screen.moveTo({380, 100}, 2);
    EXPECT_TRUE(pinch.isZooming());
    // Below the canvas, which ends at 400, but still on the stage.
    screen.moveTo({380, 500}, 2);
    EXPECT_FALSE(pinch.isZooming());
}

TEST_F(PinchTest, AGestureStepGrowsUntilItChangesTheWindow) {
    plot().xframe->scaleCustom(300, 310);
    pinch.onZoomGesture(0.9, false);
    // 10 / 0.9 is only 11.1 bars, yet a single step has to widen the window visibly, here to 20.
    EXPECT_EQ(converter().xlength(), 20);
    // Without a width there is nothing to scale, and the step reports that by returning false.
    converter().setWidth(0);
    EXPECT_FALSE(pinch.scaleStep(2));
}

}  // namespace
}  // namespace chart
