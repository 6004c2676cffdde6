#include "stage/HitTest.h"
#include "stage/text/TextInput.h"

#include <gmock/gmock.h>

#include "stage/FocusManager.h"
#include "stage/TestStage.h"

using testing::Contains;
using testing::ElementsAre;
using testing::Not;

namespace stage {
namespace {

TEST(TextInputTest, TakesWhatTheRulesForTypingAllow) {
    struct Case {
        const char* restrict;
        std::size_t maxChars;
        const char *typed, *taken;
    };
    const Case cases[] = {
        {"", 0, "aB 1\u00e9\n", "aB 1\u00e9"},
        {"-0123456789,.", 0, "-1a2,3.4", "-12,3.4"},
        {"0-9A-F", 0, "x1G9Fa", "19F"},
        {"^0-9", 0, "a1b2", "ab"},
        {"A-Z^Q", 0, "PQR", "PR"},
        {"\\^\\-", 0, "a^-", "^-"},
        {"", 3, "\u00e9\u00e8\u00ea\u00eb", "\u00e9\u00e8\u00ea"},
        {"0-9", 2, "a1b2c3", "12"},
    };
    for (const auto& each : cases) {
        SCOPED_TRACE(each.typed);
        auto input = make<TextInput>();
        input->setRestrict(each.restrict);
        input->setMaxChars(each.maxChars);
        input->type(each.typed);
        EXPECT_EQ(input->text(), each.taken);
        input->setText("what code writes, stays");
        EXPECT_EQ(input->text(), "what code writes, stays");
    }
}

TEST(TextInputTest, TakesATapAnywhereInItsBounds) {
    TestStage stage;
    auto input = stage.show(make<TextInput>());
    for (const double y : {1.0, input->height() - 4}) {
        EXPECT_EQ(HitTest::find(*input, input->matrix().apply({input->width() / 2, y})), input.get()) << y;
    }
}

TEST(TextInputTest, AcceptsTypingAfterAPressAndReportsChanges) {
    TestStage stage;
    auto input = stage.show(make<TextInput>());
    input->setText("12345");
    stage.frame();
    int changes = 0;
    input->keep(input->subscribe(change, [&](base::Event&) { ++changes; }));
    stage.type("9");
    EXPECT_EQ(input->text(), "12345");  // the keys are somebody else's

    const Point text = input->localToGlobal({8, 18});  // each character is 7.5 wide
    stage.tap({text.x + 2 * 7.5 + 1, text.y});
    EXPECT_EQ(stage->focus().focused(), input.get());
    stage.type("a");
    EXPECT_EQ(input->text(), "12a345");
    stage.key(Key::backspace);
    stage.key(Key::remove);
    EXPECT_EQ(input->text(), "1245");
    EXPECT_EQ(input->selectionActivePosition(), 2U);

    stage.press({text.x + 1, text.y});
    stage.moveTo({text.x + 3 * 7.5, text.y + 30});
    stage.release();
    stage.type("\u00e9");
    EXPECT_EQ(input->text(),
              "\u00e9"
              "5");
    EXPECT_EQ(changes, 4);

    input->setEditable(false);
    stage.type("x");
    EXPECT_EQ(input->text(),
              "\u00e9"
              "5");
    input->setEnabled(false);
    stage.frame();
    EXPECT_EQ(stage->focus().focused(), nullptr);
}

TEST(TextInputTest, KeepsTheCursorInViewAndPasswordsHidden) {
    TestStage stage;
    auto input = stage.show(make<TextInput>());
    input->setPrompt("Search");
    stage.frame();
    EXPECT_THAT(stage.drawing(*input), Contains("text Search 8a97a9"));
    stage.tap(*input);
    stage.type("secret");
    input->setDisplayAsPassword(true);
    stage.frame();
    EXPECT_THAT(stage.drawing(*input), Contains("text \u2022\u2022\u2022\u2022\u2022\u2022 5aa6ff"));
    EXPECT_THAT(stage.drawing(*input), Not(Contains(testing::HasSubstr("secret"))));

    input->setDisplayAsPassword(false);
    stage.type(" and much more than fits");
    stage.frame();
    const Point end = input->localToGlobal({input->width() - 9, 18});
    stage.tap(end);
    EXPECT_EQ(input->selectionActivePosition(), input->text().size());
    stage.key(Key::home);
    stage.tap(Point{input->localToGlobal({9, 18})});
    EXPECT_EQ(input->selectionActivePosition(), 0U);
}

}  // namespace
}  // namespace stage
