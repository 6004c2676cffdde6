/*
 * Drives a drop-down bar on a bare test stage, without the application around it. Rows of a fixed
 * height make every expected position computable. The test first opens the bar and chooses by
 * taps, then pulls the grip, and checks height, state and selection after each move.
 */
#include <gtest/gtest.h>

#include "base/Record.h"
#include "mobile/accounts/DropDownBar.h"
#include "stage/TestStage.h"
#include "ui/lists/CustomListItemRenderer.h"

namespace {

struct BarRow final : ui::CustomListItemRenderer {
    BarRow() { setHeight(40); }
};

struct BarRows final : mobile::IItemRendererFactory {
    std::shared_ptr<stage::ItemRenderer> createInstance(const base::ItemRef&) override {
        return stage::make<BarRow>();
    }
};

TEST(DropDownBar, OpensAndChoosesByTapsAndByItsGrip) {
    stage::TestStage stage;
    stage.images["grip"] = {40, 10};
    stage.styles.set("DropDownBar", "gripImage", stage::StyleImage{"grip", {}});
    auto items = std::make_shared<base::ObservableList>();
    for (const char* name : {"a", "b", "c"})
        items->add(std::make_shared<base::Record>(base::Record{{"name", name}}));
    auto bar = stage::make<mobile::DropDownBar>();
    bar->setWidth(300);
    bar->setTopRendererFactory(std::make_shared<BarRows>());
    bar->setRendererFactory(std::make_shared<BarRows>());
    bar->setDataProvider(items);
    bar->setSelectedItem(items->at(0));
    stage.show(bar);
    // One row of 40 and 1 more for the bar itself. Opened, it is 3 * 40 + 1 = 121.
    EXPECT_EQ(bar->height(), 41);

    const auto tap = [&](double y) {
        stage.tap(stage::Point{20, y});
        stage.settle();
    };
    tap(10);
    EXPECT_TRUE(bar->isExpanded());
    EXPECT_EQ(bar->height(), 121);
    EXPECT_EQ(bar->barHeight(), 41);
    // The chosen row stays on top and the others follow, "b" from about 40 and "c" from about 80,
    // so 100 hits "c", the item at index 2.
    tap(100);  // the second of the others
    EXPECT_FALSE(bar->isExpanded());
    EXPECT_EQ(bar->selectedItem(), items->at(2));

    const auto pull = [&](double from, double to) {
        stage.press({150, from});
        stage.frame();
        stage.advance(300);
        stage.moveTo({150, to});
        stage.frame();
        stage.release();
        stage.settle();
    };
    // The full way is 121 - 41 = 80. A pull of 30 springs back, one of 55 opens, and one of 65
    // upwards closes again without touching the selection.
    pull(35, 65);  // less than half of the way
    EXPECT_FALSE(bar->isExpanded());
    pull(35, 90);
    EXPECT_EQ(bar->height(), 121);
    pull(115, 50);
    EXPECT_FALSE(bar->isExpanded());
    EXPECT_EQ(bar->selectedItem(), items->at(2));
}

}  // namespace
