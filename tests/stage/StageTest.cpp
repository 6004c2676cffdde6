#include <gmock/gmock.h>

#include "base/Record.h"
#include "stage/TestStage.h"
#include "stage/controls/Button.h"
#include "stage/controls/List.h"
#include "stage/controls/Scroller.h"
#include "stage/layouts/VerticalLayout.h"

namespace stage {
namespace {

using testing::Contains;
using testing::ElementsAre;

std::shared_ptr<base::ObservableList> numberedRows(int count) {
    std::vector<base::ItemRef> items;
    for (int i = 0; i < count; ++i) {
        auto item = std::make_shared<base::Record>();
        item->set("label", "Row " + std::to_string(i));
        items.push_back(item);
    }
    return std::make_shared<base::ObservableList>(items);
}

TEST(StageTest, ShowsALabelAButtonAndALongList) {
    TestStage stage;
    auto column = std::make_shared<VerticalLayout>();
    column->setHorizontalAlign(Align::stretch);
    auto page = make<Group>();
    page->setLayout(column);
    page->setPercentWidth(100);
    page->setPercentHeight(100);
    auto label = make<Label>("before");
    auto button = make<Button>();
    button->setLabel("Change it");
    auto clicks = button->subscribe(click, [&](PointerEvent&) { label->setText("after"); });
    auto list = make<List>();
    list->setPercentHeight(100);
    list->setDataProvider(numberedRows(1000));
    page->addChild(label);
    page->addChild(button);
    page->addChild(list);
    stage.show(page);

    stage.tap(stage.visibleText("Change it"));
    EXPECT_THAT(stage.drawing(*label), Contains("text after f1f4f8"));

    int changes = 0;
    auto change = list->subscribe(stage::change, [&](base::Event&) { ++changes; });
    stage.tap(*list->rendererAt(2));
    EXPECT_EQ(list->selectedIndex(), 2);
    stage.drag(*list, {0, -100});
    stage.settle();
    EXPECT_EQ(list->rendererAt(0), nullptr);
    EXPECT_EQ(list->selectedIndex(), 2);
    EXPECT_EQ(changes, 1);
    EXPECT_FALSE(stage.loop.wantsFrame());
}

}  // namespace
}  // namespace stage
