#include <gtest/gtest.h>

#include "stage/TestStage.h"
#include "ui/controls/GridContainer.h"
#include "ui/controls/ImageSeparator.h"

namespace ui {
namespace {

using stage::Align;
using stage::Component;
using Bounds = std::vector<double>;  // x, y, width, height

struct Grid : testing::Test {
    std::shared_ptr<Component> add(const char* id, double width, double height = 20) {
        auto component = stage::make<Component>();
        component->setId(id);
        component->setWidth(width);
        component->setHeight(height);
        grid->addChild(component);
        return component;
    }
    void show(GridLayoutInfo constraints, double width = 400) {
        grid->setConstraints(std::move(constraints));
        grid->setWidth(width);
        if (!grid->parent()) stage.show(grid);
        stage.frame();
    }
    static Bounds boundsOf(const Component& component) {
        return {component.x(), component.y(), component.width(), component.height()};
    }

    stage::TestStage stage{{.density = 160, .width = 800, .height = 480}};
    std::shared_ptr<GridContainer> grid = stage::make<GridContainer>();
};

TEST_F(Grid, WidensColumnsByTheSharesOfTheirRow) {
    const auto a = add("a", 100), b = add("b", 50);
    struct Case {
        std::optional<double> first, second;
        double widthA, widthB;
    };
    constexpr Case cases[] = {{{}, {}, 100, 50}, {{}, 50, 100, 195}, {100, 50, 340, 50}};
    for (const auto& each : cases) {
        show({.horizontalGap = 10,
              .rows = {{.items = {{.componentId = "a", .percentWidth = each.first},
                                  {.componentId = "b", .percentWidth = each.second}},
                        .percentWidth = 100}}});
        EXPECT_EQ(a->width(), each.widthA);
        EXPECT_EQ(b->width(), each.widthB);
        EXPECT_EQ(b->x(), each.widthA + 10);
        EXPECT_EQ(grid->measuredWidth(), 160);
    }
}

TEST_F(Grid, SharesColumnsAndSpansThem) {
    add("a", 100);
    add("b", 50);
    const auto wide = add("wide", 10), last = add("last", 30);
    show({.horizontalGap = 10,
          .verticalGap = 5,
          .padding = {3, 4, 0, 0},
          .rows = {{.items = {{.componentId = "a"}, {.componentId = "b"}, {}}},
                   {.items = {{.componentId = "wide", .colSpan = 2}, {.componentId = "last"}}}}});
    EXPECT_EQ(boundsOf(*wide), (Bounds{3, 29, 160, 20}));
    EXPECT_EQ(boundsOf(*last), (Bounds{173, 29, 30, 20}));
}

TEST_F(Grid, SkipsRowsWithNothingToSee) {
    add("a", 10);
    const auto hidden = add("hidden", 10), last = add("last", 10);
    const GridLayoutInfo rows{.verticalGap = 5,
                              .rows = {{.items = {{.componentId = "a"}}},
                                       {.items = {{.componentId = "hidden"}, {.componentId = "nobody"}}},
                                       {.items = {{.componentId = "last"}}}}};
    show(rows);
    EXPECT_EQ(last->y(), 50);
    for (const bool visible : {false, true}) {
        hidden->setVisible(visible);
        stage.frame();
        EXPECT_EQ(last->y(), visible ? 50 : 25);
    }
}

TEST_F(Grid, AlignsInItsCells) {
    add("high", 45, 41);
    const auto small = add("small", 40, 20);
    const auto placed = [&](Align horizontal, Align vertical) {
        show({.rows = {{.items = {{.componentId = "high"}}, .hasBackground = false},
                       {.items = {{.componentId = "small",
                                   .horizontalAlign = horizontal,
                                   .verticalAlign = vertical,
                                   .padding = {0, 1, 0, 0}},
                                  {.componentId = "high"}}}}});
        return base::Point{small->x(), small->y() - 41};
    };
    EXPECT_EQ(placed(Align::center, Align::center), (base::Point{3, 11}));  // halves are rounded upwards
    EXPECT_EQ(placed(Align::end, Align::end), (base::Point{5, 21}));
    EXPECT_EQ(placed(Align::start, Align::start), (base::Point{0, 1}));
}

TEST_F(Grid, LaysRowsOnImages) {
    add("a", 10);
    grid->setStyle("backgroundRow", stage::StyleImage{"row"});
    const GridRowLayout plain{.items = {{.componentId = "a"}}, .hasBackground = false}, row{.items = plain.items};
    show({.rows = {row, plain, row}});
    EXPECT_EQ(grid->rowImages().size(), 2u);
    EXPECT_EQ(grid->children().front(), grid->rowImages().back());
    show({.rows = {row, plain}});
    EXPECT_EQ(grid->rowImages().size(), 1u);
    EXPECT_EQ(grid->children().size(), 2u);
}

}  // namespace
}  // namespace ui
