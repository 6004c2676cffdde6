#include <gtest/gtest.h>

#include "base/Record.h"
#include "stage/TestStage.h"
#include "stage/controls/DataGroup.h"
#include "ui/controls/IconButtonBar.h"
#include "ui/controls/ImageSeparator.h"
#include "ui/controls/ProgressBar.h"
#include "ui/controls/StatusBar.h"
#include "ui/controls/ToggleRadioGroup.h"
#include "ui/controls/views/TradingDialogLayout.h"
#include "ui/skins/UiStyles.h"
#include "ui/skins/buttons/ChartButtonBarSkin.h"

namespace ui {
namespace {

using stage::make;

TEST(ProgressBars, FillTheirShareBetweenThePaddings) {
    stage::TestStage stage;
    addUiStyles(stage.styles);
    stage.images["track"] = {104, 20};
    stage.images["fill"] = {8, 20};
    auto bar = make<ProgressBar>();
    bar->setStyle("backgroundImage", stage::StyleImage{"track", {}});
    bar->setStyle("progressImage", stage::StyleImage{"fill", {}});
    for (const char* side : {"paddingLeft", "paddingTop", "paddingRight", "paddingBottom"}) bar->setStyle(side, 2);
    stage.show(bar);
    EXPECT_EQ(bar->width(), 104);
    const auto& fill = *bar->children().back();
    struct Case {
        double maximum, value, width;
    };
    for (const Case& each : {Case{100, 50, 50}, {100, 150, 150}, {200, 50, 25}, {100, -5, 0}, {0, 10, 0}}) {
        bar->setMaxValue(each.maximum);
        bar->setCurrentValue(each.value);
        stage.frame();
        EXPECT_EQ(fill.paintedBounds(), each.width > 0 ? (base::Rect{2, 2, each.width, 16}) : base::Rect{})
            << each.value;
    }
}

TEST(StatusBars, PackTheirPanesFromTheRight) {
    stage::TestStage stage{{.density = 160, .width = 480, .height = 320, .phone = false}};
    addUiStyles(stage.styles);
    auto bar = make<StatusBar>();
    bar->setPanes({{"state", "Connected", nullptr}, {"login", "D102", nullptr}, {"name", "Demo", nullptr}});
    bar->setWidth(480);
    bar->setHeight(30);
    stage.show(bar);
    ASSERT_EQ(bar->labels().size(), 3u);
    const auto& labels = bar->labels();
    EXPECT_EQ(labels[2]->x() + std::ceil(labels[2]->textWidth() + 4), 480 - 12);
    EXPECT_LT(labels[0]->x(), labels[1]->x());
    EXPECT_EQ(bar->actionsButton()->x(), 6);
    EXPECT_EQ(bar->actionsButton()->x() + bar->actionsButton()->width(), labels[0]->x() - 10);

    bar->setPaneLabel("login", "D103");
    bar->setPaneLabel("nothing", "?");
    stage.frame();
    EXPECT_EQ(labels[1]->text(), "D103");
    bar->setPanes({{"state", "Offline", nullptr}});
    stage.frame();
    EXPECT_EQ(bar->labels().size(), 1u);
    EXPECT_FALSE(stage.findText("D103"));
}

TEST(IconButtonBars, KeepTheSelectionInTheirItems) {
    stage::TestStage stage;
    addUiStyles(stage.styles);
    using Fields = std::vector<base::Record::Field>;
    const Fields items[] = {{{"label", "line"}, {"selectionGroup", "tool"}, {"selected", true}},
                            {{"label", "ray"}, {"selectionGroup", "tool"}},
                            {{"label", "grid"}},
                            {{"label", "undo"}, {"allowSelection", false}}};
    auto data = std::make_shared<base::ObservableList>();
    for (auto& fields : items) data->add(std::make_shared<base::Record>(fields));
    auto bar = make<IconButtonBar>();
    bar->setDataProvider(data);
    bar->setWidth(300);
    stage.show(bar);
    int told = 0;
    auto listening = bar->subscribe(IconButtonBar::ITEM_CHANGED, [&](IconButtonBarEvent&) { ++told; });
    const auto selected = [&] {
        std::string all;
        for (std::size_t i = 0; i < data->length(); ++i) {
            const bool on = data->at(i)->get("selected").toBoolean();
            EXPECT_EQ(dynamic_cast<stage::ToggleButton&>(bar->rendererAt(i)->component()).selected(), on) << i;
            if (on) all += data->at(i)->get("label").toText() + " ";
        }
        return all;
    };
    struct Step {
        std::size_t tapped;
        const char* then;
    };
    EXPECT_EQ(selected(), "line ");
    int taps = 0;
    for (const Step& step : {Step{1, "ray "}, {1, "ray "}, {2, "ray grid "}, {3, "ray grid "}, {2, "ray "}}) {
        stage.tap(bar->rendererAt(step.tapped)->component());
        EXPECT_EQ(selected(), step.then);
        EXPECT_EQ(told, ++taps);
    }
    data->at(1)->set("allowDeselection", true);
    stage.tap(bar->rendererAt(1)->component());
    EXPECT_EQ(selected(), "");
}

// Widths of buttons that prefer these, in a bar of that width.
std::vector<double> laidOut(std::shared_ptr<stage::Layout> layout, double width,
                            const std::vector<double>& preferred) {
    stage::TestStage stage{{.width = 1000}};
    auto group = make<stage::Group>();
    group->setLayout(layout);
    group->setWidth(width);
    group->setHeight(20);
    for (const double each : preferred) {
        auto button = make<stage::Component>();
        button->setWidth(each);
        group->addChild(button);
    }
    stage.show(group);
    std::vector<double> widths;
    double x = 0;
    for (auto& child : group->children()) {
        EXPECT_EQ(child->x(), x);
        widths.push_back(child->asComponent()->width());
        x += widths.back();
    }
    return widths;
}

TEST(ButtonBarLayouts, ShareTheWidth) {
    using Widths = std::vector<double>;
    const auto chart = [](double width, const Widths& preferred) {
        return laidOut(std::make_shared<ChartButtonBarLayout>(), width, preferred);
    };
    EXPECT_EQ(chart(300, {50, 100}), (Widths{100, 200}));
    EXPECT_EQ(chart(100, {10, 10, 10}), (Widths{33, 34, 33}));
    EXPECT_EQ(chart(200, {100, 100, 100}), (Widths{100, 100, 100}));
    const auto navigation = [](double width, const Widths& preferred) {
        return laidOut(std::make_shared<NavigationButtonBarLayout>(), width, preferred);
    };
    EXPECT_EQ(navigation(480, {100, 100, 100, 100}), (Widths{120, 120, 120, 120}));
    EXPECT_EQ(navigation(481, {100, 100, 100, 100}), (Widths{120, 121, 120, 120}));
    EXPECT_EQ(navigation(480, {100, 90, 150, 80}), (Widths{115, 105, 165, 95}));
    EXPECT_EQ(navigation(100, {60, 60}), (Widths{60, 60}));
}

TEST(SideToggles, GiveALongLabelItsRoom) {
    stage::TestStage stage;
    addUiStyles(stage.styles);
    auto toggle = make<ToggleRadioGroup>();
    stage.show(toggle);
    EXPECT_GE(toggle->width(), 130);
    toggle->setWidth(201);
    stage.frame();
    auto *left = stage.find<stage::ToggleButton>("leftButton"),
         *right = stage.find<stage::ToggleButton>("rightButton");
    const auto widths = [&](double leftWanted, double rightWanted) {
        left->setWidth(leftWanted);
        right->setWidth(rightWanted);
        stage.frame();
        EXPECT_EQ(right->x(), left->width());
        return std::pair(left->width(), right->width());
    };
    EXPECT_EQ(widths(60, 60), std::pair(100.0, 101.0));
    EXPECT_EQ(widths(150, 60), std::pair(150.0, 51.0));
    EXPECT_EQ(widths(150, 120), std::pair(81.0, 120.0));
}

TEST(ImageSeparators, RepeatTheirImageAlongOneSide) {
    stage::TestStage stage;
    stage.images["line"] = {2, 10};
    auto line = make<ImageSeparator>();
    line->setStyle("backgroundImage", stage::StyleImage{"line", {}});
    line->setVertical(true);
    line->setHeight(50);
    stage.show(line);
    EXPECT_EQ(line->paintedBounds(), (base::Rect{0, 0, 2, 50}));
}

TEST(DialogMargins, FollowTheScreen) {
    stage::TestStage stage{{.density = 320, .width = 640, .height = 1136}};
    EXPECT_EQ(TradingDialogLayout().padding(), (base::Insets{30, 22, 30, 30}));
    EXPECT_EQ(TradingDialogLayout(false).padding(), (base::Insets{30, 0, 30, 30}));
    EXPECT_EQ(TradingDialogLayout(true, false).padding(), (base::Insets{30, 22, 30, 0}));
}

}  // namespace
}  // namespace ui
