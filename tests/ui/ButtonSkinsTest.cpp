#include "stage/Skin.h"
#include "stage/TestStage.h"
#include "stage/controls/ToggleButton.h"
#include "ui/skins/UiStyles.h"
#include "ui/skins/buttons/IconButtonBarButtonSkinBase.h"

namespace ui {
namespace {

using stage::make;
using stage::StyleImage;

struct ButtonSkinsTest : testing::Test {
    ButtonSkinsTest() {
        addUiStyles(stage.styles);
        stage.images["normal"] = {120, 40};
        stage.images["pressed"] = {120, 40};
        stage.images["controls/radio@16"] = stage.images["controls/radio-selected@16"] = {16, 16};
    }
    std::shared_ptr<stage::ToggleButton> toggle(const char* skin = "") {
        auto button = make<stage::ToggleButton>();
        button->setLabel("A label that is longer than its image");
        button->setStyleName(skin);
        if (!*skin) button->setStyle("skinClass", stage.styles.get("Button", "skinClass"));
        button->setStyle("normalSkin", StyleImage{"normal", {}});
        button->setStyle("pressedSkin", StyleImage{"pressed", {}});
        return button;
    }
    bool shows(const stage::DisplayObject& object, std::string_view what) {
        return std::ranges::any_of(stage.drawing(object), [&](auto& line) { return line.find(what) != line.npos; });
    }

    stage::TestStage stage;
};

TEST_F(ButtonSkinsTest, aRoundedIconButtonIsSolidOnlyWhileSelected) {
    auto button = make<stage::ToggleButton>();
    button->setStyle("skinClass", stage::factory<IconButtonBarButtonSkinBase>());
    stage.show(button);
    EXPECT_EQ(button->preferredWidth(), 32);
    EXPECT_EQ(button->preferredHeight(), 43);
    EXPECT_TRUE(shows(*button, "fill gradient"));
    button->setSelected(true);
    button->setEnabled(false);
    stage.frame();
    EXPECT_FALSE(shows(*button, "fill gradient"));
    EXPECT_EQ(button->skin()->alpha(), 1);
}

TEST_F(ButtonSkinsTest, aButtonIsAsLargeAsItsImageUnlessStylesSaySo) {
    struct Case {
        std::optional<double> skinWidth, skinHeight;
        double width, height;
    };
    for (const auto& each :
         {Case{{}, {}, 120, 40}, Case{200, {}, 200, 40}, Case{0, {}, 120, 40}, Case{{}, 50, 120, 50}}) {
        auto button = toggle();
        if (each.skinWidth) button->setStyle("skinWidth", *each.skinWidth);
        if (each.skinHeight) button->setStyle("skinHeight", *each.skinHeight);
        stage.show(button);
        EXPECT_EQ(button->preferredWidth(), each.width);
        EXPECT_EQ(button->preferredHeight(), each.height);
    }
}

TEST_F(ButtonSkinsTest, aChosenButtonStaysPressedUntilItIsDisabled) {
    auto button = toggle();
    button->setStyle("selectedColor", 0x123456);
    stage.show(button);
    EXPECT_TRUE(shows(*button, "normal"));
    button->setSelected(true);
    stage.frame();
    EXPECT_TRUE(shows(*button, "pressed"));
    EXPECT_TRUE(shows(*button, "123456"));
    button->setEnabled(false);
    stage.frame();
    EXPECT_TRUE(shows(*button, "normal"));
    EXPECT_FALSE(shows(*button, "123456"));
}

TEST_F(ButtonSkinsTest, radioButtonsAreChosenByTheirLabelToo) {
    auto button = toggle("radioButton");
    button->setLabel("Buy");
    stage.show(button);
    EXPECT_TRUE(shows(*button, "controls/radio@16"));
    stage.tap({button->width() - 2, button->height() / 2});
    EXPECT_TRUE(button->selected());
    EXPECT_TRUE(shows(*button, "controls/radio-selected@16"));
}

TEST_F(ButtonSkinsTest, aTransparentButtonIsTouchedAnywhereAndNeverFades) {
    auto button = make<stage::Button>();
    button->setStyleName("transparentButton");
    button->setLabel("More");
    button->setWidth(200);
    stage.show(button);
    int taps = 0;
    auto listening = button->subscribe(stage::click, [&](stage::PointerEvent&) { ++taps; });
    stage.tap({195, 5});
    EXPECT_EQ(taps, 1);
    button->setEnabled(false);
    stage.frame();
    EXPECT_EQ(button->skin()->alpha(), 1);
}

}  // namespace
}  // namespace ui
