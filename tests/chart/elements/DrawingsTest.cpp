// Drawings on a real chart: where they are drawn, what a finger hits, and how a drag changes their settings.
#include <gmock/gmock.h>

#include "chart/commands/ContextMenu.h"
#include "chart/elements/ElementsFixture.h"
#include "chart/elements/Label.h"
#include "chart/elements/labels/TextLabel.h"
#include "chart/elements/shapes/EllipsePainter.h"
#include "chart/paint/SegmentClip.h"
#include "config/options/Options.h"

namespace chart {
namespace {

using base::Point;
using indicators::LineStyle;
using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Not;

struct Drawings : ElementsFixture {
    Drawings() { showChart(); }

    TextLabel* nameLabel() {
        for (const auto& child : layer(ChartElementContainerLayer::TOP_LEVEL).children()) {
            if (auto* label = dynamic_cast<TextLabel*>(child.get())) return label;
        }
        return nullptr;
    }
};

TEST(LineHitTest, ReachesAlongTheSegmentAndAroundItsEnds) {
    const base::Context context;
    const struct {
        Point point, end;
        bool startExtended, endExtended, hit;
    } cases[]{
        {{150, 105}, {200, 100}, false, false, true}, {{150, 106}, {200, 100}, false, false, false},
        {{90, 100}, {200, 100}, false, false, true},  {{210, 100}, {200, 100}, false, false, false},
        {{209, 100}, {200, 100}, false, false, true}, {{400, 103}, {200, 100}, false, true, true},
        {{0, 103}, {200, 100}, false, true, false},   {{0, 103}, {200, 100}, true, false, true},
        {{104, 20}, {100, 0}, false, false, true},    {{100, 150}, {100, 0}, false, true, false},
        {{153, 147}, {200, 200}, false, false, true}, {{154, 146}, {200, 200}, false, false, false},
        {{105, 100}, {100, 100}, false, false, true}, {{106, 100}, {100, 100}, true, true, false},
    };
    for (const auto& c : cases) {
        EXPECT_EQ(Line::hitLineElement(c.point, {100, 100}, c.end, c.startExtended, c.endExtended), c.hit)
            << c.point.x << ", " << c.point.y;
    }
}

TEST_F(Drawings, ATrendLineJoinsTheMiddlesOfItsBarsAndGetsHandlesWhenTapped) {
    const auto [line, settings] = add<GeneralLine, LineSettings>(between(at(100, 100), at(300, 200)));
    const Point start = pixelOf(settings->startDate, settings->startRate);
    const auto segments = drawnSegments();
    ASSERT_EQ(segments.size(), 1u);
    EXPECT_EQ(segments[0].from, start);
    EXPECT_LE(pointDistance(segments[0].to, pixelOf(settings->endDate, settings->endRate)), 1);
    EXPECT_EQ(segments[0].width, 1);

    tap({200, 150});
    EXPECT_EQ(elements().selectedElement(), line);
    EXPECT_EQ(drawnSegments()[0].width, 2);
    EXPECT_THAT(drawnRects(), ElementsAre(base::Rect{start.x - 3, start.y - 3, 5, 5}, testing::_));
    tap({400, 50});
    EXPECT_THAT(drawnRects(), IsEmpty());
}

TEST_F(Drawings, AnExtensionRunsDottedToTheEdge) {
    add<GeneralLine, LineSettings>([&](LineSettings& settings) {
        between(at(100, 100), at(200, 100))(settings);
        settings.isEndExtended = true;
    });
    const auto segments = drawnSegments();
    ASSERT_GT(segments.size(), 20u);
    EXPECT_LT(segments[1].to.x - segments[1].from.x, 4);
    EXPECT_NEAR(segments.back().to.x, converter().width(), 6);
}

TEST_F(Drawings, AnExtendedLineIsDrawnAsLongAsItCrossesTheView) {
    const struct {
        Point start, end;
        bool startExtended, endExtended, seen;
    } cases[]{
        {{-400, 100}, {-200, 150}, false, true, true},  {{-400, 100}, {-200, 150}, true, false, false},
        {{-400, 100}, {900, 200}, false, true, true},   {{900, 100}, {1000, 120}, true, false, true},
        {{300, -900}, {310, -300}, false, true, true},  {{300, -900}, {310, -300}, true, false, false},
        {{-400, 100}, {-200, 400}, false, true, false},
    };
    for (const auto& each : cases) {
        const auto [line, settings] = add<GeneralLine, LineSettings>([&](LineSettings& s) {
            between(at(each.start.x, each.start.y), at(each.end.x, each.end.y))(s);
            s.isStartExtended = each.startExtended;
            s.isEndExtended = each.endExtended;
        });
        const auto isInView = [&](const DrawnSegment& segment) {
            return !SegmentClip(segment.from, segment.to, plotRect(converter())).isEmpty();
        };
        EXPECT_EQ(std::ranges::any_of(drawnSegments(), isInView), each.seen)
            << each.start.x << ", " << each.start.y;

        const Point start = pixelOf(settings->startDate, settings->startRate),
                    way = pixelOf(settings->endDate, settings->endRate) - start;
        const double middle = converter().width() / 2.0, onLine = start.y + way.y * (middle - start.x) / way.x;
        if (std::abs(way.x) > 50) EXPECT_EQ(line->hit(middle, onLine), each.seen) << each.start.x;
        EXPECT_FALSE(line->hit(0, converter().height()));
        elements().removeElement(priceArea(), line);
    }
}

TEST_F(Drawings, ADragMovesTheGrabbedEndOrTheWholeLine) {
    const auto [line, settings] = add<GeneralLine, LineSettings>(between(at(100, 100), at(300, 200)));
    const auto before = *settings;
    drag(pixelOf(before.endDate, before.endRate), 5, -40);
    EXPECT_EQ(settings->startDate, before.startDate);
    EXPECT_EQ(settings->startRate, before.startRate);
    EXPECT_EQ(barOf(settings->endDate), barOf(before.endDate) + 5);
    EXPECT_NEAR(converter().toScreenY(settings->endRate), 160, 1);

    drag({200, 128}, -3, 20);
    EXPECT_EQ(barOf(settings->startDate), barOf(before.startDate) - 3);
    EXPECT_EQ(barOf(settings->endDate), barOf(before.endDate) + 2);
    EXPECT_NEAR(converter().toScreenY(settings->startRate), 120, 1);
}

TEST_F(Drawings, AReadOnlyLineAndALineOutOfViewAreNotHit) {
    const auto [fixed, settings] = add<GeneralLine, LineSettings>(between(at(100, 100), at(300, 100)));
    settings->readOnly = true;
    EXPECT_FALSE(fixed->hit(200, 100));
    const auto away = add<GeneralLine, LineSettings>(between(at(-500, 100), at(-300, 100))).element;
    EXPECT_FALSE(away->hit(0, 0));
}

TEST_F(Drawings, AHorizontalLineMovesOnlyUpAndDownAndItsDefaultNameFollows) {
    const double rate = MathUtils::round(at(0, 150).rate, 5);
    const auto [line, settings] = add<HLine, HorzLineSettings>([&](HorzLineSettings& s) { s.rate = rate; });
    line->resetName();
    EXPECT_EQ(settings->name, "Horizontal line " + priceText(rate));
    EXPECT_THAT(textsOn(*priceArea().getVRule()), Contains(priceText(rate)));

    drag({200, 150}, 7, 30);
    EXPECT_NEAR(converter().toScreenY(settings->rate), 180, 1);
    EXPECT_EQ(line->getName(), "Horizontal line " + priceText(settings->rate));
    line->setName("Support");
    drag({200, 180}, 0, 30);
    EXPECT_EQ(line->getName(), "Support");

    EXPECT_THAT(textsOn(*priceArea().getVRule()), Contains(priceText(settings->rate)));
    elements().removeElement(priceArea(), line);
    EXPECT_THAT(textsOn(*priceArea().getVRule()), Not(Contains(priceText(settings->rate))));
    EXPECT_THAT(drawnSegments(), IsEmpty());
}

TEST_F(Drawings, AVerticalLineCrossesEveryAreaAndStaysWithThePriceArea) {
    const auto date = at(200, 0).date;
    const auto [line, settings] = add<VLine, VertLineSettings>([&](VertLineSettings& s) { s.date = date; });
    auto& oscillatorArea = *addIndicators({config("ATR")})[0]->getArea();
    const double x = pixelOf(date, 0).x;
    for (auto* area : {static_cast<IElementArea*>(&priceArea()), &oscillatorArea}) {
        const auto segments = drawnSegments(area);
        ASSERT_EQ(segments.size(), 1u);
        EXPECT_EQ(segments[0].from, (Point{x, 0}));
        EXPECT_EQ(segments[0].to, (Point{x, area->elementCanvas().canvasComponent().height()}));
    }

    control->setPriceType(prices::PriceType::ASK);
    stage.settle();
    EXPECT_EQ(line->area(), &priceArea());
    line->setName("Vertical line 24/12/31 23:59");  // in another order, on another clock
    drag({x, 20}, 4, 10, &oscillatorArea);
    EXPECT_EQ(barOf(settings->date), barOf(date) + 4);
    EXPECT_EQ(line->getName(), VLine::getDefaultName(settings->date, priceArea()));

    collection.deleteAll();
    stage.settle();
    EXPECT_EQ(control->getAreas().size(), 1u);
    EXPECT_EQ(drawnSegments().size(), 1u);
}

TEST_F(Drawings, ARectangleIsHitOnItsEdgesAndAHandleMayPassTheOppositeCorner) {
    const auto [rectangle, settings] =
        add<RectangleElement, RectangleSettings>(between(at(300, 200), at(100, 100)));
    EXPECT_LT(settings->startDate, settings->endDate);
    EXPECT_GT(settings->startRate, settings->endRate);
    EXPECT_FALSE(rectangle->hit(200, 150));
    tap({200, 100});
    ASSERT_TRUE(rectangle->selected());

    const auto before = *settings;
    drag(pixelOf(settings->endDate, settings->endRate), 2, -150);
    EXPECT_EQ(settings->startDate, before.startDate);
    EXPECT_EQ(barOf(settings->endDate), barOf(before.endDate) + 2);
    EXPECT_EQ(settings->endRate, before.startRate);
    EXPECT_NEAR(converter().toScreenY(settings->startRate), 50, 1);
}

TEST_F(Drawings, TheHandlesOfAShapeAreAsEasyToGrabAsTheEndsOfALine) {
    ChartElementTraits::instance().hitDistanceMarker = 30;
    for (const double width : {300, 60}) {
        const auto [shape, settings] =
            add<RectangleElement, RectangleSettings>(between(at(100, 100), at(100 + width, 140)));
        const auto corner = pixelOf(settings->endDate, settings->endRate);
        tap({corner.x - width / 2, corner.y});
        const double reach = std::min(30.0, (corner.x - pixelOf(settings->startDate, 0).x) / 4);
        EXPECT_TRUE(shape->hit(corner.x + reach - 1, corner.y));
        EXPECT_EQ(shape->getHitPart(0, 0), RectangleElement::PART_BOTTOMRIGHT) << width;
        EXPECT_TRUE(shape->hit(corner.x - width / 2, corner.y));
        EXPECT_EQ(shape->getCursorClass(shape->getHitPart(0, 0)), shape->getCursorClass(noPart))
            << "it moves as a whole";
        elements().removeElement(priceArea(), shape);
    }
}

TEST_F(Drawings, AShapeInTheBackgroundComesToTheTopWhileItIsDragged) {
    add<EllipseElement, EllipseSettings>([&](EllipseSettings& settings) {
        between(at(100, 100), at(300, 200))(settings);
        settings.showInBackground = true;
    });
    using enum ChartElementContainerLayer;
    stage.press(onStage({200, 100}));
    for (const double y : {115, 130}) stage.moveTo(onStage({200, y}));
    EXPECT_TRUE(layer(TOP_LEVEL).visible() && !layer(GRID_LEVEL).visible());
    stage.release();
    EXPECT_TRUE(layer(GRID_LEVEL).visible() && !layer(TOP_LEVEL).visible());
}

TEST_F(Drawings, AShapeWhoseDragIsAbandonedReturnsToItsLayerWithItsCornersInOrder) {
    const auto [rectangle, settings] = add<RectangleElement, RectangleSettings>([&](RectangleSettings& look) {
        between(at(100, 100), at(300, 200))(look);
        look.showInBackground = true;
    });
    tap({200, 100});
    stage.advance(400);
    const auto corner = pixelOf(settings->endDate, settings->endRate);
    stage.press(onStage(corner));
    for (const double y : {120, 50}) stage.moveTo(onStage({corner.x, y}));
    ASSERT_LT(settings->startRate, settings->endRate);

    control->setState(ChartState::RULER);
    stage.release();
    EXPECT_GT(settings->startRate, settings->endRate);
    EXPECT_FALSE(rectangle->isTopLevel());
}

TEST_F(Drawings, ADoubleTapDoesNotEndTheToolWhileADrawingIsBeingPlaced) {
    const auto line = add<GeneralLine, LineSettings>(between(at(100, 100), at(300, 200))).element;
    for (const bool creating : {true, false}) {
        control->setState(ChartState::RULER);
        canvas().selectElement(line);
        line->setIsCreating(creating);
        tap({200, 100});
        stage.tap(onStage({220, 120}));
        EXPECT_EQ(control->getState(), creating ? ChartState::RULER : ChartState::DEFAULT);
    }
}

TEST_F(Drawings, AnEllipseFollowsItsCurveAndEachHandleMovesOneSide) {
    const auto [ellipse, settings] = add<EllipseElement, EllipseSettings>(between(at(100, 100), at(300, 200)));
    const auto box = boxBetween(pixelOf(settings->startDate, settings->startRate),
                                pixelOf(settings->endDate, settings->endRate));
    const auto segments = drawnSegments();
    ASSERT_GT(segments.size(), 30u);
    for (const auto& [from, to, width] : segments)
        EXPECT_LT(*EllipsePainter::getDistanceToEllipse({(from.x + to.x) / 2, (from.y + to.y) / 2}, box), 0.25);
    EXPECT_FALSE(ellipse->hit(box.center().x, box.center().y));
    EXPECT_FALSE(ellipse->hit(box.x, box.y));

    tap({box.center().x, box.y});
    auto expected = *settings;
    drag({box.x, box.center().y}, -4, 25);
    expected.startDate = converter().getXDateByPeriod(barOf(expected.startDate) - 4);
    EXPECT_TRUE(settings->compare(expected));
}

TEST_F(Drawings, AnArrowIsHitAlongItsAxis) {
    ChartElementTraits::instance().hitDistance = 20;
    const auto [arrow, settings] = add<ArrowElement, ArrowSettings>([&](ArrowSettings& s) {
        s.startDate = at(100, 50).date;
        s.startRate = at(100, 50).rate;
        s.size = 30;
        s.direction = ArrowSettings::UP;
    });
    const Point tip = pixelOf(settings->startDate, settings->startRate);
    EXPECT_EQ(drawnSegments()[3].to.y, tip.y + 30) << "the tail lies below the tip";
    EXPECT_TRUE(arrow->hit(tip.x, tip.y + 39));
    EXPECT_TRUE(arrow->hit(tip.x + 9, tip.y));
    EXPECT_FALSE(arrow->hit(tip.x + 10, tip.y));
    EXPECT_FALSE(arrow->hit(tip.x, tip.y - 11));
    settings->direction = "";
    EXPECT_FALSE(arrow->hit(tip.x, tip.y));
}

TEST_F(Drawings, RetracementLevelsLieBetweenTheEndAndTheStartAndCrowdedTextsAreLeftOut) {
    const auto [tool, settings] =
        add<FibonacciRetracement, FibonacciRetracementSettings>([&](FibonacciRetracementSettings& s) {
            between(at(100, 300), at(300, 100))(s);
            s.levels = {{0, true}, {0.5, true}, {0.501, true}, {0.52, true}, {0.8, false}, {1, true}};
            s.showTrendLine = s.isEndExtended = false;
            s.levelLineStyle = LineStyle::Solid;
        });
    std::vector<double> heights;
    for (const auto& segment : drawnSegments()) heights.push_back(segment.from.y);
    EXPECT_THAT(heights, ElementsAre(100, 200, 200, 204, 300));
    const auto text = [&](double y) {
        return " " + priceArea().getVRule()->labelFormatter()->format(at(0, y).rate);
    };
    EXPECT_THAT(textsOn(layer(ChartElementContainerLayer::BOTTOM_LEVEL)),
                ElementsAre("0.000" + text(100), "0.500" + text(200), "1.000" + text(300)));
    EXPECT_TRUE(tool->hit(150, 302));
    EXPECT_FALSE(tool->hit(150, 260));
    EXPECT_FALSE(tool->hit(400, 300));

    settings->levels.push_back({-0.25, true});
    tool->draw();
    EXPECT_THAT(textsOn(layer(ChartElementContainerLayer::BOTTOM_LEVEL)), Contains("-0.250" + text(50)));
}

TEST_F(Drawings, ExpansionLevelsRepeatTheMoveFromTheWavePointWhichIsDraggedAlone) {
    const auto [tool, settings] =
        add<FibonacciExpansion, FibonacciExpansionSettings>([&](FibonacciExpansionSettings& s) {
            between(at(100, 300), at(200, 200))(s);
            s.waveDate = at(300, 250).date;
            s.waveRate = at(300, 250).rate;
            s.levels = {{1, true}};
            s.showTrendLine = false;
        });
    ASSERT_EQ(drawnSegments().size(), 1u);
    EXPECT_EQ(drawnSegments()[0].from.y, 150);

    tap({150, 150});
    const auto before = *settings;
    drag(pixelOf(settings->waveDate, settings->waveRate), 3, 20);
    EXPECT_EQ(barOf(settings->waveDate), barOf(before.waveDate) + 3);
    EXPECT_EQ(settings->endDate, before.endDate);
    EXPECT_EQ(settings->startRate, before.startRate);
    EXPECT_NEAR(drawnSegments().back().from.y, 170, 1);
}

TEST_F(Drawings, ANameLabelIsDraggedAloneAndKeepsItsPlaceWhileTheChartScrolls) {
    const auto [line, settings] = add<GeneralLine, LineSettings>([&](LineSettings& s) {
        between(at(100, 200), at(300, 200))(s);
        s.name = "<b>Line</b> 1";
        s.showLabel = true;
    });
    const auto before = *settings;
    const Point start = pixelOf(settings->startDate, settings->startRate);
    auto& label = *nameLabel();
    EXPECT_EQ(label.text(), "<b>Line</b> 1");
    EXPECT_EQ(label.position(), (Point{start.x, start.y - label.getHeight()}));

    drag(label.position() + Point{20, 5}, 3, 100);
    EXPECT_TRUE(settings->compare(before));
    EXPECT_EQ(label.location(), Location::BOTTOM);
    EXPECT_EQ(drawnSegments()[1].to.y, 200) << "the connector ends on the line";
    drag({450, 20}, 10, 0);
    EXPECT_EQ(label.x(), roundHalfUp(converter().toScreenX(barOf(before.startDate) + 3)));

    config::Options::setValue("chartElementLabelBgColor", 0x102030);
    EXPECT_EQ(label.color(), 0x102030u);
}

TEST_F(Drawings, TheContextMenuShowsAndHidesTheLabelAndRemovesTheDrawing) {
    const auto line = add<GeneralLine, LineSettings>(between(at(100, 200), at(300, 200))).element;
    const auto visibleItems = [&] {
        auto items = line->chartContextMenu()->customItems;
        std::erase_if(items, [](const auto& item) { return !item->visible; });
        return items;
    };
    line->setName("Line 1");
    ASSERT_EQ(visibleItems().size(), 4u);
    EXPECT_THAT(visibleItems()[0]->caption, testing::HasSubstr("Line 1"));
    visibleItems()[2]->select();
    EXPECT_NE(nameLabel(), nullptr);
    visibleItems()[2]->select();
    EXPECT_EQ(nameLabel(), nullptr);
    visibleItems()[1]->select();
    EXPECT_FALSE(elements().containsElements());
    EXPECT_EQ(line->chartContextMenu(), nullptr);
}

TEST_F(Drawings, AFreeLabelIsShownOnlyWhileItFitsAndFollowsTheOptionsUntilItIsChanged) {
    const auto label = std::make_shared<Label>(at(100, 100));
    label->setText("Note");
    elements().addElement(priceArea(), label);
    EXPECT_TRUE(label->hit(110, 105));
    label->setLocation(at(100, converter().height() - 3));
    label->draw();
    EXPECT_THAT(textsOn(layer(ChartElementContainerLayer::BOTTOM_LEVEL)), IsEmpty());

    label->setTextColor(label->getTextColor());
    config::Options::setValue("chartLabelTextColor", 1);
    EXPECT_EQ(label->getTextColor(), 1u);
    label->setTextColor(2);
    config::Options::setValue("chartLabelTextColor", 3);
    EXPECT_EQ(label->getTextColor(), 2u);
}

}  // namespace
}  // namespace chart
