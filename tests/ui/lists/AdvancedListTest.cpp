#include "ui/lists/AdvancedList.h"

#include <random>

#include "ui/lists/AdvancedListGroupEvent.h"
#include "ui/lists/AdvancedListLayout.h"
#include "ui/lists/ListFixture.h"

namespace ui {
namespace {

using Indices = std::vector<int>;

TEST(AdvancedListLayoutTest, FindsRowsByTheirHeights) {
    AdvancedListLayout layout;
    EXPECT_EQ(layout.getItemAtY(0), -1);
    layout.setRowHeights({34, 80, 80, 34});
    struct Case {
        double y;
        std::ptrdiff_t row;
    };
    for (const auto& [y, row] : {Case{-5, 0}, Case{0, 0}, Case{33.9, 0}, Case{34, 1}, Case{114, 2}, Case{227, 3},
                                 Case{228, 4}, Case{300, 6}})
        EXPECT_EQ(layout.getItemAtY(y), row) << y;
    layout.setUseVirtualLayout(true);
    EXPECT_EQ(layout.elementBounds(1), (base::Rect{0, 34, 71, 80}));
    EXPECT_EQ(layout.elementBounds(9), (base::Rect{0, 228, 71, 0}));
    layout.setPadding({0, 10, 0, 0});
    EXPECT_EQ(layout.getItemAtY(0), 0);  // above the first row
    EXPECT_EQ(layout.getItemAtY(44), 1);
}

struct AdvancedListTest : ListFixture {
    AdvancedListTest() {
        const std::size_t counts[] = {2, 3, 40};
        for (std::size_t i = 0; i < 3; ++i) {
            auto group = std::make_shared<AdvancedListGroup>();
            group->label = "group " + std::to_string(i);
            group->isExpanded = i != 1;
            for (std::size_t k = 0; k < counts[i]; ++k)
                group->items.push_back(
                    item({{"label", group->label + "." + std::to_string(k)}, {"checked", i == 0}}));
            groups.push_back(group);
        }
        list->setWidth(300);
        list->setHeight(200);
        list->setGroupHeight(34);
        list->setItemHeight(50);
        list->setAllowMultipleSelection(true);
        list->setGroups(groups);
        stage.show(list);
    }
    std::vector<std::string> rows(std::size_t count) const {
        std::vector<std::string> result;
        for (std::size_t i = 0; i < count; ++i) result.push_back(list->itemToLabel(list->dataProvider()->at(i)));
        return result;
    }
    double top(std::size_t row) const { return list->rendererAt(row)->component().y(); }

    AdvancedListGroups groups;
    std::shared_ptr<AdvancedList> list = stage::make<AdvancedList>();
};

TEST_F(AdvancedListTest, ShowsHeadsAndTheItemsOfOpenGroups) {
    EXPECT_EQ(rows(6),
              (std::vector<std::string>{"group 0", "group 0.0", "group 0.1", "group 1", "group 2", "group 2.0"}));
    EXPECT_EQ(top(2), 84);
    EXPECT_EQ(top(4), 168);
    EXPECT_EQ(list->dataGroup()->contentHeight(), 3 * 34 + 42 * 50);
    EXPECT_EQ(list->selectedIndices(), (Indices{1, 2}));  // those that are checked
}

TEST_F(AdvancedListTest, OpensAGroupThatWasSetInTheSameFrame) {
    auto added = std::make_shared<AdvancedListGroup>();
    added->label = "new";
    added->items = {item({{"label", "new.0"}})};
    list->setGroups({added, groups[1]});
    int changes = 0;
    const auto change = list->subscribe(AdvancedListGroupEvent::EXPANDED_CHANGE, [&](auto&) { ++changes; });
    list->expandGroup(added, true, false);
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(rows(3), (std::vector<std::string>{"new", "new.0", "group 1"}));
}

TEST_F(AdvancedListTest, ATapOpensAGroupAndKeepsWhatIsInView) {
    std::vector<std::string> changed;
    const auto change =
        list->subscribe(AdvancedListGroupEvent::EXPANDED_CHANGE,
                        [&](AdvancedListGroupEvent& event) { changed.push_back(event.group->label); });
    list->dataGroup()->setVerticalScrollPosition(20);
    stage.frame();
    stage.tap(*list->rendererAt(3));
    EXPECT_TRUE(groups[1]->isExpanded);
    EXPECT_EQ(changed, std::vector<std::string>{"group 1"});
    EXPECT_EQ(rows(8).back(), "group 2");
    EXPECT_EQ(list->dataGroup()->verticalScrollPosition(), 20);
    const auto slides = [&] {
        for (const auto& line : stage.drawing(*list))
            if (line.find("snapshot") != line.npos) return true;
        return false;
    };
    stage.advance(50);
    EXPECT_TRUE(slides());
    stage.settle();
    EXPECT_FALSE(slides());
    list->expandGroup(groups[1], true);
    EXPECT_EQ(changed.size(), 1u);
}

TEST_F(AdvancedListTest, TapsOnHeadsWithinOneFrameLeaveNoPictureOverTheList) {
    list->setHeight(169);  // below the last head there is no room to slide
    stage.settle();
    for (const auto& taps : {Indices{3, 4}, Indices{3, 3}, Indices{0, 0}}) {
        std::vector<stage::Point> heads;
        for (const int row : taps) heads.push_back(list->rendererAt(row)->component().localToGlobal({5, 0.5}));
        for (const auto& head : heads) {
            stage.press(head);
            stage.release();
        }
        stage.settle();
        for (const auto& line : stage.drawing(*list)) EXPECT_EQ(line.find("snapshot"), line.npos);
    }
}

TEST_F(AdvancedListTest, ClosedGroupsRememberWhatWasSelected) {
    list->setSelectedIndices({2});
    EXPECT_FALSE(groups[0]->items[0]->get("checked").toBoolean());
    list->expandGroup(groups[0], false);
    EXPECT_TRUE(list->selectedIndices().empty());
    EXPECT_TRUE(groups[0]->items[1]->get("checked").toBoolean());
    list->expandGroup(groups[0], true);
    stage.settle();
    EXPECT_EQ(list->selectedIndices(), Indices{2});
}

TEST_F(AdvancedListTest, ClosingAtTheEndLeavesNoGap) {
    list->moveToTop(44);
    stage.frame();
    EXPECT_EQ(list->dataGroup()->verticalScrollPosition(), 3 * 34 + 42 * 50 - 200);
    list->expandGroup(groups[2], false);
    stage.settle();
    EXPECT_EQ(list->dataGroup()->verticalScrollPosition(), 2 * 50 + 3 * 34 - 200);
    ASSERT_NE(list->rendererAt(4), nullptr);
}

TEST_F(AdvancedListTest, PlainDataDropsTheGroups) {
    list->setDataProvider(std::make_shared<base::ObservableList>(groups[2]->items));
    stage.frame();
    EXPECT_EQ(top(1), 36);  // as high as the row wants
    list->expandGroup(groups[1], true);
    EXPECT_EQ(list->dataProvider()->length(), 40u);
}

// Taps, selections, scrolls and frames in any order, also while groups slide.
TEST_F(AdvancedListTest, RowsAndMarksStayRightWhateverComesFirst) {
    std::minstd_rand random;
    const auto any = [&](std::size_t count) { return static_cast<std::size_t>(random() % count); };
    for (int step = 0; step < 400; ++step) {
        switch (any(5)) {
            case 0:
                list->expandGroup(groups[any(3)], any(2) == 0, any(2) == 0);
                break;
            case 1:
                stage.tap({100, 5 + static_cast<double>(any(190))});
                break;
            case 2:
                list->setSelectedIndices({static_cast<int>(any(list->dataProvider()->length()))});
                break;
            case 3:
                list->moveToTop(any(list->dataProvider()->length()));
                break;
            default:
                stage.advance(static_cast<int>(any(120)));
                break;
        }
        stage.frame();
        std::vector<base::ItemRef> expected;
        for (const auto& group : groups) {
            expected.push_back(group);
            if (group->isExpanded) expected.insert(expected.end(), group->items.begin(), group->items.end());
        }
        ASSERT_EQ(list->dataProvider()->items(), expected) << step;
        double y = 0;
        for (std::size_t i = 0; i < expected.size(); ++i) {
            const bool isHead = !expected[i]->has("checked"), isSelected = list->isRowSelected(i);
            if (!isHead) ASSERT_EQ(expected[i]->get("checked").toBoolean(), isSelected) << step << " row " << i;
            if (auto* row = list->rendererAt(i)) {
                ASSERT_EQ(row->component().y(), y) << step << " row " << i;
                ASSERT_EQ(row->selected(), isSelected) << step << " row " << i;
            }
            y += isHead ? 34 : 50;
        }
    }
}

}  // namespace
}  // namespace ui
