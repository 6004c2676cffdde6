#include "base/Context.h"
#include "model/FXDataModel.h"
#include "model/TradingProperties.h"
#include "stage/Skin.h"
#include "stage/controls/ToggleSwitch.h"
#include "ui/PadStage.h"
#include "ui/controls/ControlCache.h"
#include "ui/controls/pickers/DatePicker.h"
#include "ui/controls/pickers/DateSpinnerEx.h"
#include "ui/controls/pickers/DateText.h"
#include "ui/controls/pickers/FXColorPicker.h"
#include "ui/controls/pickers/WheelColumn.h"
#include "ui/format/DateViewFormatter.h"

namespace ui {
namespace {

using base::CivilTime;
using stage::make;

TEST(DateTextTest, writesWhatIsAskedFor) {
    base::Context context;
    const auto date = CivilTime::of(2014, 3, 3, 0, 5, 9);
    struct Case {
        const char* mode;
        bool showDate, showSeconds;
        const char* text;
    };
    for (const auto& each : {Case{"date", true, true, "Mar 03, 2014"}, Case{"date", false, true, "Mar 2014"},
                             Case{"time", true, true, "12:05:09 AM"}, Case{"time", true, false, "12:05 AM"},
                             Case{"both", true, true, "Mar 03, 2014 12:05:09 AM"},
                             Case{"both", false, false, "Mar 03, 2014 12:05 AM"}}) {
        EXPECT_EQ(DateText::format(date, each.mode, each.showDate, each.showSeconds), each.text);
    }
}

WheelColumn& wheel(const stage::DisplayObject& spinner, std::size_t index) {
    return dynamic_cast<WheelColumn&>(*spinner.children().at(index));
}

TEST(DateSpinnerTest, turnsToDatesThatExistWithinItsBounds) {
    PadStage stage;
    auto spinner = make<DateSpinnerEx>();
    spinner->setSelectedDate(CivilTime::of(2024, 1, 31));
    spinner->setMaxDate(CivilTime::of(2026, 2, 10));
    stage.add(spinner);
    const auto turn = [&](std::size_t column, int rows) {
        auto& each = wheel(*spinner, column);
        stage.tap(each.localToGlobal({each.width() / 2, each.height() / 2 + 32 * rows}));
        stage.settle();
    };
    turn(0, 1);
    EXPECT_EQ(spinner->selectedDate(), CivilTime::of(2024, 2, 29));
    turn(2, 1);
    EXPECT_EQ(spinner->selectedDate(), CivilTime::of(2025, 2, 28));
    turn(2, 1);
    EXPECT_EQ(spinner->selectedDate(), CivilTime::of(2026, 2, 10));
    stage.settle();
    EXPECT_EQ(wheel(*spinner, 1).selectedIndex(), 9);
    stage.drag(wheel(*spinner, 1), {0, 64}, 400);
    EXPECT_EQ(spinner->selectedDate(), CivilTime::of(2026, 2, 8));  // at once, not when it has come to rest
}

TEST(DateSpinnerTest, ignoresTheFingerThatHeldItWhenItsPopupClosed) {
    PadStage stage;
    const auto date = CivilTime::of(2024, 1, 31);
    auto spinner = make<DateSpinnerEx>();
    spinner->setSelectedDate(date);
    stage.add(spinner);
    const auto from = wheel(*spinner, 1).localToGlobal({5, 5});
    stage.press(from);
    spinner->removeFromParent();
    stage.moveTo({from.x, from.y + 64});
    stage.release();
    EXPECT_EQ(spinner->selectedDate(), date);
}

TEST(DatePickerTest, keepsTheMomentWhateverTheServerSends) {
    PadStage stage;
    model::FXDataModel model(stage.loop);
    model.properties().setProperty("BASE_TIME_ZONE", "America/New_York");
    const auto moment = CivilTime::of(2014, 3, 3, 22);
    for (const char* sent : {"UTC", ""}) {
        model.properties().setProperty("SERVER_TIME_UTC", sent);
        auto picker = make<DatePicker>();
        picker->setDateFormatter(std::make_shared<DateViewFormatter>(model));
        picker->setSelectedDateUTC(moment);
        EXPECT_EQ(picker->selectedDate(), CivilTime::of(2014, 3, 3, 17));
        EXPECT_EQ(picker->selectedDateUTC(), moment);
    }
}

TEST(DatePickerTest, locksTheApplicationWhileItsPopupIsOpen) {
    PadStage stage;
    auto picker = make<DatePicker>();
    picker->setSelectedDate(CivilTime::of(2014, 3, 3));
    picker->setCaption("Expires");
    stage.add(picker);
    int changes = 0;
    const auto change = picker->subscribe(stage::change, [&](base::Event&) { ++changes; });
    const auto on = picker->localToGlobal({20, 10});
    stage.tap(on);
    stage.tap(on);
    EXPECT_EQ(stage->popups().popups().size(), 1u);
    EXPECT_TRUE(stage->isLocked());
    stage.tap(stage.control<stage::Button>("doneButton"));
    EXPECT_EQ(changes, 1);
    EXPECT_EQ(picker->label(), "Mar 03, 2014");
    EXPECT_FALSE(stage->isLocked());
    stage.tap(on);
    stage.navigator->activeView()->removeElement(*picker);
    EXPECT_FALSE(stage->isLocked());
    EXPECT_TRUE(stage->popups().popups().empty());
    EXPECT_EQ(changes, 1);
}

TEST(ColorPickerTest, takesTheColourThatIsTapped) {
    PadStage stage;
    auto picker = make<FXColorPicker>();
    picker->setColor(0x123456);  // none of those on offer
    stage.add(picker);
    const auto cells = [&] {
        std::vector<ColorButton*> found;
        const auto collect = [&](auto& self, stage::DisplayObject& object) -> void {
            if (auto* cell = dynamic_cast<ColorButton*>(&object)) found.push_back(cell);
            for (auto& child : object.children()) self(self, *child);
        };
        for (auto& popup : stage->popups().popups()) collect(collect, *popup);
        return found;
    };
    stage.tap(*picker);
    ASSERT_EQ(cells().size(), 25u);
    EXPECT_EQ(cells()[0]->color(), 0x123456u);
    EXPECT_TRUE(cells()[0]->selected());
    stage.tap({5, 470});
    EXPECT_EQ(picker->color(), 0x123456u);
    EXPECT_TRUE(cells().empty());
    stage.tap(*picker);
    stage.tap(*cells()[6]);
    EXPECT_EQ(picker->color(), 0xFF0000u);
    EXPECT_TRUE(cells().empty());
    stage.tap(*picker);
    EXPECT_EQ(cells()[0]->color(), 0x83C0C0u);
    EXPECT_TRUE(cells()[6]->selected());
}

TEST(ToggleSwitchSkinTest, showsTheTextOfItsSideOnly) {
    PadStage stage;
    stage.images["controls/switch-160#B3BECC"] = {22, 21};
    stage.images["controls/switch-160#1B2430"] = stage.images["controls/switch-160#2068B0"] = {22, 21};
    base::ResourceManager::instance().setText("en_US", "fxrvTextResources", "BtnYes", "Yes");
    base::ResourceManager::instance().setText("en_US", "fxrvTextResources", "BtnNo", "No");
    auto toggle = make<stage::ToggleSwitch>();
    stage.application->addElement(toggle);
    stage.frame();
    const auto inView = [&](const char* text) {
        const auto* label = stage.findText(text);
        const double x = label->localToGlobal({0, 0}).x - toggle->localToGlobal({0, 0}).x;
        return x >= 0 && x < toggle->width();
    };
    EXPECT_EQ(toggle->height(), 21);
    EXPECT_TRUE(inView("No"));
    EXPECT_FALSE(inView("Yes"));
    stage.tap(*toggle);
    stage.settle();
    EXPECT_TRUE(inView("Yes"));
    EXPECT_FALSE(inView("No"));
}

struct CachedChart : stage::Component, IReleasedControl {
    void releaseFromCache() override { released = true; }
    bool released = false;
};

TEST(ControlCacheTest, leavesAPictureWhereTheControlWas) {
    PadStage stage;
    auto& cache = ControlCache::instance();
    auto first = stage.add(make<stage::Group>()), second = stage.add(make<stage::Group>());
    EXPECT_FALSE(cache.retain("chart", first));
    auto chart = make<CachedChart>();
    chart->setWidth(100);
    chart->setHeight(50);
    cache.put("chart", chart, first);
    first->addChild(chart);
    first->addChild(make<stage::Label>("beside"));
    stage.frame();
    chart->graphics().fill(0xFF0000);
    chart->graphics().rect({0, 0, 100, 50});
    chart->graphics().endFill();

    EXPECT_EQ(cache.retain("chart", first), chart);
    EXPECT_EQ(first->children().size(), 2u);
    second->addChild(cache.retain("chart", second));
    stage.frame();
    ASSERT_EQ(first->children().size(), 2u);
    EXPECT_EQ(first->children()[0]->asComponent()->width(), 100);
    EXPECT_TRUE(cache.isControlOwner("chart", *second));
    cache.release("chart", *first);  // no longer its to give
    EXPECT_EQ(cache.getControlOwner("chart"), second);
    cache.clear();
    EXPECT_TRUE(chart->released);
    EXPECT_FALSE(cache.getControlOwner("chart"));
}

}  // namespace
}  // namespace ui
