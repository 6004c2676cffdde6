/*
 * Keeps a tag's text, size and background in step and repaints the background only when it must.
 * The styles choose between a skin and a drawn shape, with matching gaps; an update then sets the
 * text, measures it, and compares the resulting size and colour with those last painted. Bounds
 * and hit tests rely on that measured size, so they mean something only after an update. The text
 * and the skin image are children of one background object, which is what gets shown or hidden.
 */
#include "chart/labels/Tag.h"

#include <cmath>

#include "chart/options/ChartOptionId.h"
#include "chart/paint/ColorUtils.h"
#include "chart/paint/DrawUtils.h"
#include "chart/paint/FontUtils.h"
#include "config/options/Options.h"
#include "stage/Component.h"

namespace chart {
namespace {

std::string_view skinStyleOf(TagType type) {
    switch (type) {
        case TagType::CURSOR_DATA:
            return "skinCursor";
        case TagType::PRICE_DATA:
            return "skinPrice";
        case TagType::LINE_DATA:
            return "skinLine";
    }
    return "";
}

}  // namespace

Tag::Tag(TagType type)
    : mType(type),
      mBackground(stage::make<stage::DisplayObject>()),
      mBackgroundImage(stage::make<stage::DisplayObject>()),
      mTextField(stage::make<stage::TextField>()) {
    auto format = defaultTextFormat();
    FontUtils::updateTextFormat(config::Options::getString(ChartOptionId::TextFont), format);
    mTextField->setDefaultFormat(format);
    mTextField->setAutoSize(stage::TextField::AutoSize::left);
    mTextField->setPointerEnabled(false);
    // The image goes in before the text, so that a skin lies beneath the letters.
    mBackground->addChild(mBackgroundImage);
    mBackground->addChild(mTextField);
    setStyleName(".chartsRuleTag");
}

base::TextFormat Tag::defaultTextFormat() {
    return {.family = "Verdana", .size = 10, .align = base::TextAlign::center};
}

void Tag::reloadStyles() {
    const auto skin = getStyle(skinStyleOf(mType));
    mSkin = skin.image() ? std::optional(*skin.image()) : std::nullopt;
    mGaps = mSkin ? BITMAP_GAPS : VECTOR_GAPS;
    invalidateBackground();
}

void Tag::setVisibility(bool visible) {
    mVisible = visible;
    setShown(visible);
}

void Tag::setShown(bool shown) {
    mBackground->setVisible(shown);
    if (auto* axis = mBackground->ancestor<stage::Component>()) axis->invalidateDisplay();
}

base::Rect Tag::bounds() const {
    return mBackground->visible() ? base::Rect{mBackground->x(), mBackground->y(), width(), height()}
                                  : base::Rect{};
}

void Tag::setTextFormat(const base::TextFormat& format) { mTextField->setDefaultFormat(format); }

bool Tag::hitPoint(base::Point onStage) const {
    // The box starts at 0, 0 because the point is converted to the background's own coordinates;
    // `bounds` uses those of its parent.
    return mBackground->visible() &&
           base::Rect{0, 0, width(), height()}.contains(mBackground->globalToLocal(onStage));
}

void Tag::updateDisplay(base::Colour textColor, base::Colour backgroundColor, const std::string& text) {
    if (mTextField->defaultFormat().colour != textColor) {
        auto format = mTextField->defaultFormat();
        format.colour = textColor;
        mTextField->setDefaultFormat(std::move(format));
    }
    mTextField->setText(text);
    mTextField->setPosition({mGaps.left, mGaps.top});

    // Rounded up to whole pixels: a text 30.2 wide with gaps of 9 and 12 gives 52.
    const base::Size size{std::ceil(mTextField->textWidth() + mGaps.left + mGaps.right),
                          std::ceil(mTextField->textHeight() + mGaps.top + mGaps.bottom)};
    // An empty painted colour equals no colour, so `invalidateBackground` forces a repaint even at
    // the same size.
    if (mPaintedColor == backgroundColor && mSize == size) return;
    // Stored before painting, because `drawSkin` takes its box from `width()` and `height()`.
    mSize = size;
    mPaintedColor = backgroundColor;
    // Both are cleared, since the previous paint may have used the other kind of background.
    mBackground->graphics().clear();
    mBackgroundImage->graphics().clear();
    if (mSkin)
        drawSkin(backgroundColor);
    else
        drawVectorBackround(backgroundColor, size.width, size.height);
}

void Tag::drawSkin(base::Colour colour) {
    // Only a LINE_DATA skin takes on the colour; other skins are drawn as they are.
    if (mType == TagType::LINE_DATA) ColorUtils::colorize(*mBackgroundImage, colour);
    mBackgroundImage->graphics().image({{mSkin->name}, {0, 0, width(), height()}, mSkin->slices});
}

void Tag::drawVectorBackround(base::Colour colour, double width, double height) {
    const base::Rect box{0, 0, width, height};
    const auto downward = [&](base::Colour top, base::Colour bottom) {
        return base::Gradient{.stops = {{top, 1, 85}, {bottom, 1, 170}}, .box = box, .rotation = 90};
    };
    const bool cursor = mType == TagType::CURSOR_DATA;
    const double radius = cursor ? 3 : 4;
    const auto body = downward(ColorUtils::brighten(colour, 0.5), colour);
    auto outline = crispStroke(1, colour, base::Caps::square);
    outline.gradient = cursor ? downward(colour, ColorUtils::brighten(colour, -0.3)) : body;

    auto& graphics = mBackground->graphics();
    DrawUtils::addGlow(graphics, box, radius);
    graphics.stroke(outline);
    graphics.fill(body);
    DrawUtils::drawGradientRoundRectWithTriangle(graphics, box, radius, 0, 0, Location::TOP);
}

}  // namespace chart
