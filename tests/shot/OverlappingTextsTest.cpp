#include "driver/OverlappingTexts.h"

#include <gmock/gmock.h>

namespace {

using base::Picture, base::Rect;

Picture::Node shape(const base::Drawing& commands) {
    return {{}, std::make_shared<const base::Drawing>(commands), {}};
}
// 10 pixels wide and high for each character, with its baseline at y.
Picture::Node text(std::string content, double x, double y) {
    const double width = 10.0 * static_cast<double>(content.size());
    return shape({base::draw::DrawText{{x, y}, std::move(content), {}, width}});
}
Picture::Node box(const Rect& rect, double alpha = 1) {
    return shape(
        {base::draw::BeginFill{base::SolidFill{0, alpha}}, base::draw::DrawRect{rect}, base::draw::EndFill{}});
}
Picture::Node in(base::Layer layer, Picture::Node content) {
    return {std::move(layer), nullptr, {std::move(content)}};
}

TEST(OverlappingTexts, AreFoundWhereBothCanBeSeen) {
    const struct {
        const char* name;
        std::vector<Picture::Node> painted;
        std::vector<std::string> found;
    } cases[] = {
        {"a label that runs into a figure",
         {text("Last week", 0, 20), text("-0.12%", 85, 21)},
         {"Last week | -0.12%"}},
        {"a label that touches a figure", {text("Last week", 0, 20), text("0.12%", 91, 20)}, {"Last week | 0.12%"}},
        {"the parts of a rate", {text("1.08", 0, 20), text("42", 40, 20)}, {}},
        {"side by side", {text("Last week", 0, 20), text("-0.12%", 94, 20)}, {}},
        {"one line below the other", {text("Last week", 0, 20), text("Last month", 0, 34)}, {}},
        {"blanks at the end", {text("Margin  ", 0, 20), text("12", 76, 20)}, {}},
        {"moved there", {text("Low", 0, 20), in({.place = {.tx = -50}}, text("High", 60, 20))}, {"Low | High"}},
        {"under a popup", {text("Low", 0, 20), box({0, 0, 99, 99}), text("High", 0, 20)}, {}},
        {"under a shade", {text("Low", 0, 20), box({0, 0, 99, 99}, 0.5), text("High", 0, 20)}, {"Low | High"}},
        {"half under a tag", {text("Low", 0, 20), box({20, 0, 40, 40}), text("High", 21, 20)}, {}},
        {"clipped away", {in({.clip = Rect{0, 0, 50, 40}}, text("Long text", 0, 20)), text("High", 60, 20)}, {}},
        {"faded out", {in({.alpha = 0}, text("Low", 0, 20)), text("High", 0, 20)}, {}},
    };
    for (const auto& each : cases) {
        const Picture picture{{{}, nullptr, each.painted}, {}};
        EXPECT_EQ(driver::overlappingTexts(picture), each.found) << each.name;
    }
}

}  // namespace
