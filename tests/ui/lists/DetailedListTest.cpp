#include "ui/lists/DetailedList.h"

#include <random>
#include <stdexcept>

#include "base/DateTexts.h"
#include "stage/Bitmap.h"
#include "stage/controls/Button.h"
#include "ui/lists/DetailedListEvents.h"
#include "ui/lists/FlipItemTransition.h"
#include "ui/lists/IDetailedListItemEditor.h"
#include "ui/lists/ListFixture.h"
#include "ui/lists/RowDetailsSeparator.h"

namespace ui {
namespace {

class ButtonRow final : public DetailedListItemRenderer {
public:
    ButtonRow() {
        addChild(button);
        button->setLayoutBounds({200, 5, 50, 30});
    }
    std::shared_ptr<stage::Button> button = stage::make<stage::Button>();
};

class Editor final : public stage::Component, public IDetailedListItemEditor {
public:
    Editor() { graphics(); }
    void bindToList(DetailedList&) override {}
    void setData(base::ItemRef item) override { data = std::move(item); }
    void layoutEditor(double width, double height) override { setLayoutBounds({50, 0, width - 100, height}); }
    void finalize() override { data = nullptr; }

    base::ItemRef data;
};

struct DetailedListTest : ListFixture {
    std::shared_ptr<DetailedList> show(std::size_t rows) { return stage.show(makeList(rows)); }
    DetailedListItemRenderer& row(std::size_t index) {
        return dynamic_cast<DetailedListItemRenderer&>(*list->rendererAt(index));
    }

    std::shared_ptr<DetailedList> list;
};

TEST_F(DetailedListTest, WantsToBeConfiguredBeforeItsRows) {
    DetailedList bare;
    EXPECT_THROW(bare.setDataProvider(nullptr), std::logic_error);
    bare.setDetails({{0, "name"}});
    bare.setItemLayout(layout);
    EXPECT_THROW(bare.setDataProvider(data), std::logic_error);
    bare.setLabelFormatter(formatter);
    bare.setDataProvider(data);
    EXPECT_EQ(bare.dataProvider(), data);
}

TEST_F(DetailedListTest, RowsShowTheirTextsAndFollowTheirItems) {
    list = show(100);
    EXPECT_EQ(textOf(*list, 3, 0), "row 3");
    EXPECT_EQ(textOf(*list, 3, 1), "10.5");
    EXPECT_EQ(row(3).y(), 120);
    EXPECT_EQ(row(3).getLabel(7), nullptr);
    data->at(3)->set("price", 11.25);
    data->update({data->at(3), data->at(60)});
    formatter->rows = 0;
    stage.frame();
    EXPECT_EQ(textOf(*list, 3, 1), "11.25");
    EXPECT_EQ(formatter->rows, 1);  // nobody formats what is out of view

    row(3).showLabel(1, false);
    EXPECT_FALSE(row(3).getLabel(1)->visible());
}

TEST_F(DetailedListTest, LinesBelongToTheItemThatTheyWereDrawnFor) {
    list = show(3);
    row(1).getSeparator(2).setSize(100, 5);
    row(1).update();
    stage.frame();
    const auto lines = [&] {
        int count = 0;
        for (const auto& line : stage.drawing(row(1)))
            count += line == "rect 0 0 100 1" || line == "rect 0 1 100 1";
        return count;
    };
    EXPECT_EQ(lines(), 2);  // two pixels, however high it is said to be
    data->replaceAt(1, item({{"name", "other"}}));
    stage.frame();
    EXPECT_EQ(lines(), 0);
    EXPECT_EQ(textOf(*list, 1, 0), "other");
}

TEST_F(DetailedListTest, TheBackgroundShowsTheState) {
    list = makeList(5);
    stage.images["odd"] = {8, 50};
    stage.images["even"] = {8, 50};
    list->setStyle("rowSkinOdd", stage::StyleImage{"odd", {}});
    list->setStyle("rowSkinEven", stage::StyleImage{"even", {}});
    stage.show(list);
    EXPECT_EQ(row(1).height(), 50);  // as high as its picture
    EXPECT_EQ(list->createOddSkin(), list->createOddSkin());
    const auto ground = [&](std::size_t index) {
        for (const auto& line : stage.drawing(row(index)))
            for (const char* name : {"odd", "even", "lists/selected-2"})
                if (line.find(name) != line.npos) return std::string(name);
        return std::string();
    };
    EXPECT_EQ(ground(0), "even");
    EXPECT_EQ(ground(1), "odd");
    list->setSelectedIndex(1);
    stage.frame();
    EXPECT_EQ(ground(1), "lists/selected-2");
    list->setSelectedIndex(-1);
    stage.frame();
    EXPECT_EQ(ground(1), "odd");
}

TEST_F(DetailedListTest, APressIsAClickOnTheItemAndASelectionWaitsForTheRelease) {
    list = makeList(5);
    list->setItemRenderer(stage::factory<ButtonRow>());
    stage.show(list);
    std::vector<base::ItemRef> clicked;
    const auto click = list->subscribe(DetailedListEvent::ITEM_CLICK,
                                       [&](DetailedListEvent& event) { clicked.push_back(event.item); });
    stage.press({20, 60});
    EXPECT_EQ(clicked, std::vector{data->at(1)});
    EXPECT_EQ(list->selectedIndex(), -1);
    stage.release();
    EXPECT_EQ(list->selectedIndex(), 1);

    stage.tap(*dynamic_cast<ButtonRow&>(row(2)).button);
    EXPECT_EQ(clicked.size(), 1u);
    EXPECT_EQ(list->selectedIndex(), 1);
}

TEST_F(DetailedListTest, RowsKeepTheirTextsWhileTheFingerScrolls) {
    list = show(100);
    stage.press({100, 150});
    stage.moveTo({100, 110});
    stage.frame();
    EXPECT_TRUE(list->isItemUpdateDisabled());
    for (const std::size_t changed : {3, 20}) data->at(changed)->set("price", 12.0);
    data->update({data->at(3), data->at(20)});
    stage.frame();
    EXPECT_EQ(textOf(*list, 3, 1), "10.5");
    EXPECT_TRUE(row(3).isDirty());
    stage.release();
    stage.settle();
    EXPECT_FALSE(list->isItemUpdateDisabled());
    list->ensureIndexIsVisible(3);
    stage.settle();
    EXPECT_EQ(textOf(*list, 3, 1), "12");
    EXPECT_EQ(list->selectedIndex(), -1);
}

TEST_F(DetailedListTest, ARowThatComesBackUnderTheFingerIsNotOfYesterday) {
    list = show(100);
    stage.press({100, 150});
    for (const double y : {100.0, 60.0}) {
        stage.moveTo({100, y});
        stage.frame();
    }
    ASSERT_EQ(list->rendererAt(0), nullptr);
    data->at(0)->set("price", 12.0);
    data->update({data->at(0)});
    stage.moveTo({100, 150});
    stage.frame();
    EXPECT_TRUE(list->isItemUpdateDisabled());
    EXPECT_EQ(textOf(*list, 0, 1), "12");
}

TEST_F(DetailedListTest, ARowUnderTheFingerOutlivesItsList) {
    list = show(5);
    const auto held = row(1).weak_from_this();
    stage.press(row(1).localToGlobal({5, 5}));
    std::exchange(list, nullptr)->removeFromParent();
    base::DateTexts::current().dispatch(base::Event(base::DateTexts::OUTDATED));
    EXPECT_FALSE(held.expired());
    stage.release();
    EXPECT_TRUE(held.expired());
}

// Prices and rows change while a finger presses, scrolls, throws and lets go.
TEST_F(DetailedListTest, TheListAtRestShowsWhatItsItemsAre) {
    list = show(40);
    std::minstd_rand random;
    const auto any = [&](std::size_t count) { return static_cast<std::size_t>(random() % count); };
    const auto disturb = [&] {
        const std::size_t index = any(data->length());
        const auto changed = data->at(index);
        switch (any(4)) {
            case 0:
                data->move(index, any(data->length()));
                break;
            case 1:
                data->removeAt(index);
                break;
            case 2:
                data->addAt(item({{"name", "new"}, {"price", 1}}), index);
                break;
            default:
                changed->set("price", static_cast<int>(any(1000)));
                data->update({changed});
                break;
        }
    };
    for (int step = 0; step < 200; ++step) {
        const double y = 5 + static_cast<double>(any(190)), way = static_cast<double>(any(3)) * 40 - 40;
        auto* pressed = list->dataGroup()->rendererOf(stage::HitTest::find(*stage, {20, y}));
        const auto meant = pressed ? pressed->data() : nullptr, before = list->selectedItem();
        stage.press({20, y});
        disturb();
        for (const double part : {0.5, 1.0}) {
            stage.moveTo({20, y + way * part});
            stage.advance(30);
            disturb();
        }
        stage.release();
        if (const auto now = list->selectedItem(); now && now != before) ASSERT_EQ(now, meant) << step;
        stage.settle();
        for (std::size_t i = 0; i < data->length(); ++i) {
            if (!list->rendererAt(i)) continue;
            ASSERT_EQ(textOf(*list, i, 0), data->at(i)->get("name").toText()) << step;
            ASSERT_EQ(textOf(*list, i, 1), data->at(i)->get("price").toText()) << step;
            ASSERT_EQ(row(i).selected(), data->at(i) == list->selectedItem()) << step;
        }
    }
}

TEST_F(DetailedListTest, OnlyAQuickMoveToOneSideIsASwipe) {
    list = show(5);
    int swipes = 0;
    const auto swipe = list->subscribe(DetailedListEvent::ITEM_SWIPE, [&](DetailedListEvent&) { ++swipes; });
    stage.drag(row(1), {80, 3}, 100);
    EXPECT_EQ(swipes, 1);
    stage.drag(row(1), {80, 60}, 100);
    stage.drag(row(1), {80, 0}, 800);
    stage.drag(row(1), {10, 0}, 100);
    EXPECT_EQ(swipes, 1);
}

// ---- heads and totals

TEST_F(DetailedListTest, HeadsAndTotalsTakeTheirRoom) {
    list = makeList(100);
    list->setHasHeader(true);
    list->setHeaderLabels({"Name", "Price"});
    list->setFooterLabel(1, "1,050");
    stage.show(list);
    EXPECT_EQ(list->dataGroup()->localToGlobal({0, 0}).y, 28);
    EXPECT_EQ(list->dataGroup()->height(), 200 - 2 * 28);
    EXPECT_EQ(list->skinHeaderHeight(), 28);
    EXPECT_NE(stage.findText("Price"), nullptr);
    EXPECT_NE(stage.findText("1,050"), nullptr);

    list->setFooterLabel(2, "more than there were");
    list->setHeaderLabels({"Name", "Price", "More"});
    list->setHeight(50);  // no room for the totals
    stage.settle();
    EXPECT_EQ(stage.findText("1,050"), nullptr);
    EXPECT_NE(stage.findText("More"), nullptr);
    list->setHasHeader(false);
    stage.settle();
    EXPECT_EQ(stage.findText("Price"), nullptr);
}

TEST_F(DetailedListTest, HeadsTellWhatWasTapped) {
    list = makeList(3);
    list->setHasHeader(true);
    list->setHeaderLabels({"Name", "Price"});
    stage.images["lists/dropdown@23"] = {24, 23};
    stage.show(list);
    std::vector<std::pair<std::string, int>> events;
    const auto note = [&](DetailedListColumnEvent& event) { events.emplace_back(event.type(), event.index); };
    const auto sort = list->subscribe(DetailedListColumnEvent::SORT_CLICK, note);
    const auto open = list->subscribe(DetailedListColumnEvent::DROPDOWN_CLICK, note);
    using Events = std::vector<std::pair<std::string, int>>;

    const auto tapFor = [&](double x, int milliseconds) {
        events.clear();
        stage.press({x, 10});
        stage.advance(milliseconds);
        stage.release();
        stage.settle();
        return events;
    };
    EXPECT_EQ(tapFor(65, 50), (Events{{"headerSortClick", 1}}));
    EXPECT_EQ(tapFor(200, 50), Events{});
    list->header()->enableDropDown(1, true);
    stage.settle();
    EXPECT_EQ(tapFor(130, 50), (Events{{"headerDropDownClick", 1}}));
    list->header()->enableDropDown(0, true);
    stage.settle();
    EXPECT_EQ(tapFor(65, 50).front(), (Events::value_type{"headerDropDownClick", 1}));  // near the other one too

    list->header()->setSortableColumns(true);
    list->header()->enableDropDown(0, true);
    stage.settle();
    EXPECT_EQ(tapFor(5, 50), (Events{{"headerSortClick", 0}}));
    EXPECT_EQ(tapFor(5, 600), (Events{{"headerDropDownClick", 0}}));

    events.clear();
    // From the heads to the rows; back as a scroll that ends over them; a tap on the first row by a rolling finger.
    for (const auto& [from, to] : {std::pair{10.0, 100.0}, {100.0, 10.0}, {30.0, 26.0}}) {
        stage.press({5, from});
        stage.moveTo({5, to});
        stage.release();
    }
    stage.press({5, 10});
    list->setEnabled(false);  // as by a popup that opens by itself
    stage.release();
    list->setEnabled(true);
    stage.press({5, 100});
    stage.moveTo({5, 10});
    stage.release();
    EXPECT_EQ(events, Events{});
}

// ---- the editor

TEST_F(DetailedListTest, AnEditorTakesTheRowUntilAPressElsewhere) {
    list = show(5);
    list->startEdit(data->at(1), stage::factory<Editor>());
    EXPECT_TRUE(list->isEditorVisible());
    stage.settle();
    ASSERT_NE(row(1).editor(), nullptr);
    EXPECT_EQ(dynamic_cast<Editor&>(*row(1).editor()).data, data->at(1));

    int clicks = 0;
    const auto click = list->subscribe(DetailedListEvent::ITEM_CLICK, [&](DetailedListEvent&) { ++clicks; });
    list->startEdit(data->at(3), stage::factory<Editor>());  // closes the one that is open
    stage.settle();
    EXPECT_FALSE(list->isEditorVisible());
    list->startEdit(data->at(3), stage::factory<Editor>());
    stage.settle();
    stage.tap(row(0));
    stage.settle();
    EXPECT_FALSE(list->isEditorVisible());
    EXPECT_EQ(row(3).editor(), nullptr);
    EXPECT_EQ(clicks, 0);
    EXPECT_EQ(list->selectedIndex(), -1);
}

TEST_F(DetailedListTest, NavigationKeysMoveTheSelectionUnlessADialogIsOpen) {
    list = show(100);
    stage.tap(row(1));
    const int page = static_cast<int>(list->dataGroup()->height() / row(1).height());
    using enum stage::Key;
    const std::pair<stage::Key, int> steps[] = {{down, 2},        {enter, 2},          {space, 2}, {end, 99},
                                                {down, 99},       {pageUp, 99 - page}, {home, 0},  {up, 0},
                                                {pageDown, page}, {up, page - 1}};
    for (const auto& [key, selected] : steps) {
        stage.key(key);
        stage.frame();
        EXPECT_EQ(list->selectedIndex(), selected);
        EXPECT_NE(list->rendererAt(static_cast<std::size_t>(selected)), nullptr);
    }
    stage->popups().add(stage::make<stage::Button>(), nullptr, true);
    stage.key(home);
    EXPECT_EQ(list->selectedIndex(), page - 1);
}

TEST_F(DetailedListTest, TheRowTurnsOverToItsEditorAndBack) {
    list = show(5);
    const auto flip = std::make_shared<FlipItemTransition>(),
               back = std::make_shared<FlipItemTransition>(FlipItemTransition::Direction::down);
    list->startEdit(data->at(1), stage::factory<Editor>(), {}, flip, back);
    stage.advance(200);
    EXPECT_FALSE(row(1).visible());
    list->endEdit();  // not in the middle of it
    stage.settle();
    EXPECT_TRUE(row(1).visible());
    ASSERT_NE(row(1).editor(), nullptr);
    EXPECT_EQ(flip->owner(), nullptr);

    list->endEdit();
    stage.advance(100);
    list->setDataProvider(nullptr);  // everything goes while it turns
    stage.settle();
    EXPECT_FALSE(list->isEditorVisible());
}

}  // namespace
}  // namespace ui
