#include "ui/lists/MobileDataGrid.h"

#include "ui/lists/DataGridWidget.h"
#include "ui/lists/IMobileGridRowRenderer.h"
#include "ui/lists/ListFixture.h"

namespace ui {
namespace {

class GridRow final : public stage::Component, public stage::ItemRenderer, public IMobileGridRowRenderer {
public:
    void setGrid(MobileDataGrid&, GridMetrics&) override {}
    void update(int code, std::string_view) override { lastCode = code; }
    static inline int lastCode = 0;

protected:
    void measure() override { setMeasuredSize(100, 40); }
    bool isHit(stage::Point point) const override { return backgroundBox().contains(point); }
};

std::shared_ptr<MobileDataGridColumn> column(std::string field, std::optional<double> width,
                                             std::optional<double> percent) {
    auto result = std::make_shared<MobileDataGridColumn>();
    result->setHeaderText(field);
    result->setDataField(std::move(field));
    result->setWidth(width);
    result->percentWidth = percent;
    return result;
}

struct MobileDataGridTest : ListFixture {};

TEST_F(MobileDataGridTest, KeepsARowCountThatWasSetBeforeItIsShown) {
    for (int i = 0; i < 9; ++i) data->add(item({{"A", i}}));
    const auto heightFor = [&](int rows) {
        auto grid = stage::make<MobileDataGrid>();
        grid->setItemRenderer(stage::factory<GridRow>());
        grid->setDataProvider(data);
        grid->setVisibleRowsCount(rows);
        stage.show(grid);
        stage.settle();
        return grid->preferredHeight();
    };
    EXPECT_EQ(heightFor(4) - heightFor(2), 2 * 40);
}

TEST_F(MobileDataGridTest, HeadsAndTapsFollowTheColumns) {
    for (int i = 0; i < 5; ++i) data->add(item({{"A", i}}));
    auto panel = stage::make<DataGridWidget>();
    panel->setHeaderText("Prices");
    panel->setWidth(300);
    panel->setHeight(200);
    stage.show(panel);
    auto& grid = *panel->grid();
    auto hidden = column("hidden", 50, {});
    hidden->setVisible(false);
    grid.setItemRenderer(stage::factory<GridRow>());
    grid.setColumns({column("A", 100, {}), hidden, column("B", {}, 40), column("C", {}, 60)});
    grid.setDataProvider(data);
    stage.settle();
    const auto left = [&](const char* head) { return stage.visibleText(head).parent()->localToGlobal({0, 0}).x; };
    EXPECT_NE(stage.findText("Prices"), nullptr);
    EXPECT_EQ(left("B"), 100);
    EXPECT_EQ(left("C"), 180);

    std::vector<std::string> fields;
    const auto click = grid.subscribe(DataGridEvent::ITEM_CLICK, [&](DataGridEvent& event) {
        fields.push_back(event.dataField + event.item->get("A").toText());
    });
    for (const double x : {50.0, 150.0, 250.0}) stage.tap({x, 28 + 28 + 60});
    EXPECT_EQ(fields, (std::vector<std::string>{"A1", "B1", "C1"}));
    grid.updateItem(data->at(2), 7);
    EXPECT_EQ(GridRow::lastCode, 7);

    grid.header()->setLastItemRenderer(stage::factory<GridRow>());  // shows no title
    stage.settle();
    EXPECT_TRUE(stage.findText("A") && stage.findText("B"));
    EXPECT_FALSE(stage.findText("C"));

    grid.header()->setHeight(40);
    grid.columns()[2]->setVisible(false);
    grid.setColumns(grid.columns());
    stage.settle();
    EXPECT_EQ(stage.visibleText("A").parent()->asComponent()->height(), 40);
    stage.tap({150, 28 + 40 + 60});  // where B was
    EXPECT_EQ(fields.back(), "C1");
}

}  // namespace
}  // namespace ui
