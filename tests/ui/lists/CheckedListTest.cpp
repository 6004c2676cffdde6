#include "ui/lists/CheckedList.h"

#include "stage/Bitmap.h"
#include "ui/lists/CheckedListItemEvent.h"
#include "ui/lists/CheckedListItemRenderer.h"
#include "ui/lists/ListFixture.h"

namespace ui {
namespace {

class Locked final : public CheckedListItemRenderer {
public:
    bool canChangeSelection() const override { return itemIndex() != 2; }
};

struct CheckedListTest : ListFixture {
    using Events = std::vector<std::string>;

    CheckedListTest() {
        for (const char* image : {"lists/checked@16", "lists/unchecked-16", "icons/right@20#B3BECC",
                                  "icons/flag@20#B3BECC", "icons/flagged@20#5AA6FF", "lists/row"})
            stage.images[image] = {16, 16};
        for (int i = 0; i < 4; ++i)
            data->add(item({{"label", "choice " + std::to_string(i)}, {"checked", i == 3}, {"isFlagged", i == 0}}));
        for (const auto type : {CheckedListItemEvent::EVENT_FLAG_CLICK, CheckedListItemEvent::EVENT_CHECK_CLICK,
                                CheckedListItemEvent::EVENT_ITEM_CLICK})
            list->keep(list->subscribe(type, [this](CheckedListItemEvent& event) {
                events.push_back(std::string(event.type()) + " " + event.item->get("label").toText());
            }));
        list->setWidth(300);
    }
    void show() {
        list->setDataProvider(data);
        stage.show(list);
    }
    Events tapAt(double x, std::size_t row) {
        events.clear();
        stage.tap(list->rendererAt(row)->component().localToGlobal({x, 10}));
        return events;
    }
    bool draws(std::size_t row, std::string_view image) const {
        for (const auto& line : stage.drawing(list->rendererAt(row)->component()))
            if (line.find(image) != line.npos) return true;
        return false;
    }
    std::shared_ptr<CheckedList> list = stage::make<CheckedList>();
    Events events;
};

TEST_F(CheckedListTest, TheMarkFollowsTheSelection) {
    show();
    EXPECT_TRUE(draws(1, "unchecked"));
    EXPECT_EQ(tapAt(12, 1), Events{"eventItemClick choice 1"});  // the mark is part of the row
    EXPECT_TRUE(draws(1, "lists/checked"));
    EXPECT_TRUE(data->at(1)->get("checked").toBoolean());
    EXPECT_FALSE(data->at(3)->get("checked").toBoolean());
    EXPECT_TRUE(list->hasCheckedItems());
    EXPECT_EQ(tapAt(100, 1), Events{});
    EXPECT_TRUE(draws(1, "unchecked"));
    EXPECT_FALSE(list->hasCheckedItems());
}

TEST_F(CheckedListTest, TheMarkIsTouchedApartFromItsRow) {
    list->setCheckBySelection(false);
    show();
    EXPECT_TRUE(draws(3, "lists/checked"));
    EXPECT_EQ(tapAt(10 + 16 + 10, 1), Events{"eventCheckClick choice 1"});  // a little beside it
    EXPECT_TRUE(draws(1, "lists/checked"));
    EXPECT_TRUE(list->selectedIndices().empty());
    EXPECT_EQ(tapAt(10 + 16 + 12, 1), Events{"eventItemClick choice 1"});
    EXPECT_TRUE(data->at(3)->get("checked").toBoolean());  // selecting leaves the marks alone
}

TEST_F(CheckedListTest, FlagsAndArrowsAreAtTheRight) {
    show();
    list->setShowFlag(true);
    list->setShowNavigation(true);
    stage.settle();
    EXPECT_TRUE(draws(0, "icons/flagged"));
    EXPECT_TRUE(draws(1, "icons/flag@"));
    EXPECT_TRUE(draws(1, "icons/right"));
    const double flag = 300 - 10 - 16 - 10 - 16;
    EXPECT_EQ(tapAt(flag - 9, 1), Events{"eventFlagClick choice 1"});
    EXPECT_TRUE(list->selectedIndices().empty());
    EXPECT_EQ(tapAt(flag - 12, 1), Events{"eventItemClick choice 1"});
}

TEST_F(CheckedListTest, SomeRowsCannotBeChosen) {
    data->at(0)->set("isSelectable", false);
    list->setItemRenderer(stage::factory<Locked>());
    show();
    EXPECT_FALSE(draws(0, "checked"));
    EXPECT_LT(list->rendererAt(0)->component().height(), list->rendererAt(1)->component().height());
    EXPECT_EQ(tapAt(100, 2), Events{});
    EXPECT_TRUE(list->selectedIndices().empty());
}

}  // namespace
}  // namespace ui
