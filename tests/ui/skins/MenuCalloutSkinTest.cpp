#include "ui/skins/views/MenuCalloutSkin.h"

#include <gmock/gmock.h>

#include "stage/TestStage.h"
#include "stage/controls/Button.h"
#include "stage/controls/Callout.h"

namespace ui {
namespace {

TEST(MenuCalloutSkin, DrawsOnlyTheImagesOfItsStylesWithTheArrowAtItsButton) {
    stage::TestStage stage{{.width = 1024, .height = 768, .phone = false}};
    stage.images = {{"frame", {16, 16}}, {"arrow", {17, 19}}};
    const auto button = stage::make<stage::Button>();
    button->setTop(600);
    stage.show(button);
    const auto openMenu = [&] {
        auto menu = stage::make<stage::Callout>();
        menu->setStyle("skinClass", stage::factory<MenuCalloutSkin>());
        menu->setPlacement({stage::Callout::Position::after, stage::Callout::Position::start});
        menu->setWidth(450);
        menu->setHeight(500);
        menu->open(*button);
        stage.settle();
        return menu;
    };
    EXPECT_TRUE(openMenu()->paintedBounds().empty());

    stage.styles.set("MenuCalloutArrow", "image", stage::image("arrow").value());
    auto menu = openMenu();
    EXPECT_EQ(menu->paintedBounds().shifted({0, menu->y()}), (stage::Rect{-16, 602, 17, 19}));

    stage.styles.set("Callout", "borderImage", stage::image("frame").value());
    EXPECT_EQ(openMenu()->paintedBounds(), (stage::Rect{-16, 0, 466, 500}));
}

}  // namespace
}  // namespace ui
