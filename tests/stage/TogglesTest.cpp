#include <gmock/gmock.h>

#include "base/Record.h"
#include "stage/TestStage.h"
#include "stage/controls/BusyIndicator.h"
#include "stage/controls/ButtonBar.h"
#include "stage/controls/CheckBox.h"
#include "stage/controls/IconItemRenderer.h"
#include "stage/controls/ToggleSwitch.h"

using testing::Contains;
using testing::ElementsAre;
using testing::Not;

namespace stage {
namespace {

// Writes down which notices an object raises, in order.
struct Notices {
    explicit Notices(base::EventDispatcher& source) {
        source.keep(source.subscribe(change, [this](base::Event&) { all.push_back("change"); }));
        source.keep(source.subscribe(valueCommit, [this](base::Event&) { all.push_back("valueCommit"); }));
    }
    std::vector<std::string> take() { return std::exchange(all, {}); }
    std::vector<std::string> all;
};

std::shared_ptr<base::ObservableList> labels(std::initializer_list<const char*> texts) {
    auto list = std::make_shared<base::ObservableList>();
    for (const auto* text : texts)
        list->add(std::make_shared<base::Record>(std::vector<base::Record::Field>{{"label", text}}));
    return list;
}

TEST(CheckBoxTest, DistinguishesTapsFromProgrammaticChanges) {
    TestStage stage;
    auto box = stage.show(make<CheckBox>());
    box->setLabel("In pips");
    Notices notices(*box);
    stage.frame();
    EXPECT_THAT(stage.drawing(*box), Not(Contains("fill 5aa6ff")));

    stage.tap(stage.visibleText("In pips"));
    EXPECT_TRUE(box->selected());
    EXPECT_THAT(notices.take(), ElementsAre("valueCommit", "change"));
    EXPECT_THAT(stage.drawing(*box), Contains("fill 5aa6ff"));

    box->setSelected(false);
    EXPECT_THAT(notices.take(), ElementsAre("valueCommit"));
    box->setEnabled(false);
    stage.frame();
    stage.tap(Point{box->x() + 5, box->y() + 5});
    EXPECT_FALSE(box->selected());
    EXPECT_THAT(notices.take(), ElementsAre());
}

TEST(ToggleSwitchTest, IsTappedOrDraggedAndItsThumbSlides) {
    TestStage stage;
    auto toggle = stage.show(make<ToggleSwitch>());
    Notices notices(*toggle);
    stage.tap(*toggle);
    EXPECT_TRUE(toggle->selected());
    EXPECT_LT(toggle->thumbPosition(), 0.5);
    stage.settle();
    EXPECT_EQ(toggle->thumbPosition(), 1);
    EXPECT_THAT(notices.take(), ElementsAre("valueCommit", "change"));

    stage.drag(*toggle, {-10, 0});  // too short a way: it returns
    stage.settle();
    EXPECT_EQ(toggle->thumbPosition(), 1);
    EXPECT_THAT(notices.take(), ElementsAre());
    stage.drag(*toggle, {-25, 0});
    stage.settle();
    EXPECT_FALSE(toggle->selected());
    EXPECT_EQ(toggle->thumbPosition(), 0);
    EXPECT_THAT(notices.take(), ElementsAre("valueCommit", "change"));
}

TEST(ToggleSwitchTest, IgnoresTheFingerThatHeldItWhenItsPageClosed) {
    TestStage stage;
    auto toggle = stage.show(make<ToggleSwitch>());
    const Point from = toggle->localToGlobal({10, 10});
    stage.press(from);
    toggle->removeFromParent();
    stage.moveTo({from.x + 30, from.y});
    stage.release();
    EXPECT_FALSE(toggle->selected());
}

TEST(ButtonBarTest, KeepsOneSelectedWhereThatIsRequired) {
    TestStage stage;
    auto bar = make<ButtonBar>();
    bar->setWidth(300);
    bar->setDataProvider(labels({"1m", "5m", "1H"}));
    stage.show(bar);
    Notices notices(*bar);
    EXPECT_EQ(bar->selectedIndex(), -1);
    EXPECT_EQ(bar->rendererAt(1)->component().width(), 100);

    stage.tap(stage.visibleText("5m"));
    EXPECT_EQ(bar->selectedIndex(), 1);
    EXPECT_TRUE(bar->rendererAt(1)->selected());
    EXPECT_THAT(notices.take(), ElementsAre("valueCommit", "change"));
    stage.tap(stage.visibleText("5m"));
    EXPECT_EQ(bar->selectedIndex(), -1);
    EXPECT_THAT(notices.take(), ElementsAre("valueCommit", "change"));

    bar->setRequireSelection(true);
    EXPECT_EQ(bar->selectedIndex(), 0);
    notices.take();
    stage.tap(stage.visibleText("1m"));
    EXPECT_EQ(bar->selectedIndex(), 0);
    EXPECT_THAT(notices.take(), ElementsAre());
    bar->dataProvider()->removeAt(0);
    stage.frame();
    EXPECT_EQ(bar->selectedIndex(), 0);
    EXPECT_THAT(stage.visibleTexts(*bar), ElementsAre("5m", "1H"));
}

class NoticeRow final : public IconItemRenderer {
public:
    NoticeRow() {
        setMessageField("time");
        setIconFunction([](const base::ItemRef& item) {
            return item->has("icon") ? StyleValue(StyleImage{item->get("icon").toText(), {}}) : StyleValue();
        });
    }
};

TEST(IconItemRendererTest, PlacesTextsBesideTheIconOrAtTheEdge) {
    TestStage stage;
    stage.images["mark"] = {20, 20};
    auto list = make<List>();
    list->setItemRenderer(factory<NoticeRow>());
    auto data = std::make_shared<base::ObservableList>();
    data->add(std::make_shared<base::Record>(
        std::vector<base::Record::Field>{{"label", "Bought"}, {"time", "12:01"}, {"icon", "mark"}}));
    data->add(std::make_shared<base::Record>(std::vector<base::Record::Field>{{"label", "Sold"}}));
    list->setDataProvider(data);
    stage.show(list);
    EXPECT_THAT(stage.visibleTexts(*list), ElementsAre("Bought", "12:01", "Sold"));
    const auto place = [&](const char* text) { return stage.visibleText(text).localToGlobal({0, 0}); };
    EXPECT_EQ(place("Bought").x, place("Sold").x + 30);
    EXPECT_EQ(place("12:01").x, place("Bought").x);
    EXPECT_GT(place("12:01").y, place("Bought").y + 10);
}

TEST(LabelItemRendererTest, ShowsTheFingerUntilItScrolls) {
    TestStage stage;
    auto list = make<List>();
    list->setDataProvider(labels({"a", "b", "c", "d", "e", "f", "g", "h", "i", "j", "k", "l", "m", "n", "o", "p"}));
    stage.show(list);
    const auto& row = list->rendererAt(1)->component();
    const Point on = row.localToGlobal({20, 20});
    const auto lit = [&] {
        stage.frame();
        return testing::Value(stage.drawing(row), Contains("fill 2c394a"));
    };
    EXPECT_FALSE(lit());
    stage.press(on);
    EXPECT_TRUE(lit());
    stage.moveTo({on.x, on.y + 20});
    stage.moveTo({on.x, on.y - 20});
    EXPECT_FALSE(lit());
    stage.release();
    stage.settle();
    stage.press(row.localToGlobal({20, 20}));
    EXPECT_TRUE(lit());
    stage.release();
    EXPECT_FALSE(lit());
}

TEST(BusyIndicatorTest, MovesWithoutAskingForFramesAllTheTime) {
    TestStage stage;
    auto busy = stage.show(make<BusyIndicator>());
    stage.settle();
    const auto before = stage.drawing(*busy);
    stage.advance(400);
    EXPECT_NE(stage.drawing(*busy), before);
    stage.settle();
    stage.application->removeElement(*busy);
    stage.settle();
    stage.loop.advance(std::chrono::seconds(2));
    EXPECT_FALSE(stage.loop.wantsFrame());
}

}  // namespace
}  // namespace stage
