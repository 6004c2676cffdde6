#include "base/Convertor.h"
#include "stage/controls/Button.h"
#include "stage/controls/Scroller.h"
#include "ui/PadStage.h"
#include "ui/controls/numbers/FXNumberEditBox.h"
#include "ui/format/INumberValueFormatter.h"
#include "ui/format/RateFormatter.h"

namespace ui {
namespace {

using stage::make;

struct RateText : INumberValueFormatter {
    explicit RateText(config::HalfPipFormat format) : formatter(format) {}
    std::string formatNumber(double value, int precision) override {
        return formatter.format(value, precision, 0.1);
    }
    double parseNumber(std::string_view text) override { return formatter.parse(text); }
    RateFormatter formatter;
};

std::shared_ptr<FXNumberEditBox> rateBox(double value) {
    auto box = make<FXNumberEditBox>();
    box->setPrecision(5);
    box->setMinimum(0);
    box->setValue(value);
    return box;
}

TEST(NumberEditBoxTest, writesAndReadsItsValue) {
    PadStage stage;
    struct Case {
        int precision;
        double value;
        const char* text;
    };
    auto box = stage.add(rateBox(1.5));
    EXPECT_EQ(box->text(), "1.50000");  // set before it was shown
    for (const auto& each : {Case{2, 0.125, "0.12"}, Case{0, 2.5, "2"}, Case{0, -2.5, "-2"},
                             Case{5, 1.08437, "1.08437"}, Case{2, std::nan(""), ""}, Case{2, -0.001, "0.00"}}) {
        box->setPrecision(each.precision);
        box->setValue(each.value);
        EXPECT_EQ(box->text(), each.text);
        EXPECT_EQ(box->value(), std::atof(each.text));
    }
    for (const char* text : {"", "-", "1 2", "1.2.3"}) {
        box->setText(text);
        EXPECT_EQ(box->value(), 0) << text;
    }
}

TEST(NumberEditBoxTest, stepsWithinItsBounds) {
    PadStage stage;
    auto box = rateBox(4);
    box->setPrecision(0);
    box->setMaximum(5);
    stage.add(box);
    int changes = 0;
    const auto listening = box->subscribe(stage::change, [&](base::Event&) { ++changes; });
    auto& plus = stage.control<stage::Button>("upButton");
    stage.tap(plus);
    EXPECT_EQ(box->text(), "4");  // its controller moves it
    EXPECT_EQ(changes, 0);
    box->setStep(1);
    for (const char* text : {"5", "5"}) {
        stage.tap(plus);
        EXPECT_EQ(box->text(), text);
    }
    EXPECT_EQ(changes, 2);
    stage.tap(stage.control<stage::Button>("downButton"));
    EXPECT_EQ(box->text(), "4");
}

// ---- money: however the trader leaves the field, the text, the value and what is sent are one number

struct Way {
    const char* name;
    void (*leave)(PadStage& stage, stage::Component& button, FXNumberEditBox& other);
};
constexpr Way waysOut[] = {
    {"done", [](PadStage& stage, stage::Component&, FXNumberEditBox&) { stage.press(NumpadKey::DONE); }},
    {"a tap on a button", [](PadStage& stage, stage::Component& button, FXNumberEditBox&) { stage.tap(button); }},
    {"a tap on another field",
     [](PadStage& stage, stage::Component&, FXNumberEditBox& other) { stage.tap(*other.textInput()); }},
    {"the next field", [](PadStage& stage, stage::Component&, FXNumberEditBox&) { stage.press(NumpadKey::NEXT); }},
    {"back to the field before",
     [](PadStage& stage, stage::Component&, FXNumberEditBox&) { stage.press(NumpadKey::BACK); }},
    {"the device's back key", [](PadStage& stage, stage::Component&, FXNumberEditBox&) { stage.back(); }},
    {"a step",
     [](PadStage& stage, stage::Component&, FXNumberEditBox&) {
         stage.press(NumpadKey::UP);
         stage.press(NumpadKey::DOWN);
         stage.press(NumpadKey::DONE);
     }},
};

TEST(NumberEditBoxTest, showsAndSendsOneNumberHoweverItIsLeft) {
    struct Typed {
        const char* keys;
        double value;
        const char* text;
    };
    constexpr Typed inputs[] = {
        {"", 1.0812, "1.08120"},   {"<<5", 1.0815, "1.08150"},    {"<<<<<<<1.085", 1.085, "1.08500"},
        {"<<<<<<<", 0, "0.00000"}, {"<<<<<<<.5", 0.5, "0.50000"}, {"<<12", 1.08112, "1.08112"},
        {"1.09", 1.09, "1.09000"}};
    for (const auto& way : waysOut) {
        for (const auto& input : inputs) {
            SCOPED_TRACE(std::string(way.name) + " after " + input.keys);
            PadStage stage;
            stage.openPage();  // with one beneath, so that the back key leaves it
            auto box = stage.add(rateBox(1.0812));
            auto other = stage.add(rateBox(2));
            box->setStep(0.0001);
            auto submit = stage.add(make<stage::Button>());
            double sent = -1;
            const auto sending =
                submit->subscribe(stage::click, [&](stage::PointerEvent&) { sent = box->value(); });
            stage.openPad(*box);
            stage.typeOnPad(input.keys);
            way.leave(stage, *submit, *other);
            EXPECT_EQ(box->text(), input.text);
            EXPECT_DOUBLE_EQ(box->value(), input.value);
            if (way.leave == waysOut[1].leave) EXPECT_DOUBLE_EQ(sent, input.value);
            EXPECT_EQ(other->value(), 2);
            stage.settle();
            if (stage.pad()) stage.press(NumpadKey::DONE);
            EXPECT_EQ(stage.pad(), nullptr);
            EXPECT_DOUBLE_EQ(box->value(), input.value);
        }
    }
}

TEST(NumberEditBoxTest, keepsTheDigitsThatItsFormatHidesUntilTheTraderTypes) {
    PadStage stage;
    RateText format(config::HalfPipFormat::None);
    auto box = stage.add(rateBox(0));
    box->setValueFormatter(&format);
    box->setValue(1.08437);
    EXPECT_EQ(box->text(), "1.0844");
    EXPECT_EQ(box->value(), 1.08437);
    stage.openPad(*box);
    stage.press(NumpadKey::DONE);  // looked at, not changed
    EXPECT_EQ(box->value(), 1.08437);
    stage.openPad(*box);
    stage.typeOnPad("<4");
    stage.press(NumpadKey::DONE);
    EXPECT_EQ(box->text(), "1.0844");
    EXPECT_EQ(box->value(), 1.0844);
}

TEST(NumberEditBoxTest, theLastPipsOfAPriceCanBeTypedAlone) {
    PadStage stage;
    RateText format(config::HalfPipFormat::RoundBracket);
    auto box = stage.add(rateBox(0));
    box->setValueFormatter(&format);
    box->setValue(1.08437);
    box->setTypesOverPips(true);
    EXPECT_EQ(box->text(), "1.0843(7)");
    stage.openPad(*box);
    stage.typeOnPad("512");
    EXPECT_EQ(stage.pad()->numpad().line().text(), "1.08512");
    stage.press(NumpadKey::DONE);
    EXPECT_EQ(box->text(), "1.0851(2)");
    EXPECT_EQ(box->value(), 1.08512);
}

TEST(NumberEditBoxTest, groupsTheDigitsOfACard) {
    PadStage stage;
    auto box = make<FXNumberEditBox>();
    box->setInputStyle(NumberInputStyle::CC_NUMBER);
    stage.add(box);
    box->setValue(5);
    EXPECT_EQ(box->text(), "");
    stage.openPad(*box);
    for (const auto* key :
         {&NumpadKey::UP, &NumpadKey::DOWN, &NumpadKey::MINUS, &NumpadKey::PERIOD, &NumpadKey::K, &NumpadKey::M}) {
        EXPECT_FALSE(stage.keyOf(*key)->enabled());
    }
    stage.typeOnPad("12345678901234567890");
    EXPECT_EQ(box->text(), "1234 5678 9012 3456 789");
    stage.press(NumpadKey::DONE);
    EXPECT_EQ(NumpadControl::getCreditCard(box->text()), "1234567890123456789");
}

// ---- the pad and the page

TEST(NumericPadTest, movesThroughTheFieldsThatCanBeEdited) {
    PadStage stage;
    auto first = stage.add(rateBox(1)), hidden = stage.add(rateBox(2)), disabled = stage.add(rateBox(3)),
         last = stage.add(rateBox(4));
    hidden->setVisible(false);
    disabled->setEnabled(false);
    stage.openPad(*first);
    EXPECT_EQ(first->skin() ? stage.pad()->numpad().textInput().get() : nullptr, first->textInput());
    for (auto* expected : {last.get(), first.get(), last.get()}) {
        stage.press(expected == first.get() ? NumpadKey::BACK : NumpadKey::NEXT);
        EXPECT_EQ(stage.pad()->numpad().textInput().get(), expected->textInput());
        EXPECT_EQ(stage.pad()->numpad().line().text(), expected->text());
    }
    last->setVisible(false);
    stage.press(NumpadKey::NUM_5);  // nobody types into what can't be seen
    EXPECT_EQ(stage.pad(), nullptr);
    EXPECT_EQ(last->value(), 4);
    stage.openPad(*first);
    EXPECT_FALSE(stage.keyOf(NumpadKey::NEXT)->enabled());
}

TEST(NumericPadTest, liftsThePageSoThatTheFieldStaysInView) {
    PadStage stage;
    auto top = stage.add(rateBox(1));
    auto space = make<stage::Component>();
    space->setHeight(330);
    stage.add(space);
    auto low = stage.add(rateBox(2));
    auto& page = *stage.navigator->activeView();
    auto submit = make<stage::Button>();
    submit->setX(0);
    int clicks = 0;
    const auto sending = submit->subscribe(stage::click, [&](stage::PointerEvent&) { ++clicks; });
    stage.add(submit);
    page.setY(0);

    stage.openPad(*low);
    const double padTop = stage.pad()->y();
    EXPECT_EQ(low->localToGlobal({0, low->height()}).y + 6, padTop);
    stage.press(NumpadKey::NEXT);
    stage.advance(220);
    EXPECT_EQ(page.y(), 0);  // it is in view without
    stage.press(NumpadKey::NEXT);
    stage.advance(220);
    EXPECT_LT(page.y(), 0);

    stage.press(
        top->localToGlobal({5, 5}));  // a press elsewhere closes the pad, but moves nothing under the finger
    stage.frame();
    EXPECT_EQ(stage.pad(), nullptr);
    EXPECT_LT(page.y(), 0);
    stage.release();
    stage.frame();
    EXPECT_EQ(page.y(), 0);
}

TEST(NumericPadTest, scrollsToTheNextField) {
    PadStage stage;
    auto column = make<stage::Group>();
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(300);
    column->setLayout(layout);
    auto first = rateBox(1), last = rateBox(2);
    for (const auto& box : {first, last}) {
        box->setPercentWidth(100);
        column->addChild(box);
    }
    auto scroller = make<stage::Scroller>();
    scroller->setViewport(column);
    scroller->setHeight(200);
    stage.add(scroller);
    const auto isInView = [&](const FXNumberEditBox& box) {
        const double y = box.localToGlobal({0, 0}).y - scroller->localToGlobal({0, 0}).y;
        return y >= 0 && y + box.height() <= scroller->height();
    };
    stage.openPad(*first);
    for (auto* box : {last.get(), first.get()}) {
        stage.press(NumpadKey::NEXT);
        stage.advance(220);
        EXPECT_TRUE(isInView(*box));
    }
}

// A cut row would show a field without its caption. The page is lifted by the rest.
TEST(NumericPadTest, scrollsByWholeRows) {
    PadStage stage;
    auto column = make<stage::Group>();
    auto layout = std::make_shared<stage::VerticalLayout>();
    layout->setGap(0);
    column->setLayout(layout);
    std::vector<std::shared_ptr<FXNumberEditBox>> rows;
    for (int i = 0; i < 8; ++i) {
        rows.push_back(rateBox(i));
        rows.back()->setPercentWidth(100);
        rows.back()->setHeight(70);
        column->addChild(rows.back());
    }
    auto scroller = make<stage::Scroller>();
    scroller->setViewport(column);
    scroller->setHeight(400);
    stage.add(scroller);
    stage.openPad(*rows[4]);
    EXPECT_EQ(column->verticalScrollPosition(), 70);  // it could scroll further
    const auto& field = *rows[4]->textInput();
    EXPECT_EQ(field.localToGlobal({0, field.height()}).y + 6, stage.pad()->y());
}

TEST(NumericPadTest, closesWithItsFieldAndCommitsIt) {
    PadStage stage;
    auto box = stage.add(rateBox(1.0812));
    stage.openPad(*box);
    stage.typeOnPad("<<5");
    stage.navigator->activeView()->removeElement(*box);
    EXPECT_EQ(stage.pad(), nullptr);
    EXPECT_EQ(box->value(), 1.0815);
    stage.add(box);
    stage.openPad(*box);
    EXPECT_NE(stage.pad(), nullptr);
}

// A message may appear at any time, also while the field refuses a number.
TEST(NumericPadTest, takesNoTapFromABoxAboveIt) {
    for (const auto& [keys, isRefused] : {std::pair("2", false), {"9", false}, {".", true}}) {
        SCOPED_TRACE(keys);
        PadStage stage;
        auto field = stage.add(rateBox(1));
        field->setMaximum(5);
        stage.openPad(*field);
        stage.type(keys);
        const auto ok = make<stage::Button>();
        ok->setWidth(100);
        ok->setHeight(40);
        int clicks = 0;
        const auto answering = ok->subscribe(stage::click, [&](stage::PointerEvent&) { ++clicks; });
        stage->popups().add(ok, nullptr, true);
        stage.frame();
        stage.tap(*ok);
        EXPECT_EQ(clicks, 1);
        EXPECT_EQ(stage.pad() != nullptr, isRefused);

        const auto other = rateBox(3);
        other->setWidth(300);
        stage->popups().add(other, nullptr, true);
        stage.frame();
        stage.openPad(*other);
        ASSERT_TRUE(stage.pad());
        EXPECT_EQ(stage.pad()->numpad().textInput().get(), other->textInput());
    }
}

// ---- what the field cannot take

TEST(NumberEditBoxTest, refusesWhatItWouldSendOtherwiseThanTyped) {
    struct Case {
        config::HalfPipFormat format;
        int precision;
        const char* keys;
        const char* text;  // null if it is refused
    };
    constexpr auto full = config::HalfPipFormat::Full, none = config::HalfPipFormat::None;
    for (const auto& each :
         {Case{full, 5, "1.10034", "1.10034"}, Case{none, 5, "1.10034", nullptr},
          Case{none, 5, "1.10030", "1.1003"}, Case{full, 5, "1.100345", nullptr}, Case{full, 0, "2.5", nullptr},
          Case{full, 2, "100.000", nullptr}, Case{full, 5, "-1.1", nullptr}, Case{full, 5, "1x25", nullptr},
          Case{full, 5, "1e5", nullptr}, Case{full, 5, "1.2.3", nullptr}, Case{full, 5, ".", nullptr},
          Case{full, 2, "1 250,5", "1,250.50"}}) {
        SCOPED_TRACE(each.keys);
        PadStage stage;
        RateText format(each.format);
        auto box = stage.add(rateBox(0)), other = stage.add(rateBox(2));
        box->setPrecision(each.precision);
        box->setValueFormatter(&format);
        box->setValue(1);
        const auto before = box->text();
        auto submit = stage.add(make<stage::Button>());
        int clicks = 0;
        const auto sending = submit->subscribe(stage::click, [&](stage::PointerEvent&) { ++clicks; });
        stage.openPad(*box);
        stage.type(each.keys);
        stage.tap(*submit);
        EXPECT_EQ(clicks, each.text ? 1 : 0);
        if (each.text) {
            EXPECT_EQ(box->text(), each.text);
            continue;
        }
        stage.tap(*other->textInput());
        stage.press(NumpadKey::UP);  // it has no step
        stage.press(NumpadKey::DONE);
        stage.press(NumpadKey::NEXT);
        ASSERT_TRUE(stage.pad());
        EXPECT_EQ(stage.pad()->numpad().textInput().get(), box->textInput());
        stage.back();  // gives it up
        EXPECT_FALSE(stage.pad());
        EXPECT_EQ(box->text(), before);
        stage.tap(*submit);
        EXPECT_EQ(clicks, 1);
    }
}

TEST(NumberEditBoxTest, aNumberThatIsBroughtToABoundIsShownBeforeAButtonTakesIt) {
    PadStage stage;
    auto box = stage.add(rateBox(1));
    box->setMaximum(5);
    box->setAutoValidate(true);
    auto submit = stage.add(make<stage::Button>());
    int clicks = 0;
    const auto sending = submit->subscribe(stage::click, [&](stage::PointerEvent&) { ++clicks; });
    stage.openPad(*box);
    stage.typeOnPad("9");
    for (const int expected : {0, 1}) {
        stage.tap(*submit);
        EXPECT_FALSE(stage.pad());
        EXPECT_EQ(box->text(), "5.00000");
        EXPECT_EQ(clicks, expected);
    }
}

TEST(NumberEditBoxTest, theKeysThatMoveTheCursorEditTheOldNumber) {
    PadStage stage;
    RateText format(config::HalfPipFormat::Full);
    auto box = stage.add(rateBox(0));
    box->setPrecision(2);
    box->setValueFormatter(&format);
    box->setValue(1234.5);
    int changes = 0;
    const auto listening = box->subscribe(stage::change, [&](base::Event&) { ++changes; });
    stage.openPad(*box);
    for (const auto key :
         {stage::Key::home, stage::Key::right, stage::Key::left, stage::Key::end, stage::Key::left})
        stage.key(key);
    EXPECT_EQ(changes, 0);
    EXPECT_EQ(box->text(), "1,234.50");
    stage.type("7");
    EXPECT_EQ(box->text(), "1234.570");
    stage.key(stage::Key::remove);
    stage.key(stage::Key::enter);
    EXPECT_EQ(box->text(), "1,234.57");
    EXPECT_EQ(changes, 2);
}

TEST(NumberEditBoxTest, escapeRestoresWhatItHeld) {
    PadStage stage;
    RateText format(config::HalfPipFormat::None);
    auto box = stage.add(rateBox(0));
    box->setValueFormatter(&format);
    box->setValue(1.08437);
    stage.openPad(*box);
    stage.type("1.2");
    stage.key(stage::Key::escape);
    EXPECT_FALSE(stage.pad());
    EXPECT_EQ(box->text(), "1.0844");
    EXPECT_EQ(box->value(), 1.08437);
}

TEST(NumericPadTest, writesNothingWhereNothingIsTyped) {
    PadStage stage;
    auto first = stage.add(rateBox(1)), empty = stage.add(rateBox(2));
    empty->setText("");
    int changes = 0;
    const auto count = [&](base::Event&) { ++changes; };
    const auto one = first->subscribe(stage::change, count), two = empty->subscribe(stage::change, count);
    stage.openPad(*first);
    EXPECT_TRUE(first->isFocused());
    stage.press(NumpadKey::NEXT);
    EXPECT_TRUE(empty->isFocused());
    EXPECT_FALSE(first->isFocused());
    stage.press(NumpadKey::DONE);
    EXPECT_FALSE(empty->isFocused());
    EXPECT_EQ(changes, 0);
    EXPECT_EQ(empty->text(), "");
}

}  // namespace
}  // namespace ui
