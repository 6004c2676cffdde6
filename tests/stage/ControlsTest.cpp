#include <gmock/gmock.h>

#include "stage/Skin.h"
#include "stage/TestStage.h"
#include "stage/controls/Button.h"
#include "stage/controls/VDividedBox.h"
#include "stage/layouts/HorizontalLayout.h"
#include "stage/layouts/VerticalLayout.h"

namespace stage {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::HasSubstr;

// ---- skins

class Meter : public SkinnableComponent {
public:
    Meter() { addStyleType("Meter"); }
    std::vector<std::string> parts;
    SkinPart<Label> title{*this, "titleLabel", Required};
    SkinPart<Label> note{*this, "noteLabel", Optional};
    SkinPartFactory tick{*this, "tick", Optional};

protected:
    void partAdded(const SkinPartBase& part) override { parts.push_back("+" + part.name()); }
    void partRemoved(const SkinPartBase& part) override { parts.push_back("-" + part.name()); }
};

class MeterSkin : public Skin {
public:
    std::vector<std::string> states;
    void addNote(std::shared_ptr<Component> note) { offerPart("noteLabel", std::move(note)); }
    void dropNote() { withdrawPart("noteLabel"); }

protected:
    void createChildren() override {
        auto title = make<Label>("Meter");
        addChild(title);
        offerPart("titleLabel", title);
        offerPart("tick", factory<Label>());
        offerPart("unknown", make<Label>());
    }
    void measure() override { setMeasuredSize(70, 30); }
    void commitState() override {
        Skin::commitState();
        states.push_back(state());
    }
};

class BareSkin : public Skin {};

TEST(SkinTest, GivesPartsAndFollowsStates) {
    TestStage stage;
    stage.styles.set("Meter", "skinClass", factory<MeterSkin>());
    auto meter = stage.show(make<Meter>());
    auto& skin = dynamic_cast<MeterSkin&>(*meter->skin());
    EXPECT_EQ(meter->width(), 70);
    skin.addNote(make<Label>());
    EXPECT_TRUE(meter->note);
    skin.dropNote();
    EXPECT_FALSE(meter->note);
    EXPECT_THAT(meter->parts, ElementsAre("+titleLabel", "+tick", "+noteLabel", "-noteLabel"));
    EXPECT_NE(meter->tick.make(), meter->tick.make());

    meter->setEnabled(false);
    stage.frame();
    EXPECT_THAT(skin.states, ElementsAre("normal", "disabled"));
    EXPECT_EQ(skin.alpha(), 0.5);
}

TEST(SkinTest, NamesTheMissingPart) {
    TestStage stage;
    stage.styles.set("Meter", "skinClass", factory<BareSkin>());
    try {
        stage.application->addElement(make<Meter>());
        FAIL() << "nobody noticed";
    } catch (const std::logic_error& error) {
        EXPECT_THAT(error.what(), HasSubstr("titleLabel"));
        EXPECT_THAT(error.what(), HasSubstr("Meter"));
    }
}

TEST(SkinTest, AMissingSkinIsSeen) {
    TestStage stage;
    class Bare : public SkinnableComponent {};
    EXPECT_THAT(stage.drawing(*stage.show(make<Bare>())), Contains("stroke ff00ff 1"));
}

TEST(SkinTest, DrawsAnewWhenAStyleOfItsHostChanges) {
    TestStage stage;
    auto page = stage.show(make<SkinnableContainer>());
    page->setWidth(10);
    page->setHeight(10);
    for (const auto colour : {look::raised, look::key}) {
        page->setStyle("backgroundColor", colour);
        stage.frame();
        EXPECT_THAT(stage.drawing(*page), Contains(colour == look::key ? "fill 1b2430" : "fill 131922"));
    }
}

// ---- styles

TEST(StyleTest, TheNearestSourceWins) {
    static constexpr StyleRow rows[] = {
        {"Button", 160, anyLayout, "fontSize", 11},  // goes before the later one for any density
        {"Button", anyDensity, anyLayout, "fontSize", 12},
        {"Button", 320, anyLayout, "leading", 3},
        {"Special", anyDensity, anyLayout, "letterSpacing", 1},
        {".loud", anyDensity, phoneLayout, "letterSpacing", 2},
        {".loud", anyDensity, tabletLayout, "letterSpacing", 9},
        {"global", anyDensity, anyLayout, "letterSpacing", 0},
    };
    class Special : public Button {
    public:
        Special() { addStyleType("Special"); }
    };
    TestStage stage;
    stage.styles.add(rows);
    auto button = stage.show(make<Special>());
    EXPECT_EQ(button->getStyle("fontSize").number(), 11);
    EXPECT_TRUE(button->getStyle("leading").isAbsent());
    EXPECT_EQ(button->getStyle("letterSpacing").number(), 1);
    button->setStyleName("loud");
    EXPECT_EQ(button->getStyle("letterSpacing").number(), 2);
    button->setStyle("letterSpacing", 3);
    auto* label = dynamic_cast<Label*>(stage.findText(""));
    ASSERT_TRUE(label);
    EXPECT_EQ(label->textFormat().letterSpacing, 3);  // inherited
    button->setStyle("letterSpacing", {});
    stage.styles.set(".loud", "letterSpacing", 5);  // while it shows
    EXPECT_EQ(label->textFormat().letterSpacing, 5);
}

// ---- layouts

std::shared_ptr<Component> sized(double width, double height) {
    auto result = make<Component>();
    result->setWidth(width);
    result->setHeight(height);
    return result;
}

TEST(LayoutTest, PercentsShareWhatTheOthersLeave) {
    struct Case {
        std::vector<std::optional<double>> percents;  // none: 20 wide
        std::vector<double> widths;
    };
    const std::vector<Case> cases{
        {{std::nullopt, 100}, {20, 80}},
        {{50, 25}, {50, 25}},             // the rest stays empty
        {{100, 100, 100}, {33, 34, 33}},  // whole pixels, the remainder carried on
        {{60, 60, std::nullopt}, {40, 40, 20}},
    };
    for (auto& each : cases) {
        TestStage stage;
        auto row = make<Group>();
        auto layout = std::make_shared<HorizontalLayout>();
        layout->setGap(0);
        row->setLayout(layout);
        row->setWidth(100);
        for (auto percent : each.percents) {
            auto child = sized(20, 10);
            if (percent) child->setWidth({});
            child->setPercentWidth(percent);
            row->addChild(child);
        }
        auto hidden = sized(50, 10);
        hidden->setIncludeInLayout(false);
        row->addChild(hidden);
        stage.show(row);
        for (std::size_t i = 0; i < each.widths.size(); ++i)
            EXPECT_EQ(row->elementAt(i)->width(), each.widths[i]) << i;
    }
}

TEST(LayoutTest, AlignsStretchesAndMeasuresRows) {
    TestStage stage;
    auto column = make<Group>();
    auto layout = std::make_shared<VerticalLayout>();
    layout->setGap(5);
    layout->setPadding({1, 2, 3, 4});
    layout->setHorizontalAlign(Align::center);
    layout->setRequestedMinCount(3);
    column->setLayout(layout);
    column->addChild(sized(20, 10));
    column->addChild(sized(40, 30));
    stage.show(column);
    EXPECT_EQ(column->measuredWidth(), 44);
    EXPECT_EQ(column->measuredHeight(), 2 + 10 + 5 + 30 + 5 + 10 + 4);  // a third like the first
    EXPECT_EQ(column->elementAt(0)->position(), (Point{11, 2}));
    column->elementAt(0)->asComponent()->setHeight(20);
    stage.frame();
    EXPECT_EQ(column->elementAt(1)->y(), 27);
}

TEST(LayoutTest, KeepsDistancesFromTheEdges) {
    TestStage stage;
    auto page = make<Group>();
    page->setWidth(100);
    page->setHeight(50);
    auto wide = sized(10, 10), corner = sized(10, 10), free = sized(10, 10);
    wide->setLeft(5);
    wide->setRight(15);
    corner->setRight(2);
    corner->setBottom(3);
    free->setPosition({7, 8});
    for (auto& each : {wide, corner, free}) page->addChild(each);
    stage.show(page);
    EXPECT_EQ(wide->width(), 80);
    EXPECT_EQ(wide->preferredWidth(), 10);
    EXPECT_EQ(corner->position(), (Point{88, 37}));
    EXPECT_EQ(free->position(), (Point{7, 8}));
}

TEST(DividedBoxTest, ADividerMovesHeightBetweenItsNeighbours) {
    TestStage stage;
    auto box = make<VDividedBox>();
    box->setWidth(100);
    box->setHeight(220);  // two dividers of 10
    std::vector<std::shared_ptr<Component>> areas{make<Component>(), make<Component>(), make<Component>()};
    for (auto& each : areas) box->addArea(each);
    areas[0]->setPercentHeight(50);
    areas[1]->setPercentHeight(25);
    areas[2]->setPercentHeight(25);
    stage.show(box);
    const auto heights = [&] { return std::vector{areas[0]->height(), areas[1]->height(), areas[2]->height()}; };
    EXPECT_THAT(heights(), ElementsAre(100, 50, 50));

    int steps = 0;
    auto drag = box->subscribe(dividerDrag, [&](base::Event&) { ++steps; });
    stage.press({50, 105});
    stage.moveTo({50, 85});
    stage.frame();
    EXPECT_THAT(heights(), ElementsAre(80, 70, 50));
    stage.moveTo({50, 400});  // no further than the next one
    stage.release();
    stage.moveTo({50, 0});
    stage.settle();
    EXPECT_THAT(heights(), ElementsAre(150, 0, 50));
    EXPECT_EQ(steps, 2);

    for (int i : {1, 2}) {
        areas[static_cast<std::size_t>(i)]->setVisible(false);
        areas[static_cast<std::size_t>(i)]->setIncludeInLayout(false);
    }
    stage.settle();
    EXPECT_EQ(areas[0]->height(), 220);  // a lone area fills it
}

// ---- texts

TEST(LabelTest, WrapsAndShortens) {
    TestStage stage;
    stage.styles.set("global", "fontSize", 16);  // 8 by 20
    auto twoLines = make<Label>("one\ntwo");
    twoLines->setMaxDisplayedLines(2);
    EXPECT_EQ(stage.show(twoLines)->height(), 44);
    twoLines->removeFromParent();
    auto label = stage.show(make<Label>("one two three"));
    EXPECT_EQ(label->width(), 13 * 8 + 5);
    EXPECT_EQ(label->height(), 24);
    label->setWidth(60 + 4);
    stage.settle();
    EXPECT_TRUE(label->isTruncated());
    EXPECT_THAT(stage.drawing(*label), ElementsAre("text one ... f1f4f8"));
    label->setWidth(90 + 4);  // enough for type of size 13
    stage.settle();
    EXPECT_FALSE(label->isTruncated());
    EXPECT_THAT(stage.drawing(*label), ElementsAre("text one two three f1f4f8"));
    label->setWidth(60 + 4);
    label->setMaxDisplayedLines(0);
    stage.settle();
    EXPECT_EQ(label->height(), 44);
    EXPECT_THAT(stage.drawing(*label), ElementsAre("text one two f1f4f8", "text three f1f4f8"));
    EXPECT_FALSE(label->isTruncated());
    label->setText("Apply now");
    label->setMaxDisplayedLines(2);
    label->setWidth(38 + 4);  // "Apply" needs type of size 15
    stage.settle();
    EXPECT_EQ(label->height(), 44);
    label->setText("Apply");
    stage.settle();
    EXPECT_THAT(stage.drawing(*label), ElementsAre("text Apply f1f4f8"));
    EXPECT_EQ(label->height(), 24) << "one line";
    label->setWidth(60 + 4);
    label->setText("Uml\xC3\xA4utewortohneende");  // between characters where there is no blank
    label->setMaxDisplayedLines(2);
    stage.settle();
    EXPECT_THAT(stage.drawing(*label), ElementsAre("text Uml\xC3\xA4ute f1f4f8", "text wort... f1f4f8"));
}

TEST(TextFieldTest, IsMeasuredBeforeItIsDisplayed) {
    TestStage stage;
    auto field = make<TextField>();
    field->setDefaultFormat({.size = 16});
    field->setAutoSize(TextField::AutoSize::center);
    field->setX(100);
    const double center = 100 + field->width() / 2;
    field->setText("1234");
    EXPECT_EQ(field->textWidth(), 32);
    EXPECT_EQ(field->x() + field->width() / 2, center);
    field->setRuns({{{"ab", 0xFF0000}, {"cd", 0x00FF00}}, {{"e", 0}}});
    EXPECT_EQ(field->lineCount(), 2);
    EXPECT_EQ(field->firstLineWidth(), 32);
    EXPECT_EQ(field->text(), "abcd\ne");
}

}  // namespace
}  // namespace stage
