/*
 * Draws the background of a price cell from an image chosen by the last move and by whether a
 * finger is down, and fades a coloured light over it when the direction turns. setRateState(),
 * press() and release() only change the state and report it with drawingChanged(); redraw() then
 * fetches the matching image. Images are made on first use and kept in the cache that the cells
 * share.
 */
#include "mobile/tables/rates/SellBuyButton.h"

#include "stage/Bitmap.h"
#include "stage/Events.h"
#include "stage/Stage.h"
#include "stage/styles/Look.h"
#include "ui/lists/SkinImage.h"

namespace mobile {

namespace {

constexpr std::string_view selector = ".sellBuyButton";
constexpr double fadingTime = 400, turnAlpha = 0.42;

// The name is both the style property and the key in the cache: Up and pressed gives
// "upPressedSkin", Default and not pressed gives "defaultNormalSkin".
std::string skinName(RateState state, bool pressed) {
    const std::string name = state == RateState::Up ? "up" : state == RateState::Down ? "down" : "default";
    return name + (pressed ? "PressedSkin" : "NormalSkin");
}

}  // namespace

SellBuyButton::SellBuyButton() {
    mPress = subscribe(stage::mouseDown, [this](stage::PointerEvent&) { press(); });
}

SellBuyButton::~SellBuyButton() = default;

// ---- its images

void SellBuyButton::setImageCache(std::shared_ptr<ImageCache> cache) {
    if (cache == mImages) return;
    mImages = std::move(cache);
    // The size was measured on an image of the former cache, so it has to be measured again.
    mSize = {};
    drawingChanged();
}

stage::Bitmap* SellBuyButton::image(bool pressed) const {
    if (!mImages || !stage()) return nullptr;
    const auto name = skinName(mState, pressed);
    auto found = mImages->find(name);
    if (found == mImages->end())
        found = mImages->emplace(name, stage::Bitmap::of(stage()->styles().get(selector, name))).first;
    return found->second.get();
}

const stage::Size& SellBuyButton::size() const {
    // The first normal image that can be had fixes the size for all states, pressed ones included.
    // Before that the size stays empty and each call tries again.
    if (const auto* normal = mSize.empty() ? image(false) : nullptr) mSize = normal->naturalSize();
    return mSize;
}

bool SellBuyButton::isHit(stage::Point point) const {
    return stage::Rect{0, 0, size().width, size().height}.contains(point);
}

void SellBuyButton::redraw() {
    graphics().clear();
    if (const auto* shown = image(mPressed)) ui::drawSkin(graphics(), *shown, {});
}

// ---- the rate's last move

void SellBuyButton::setRateState(RateState state, bool light) {
    // This stands before the comparison of the states: a cell that passes to an instrument with
    // the same direction would otherwise go on fading for the former one.
    if (!light && mFading) mFading->end();
    if (state == mState) return;
    mState = state;
    drawingChanged();
    if (light && state != RateState::Default) this->light();
}

// From above when it rose, from below when it fell.
void SellBuyButton::light() {
    if (!stage()) return;
    const auto measure = [this](std::string_view name) { return stage()->styles().get(selector, name).number(); };
    const double left = measure("paddingLeft"), top = measure("paddingTop"), edge = measure("edgeWidth");
    // The top padding also serves as the bottom one: a cell of 100 by 40 with paddings of 4 left,
    // 6 right and 5 at the top gives a panel of 90 by 30.
    const stage::Rect panel{left, top, size().width - left - measure("paddingRight"), size().height - 2 * top};
    if (panel.empty()) return;
    const bool up = mState == RateState::Up;
    const auto colour = up ? stage::look::up : stage::look::down;

    if (!mLight) {
        mLight = stage::make<stage::DisplayObject>();
        // The light lies over the cell and must not catch the taps meant for it.
        mLight->setPointerEnabled(false);
        addChild(mLight);
    }
    auto& canvas = mLight->graphics();
    canvas.clear();
    canvas.fill(stage::Gradient{
        .stops = {{colour, turnAlpha, 0}, {colour, 0, 255}}, .box = panel, .rotation = up ? 90.0 : -90.0});
    canvas.rect(panel);
    canvas.fill(colour);
    canvas.rect({panel.x, up ? panel.y : panel.bottom() - edge, panel.width, edge});
    canvas.endFill();

    mFading.emplace(*stage(), fadingTime, stage::sineEasing(0));
    mFading->animate(1, 0, [this](double alpha) { mLight->setAlpha(alpha); });
    mFading->onEnd = [this] { mLight->graphics().clear(); };
    mFading->play();
}

// ---- fingers

void SellBuyButton::press() {
    if (!stage()) return;
    mPressed = true;
    drawingChanged();
    const auto released = [this](stage::PointerEvent&) { release(); };
    // The finger may be lifted outside the cell, so the stage is listened to and not the cell
    // itself. Either event calls release(), which ends both subscriptions.
    mUp = stage()->subscribe(stage::mouseUp, released, {.capture = true});
    mOut = stage()->subscribe(stage::mouseOut, released, {.capture = true});
}

void SellBuyButton::release() {
    mPressed = false;
    drawingChanged();
    mUp.end();
    mOut.end();
}

}  // namespace mobile
