#include "ui/lists/FlipItemTransition.h"

namespace ui {

namespace {

// As drawn on the display, also where it is hidden at the moment.
std::optional<stage::Snapshot> pictureOf(stage::Component& component) {
    const bool visible = component.visible();
    component.setVisible(true);
    auto snapshot = component.snapshot();
    component.setVisible(visible);
    return snapshot;
}

}  // namespace

std::unique_ptr<stage::Animation> FlipItemTransition::createEffect() {
    auto& owner = *this->owner();
    if (!owner.stage()) return nullptr;
    const auto corner = owner.globalToLocal(startRenderer()->localToGlobal({0, 0}));
    const bool upright = mDirection == Direction::up || mDirection == Direction::down;
    mCard = stage::make<stage::FlipCard>(
        pictureOf(*startRenderer()), pictureOf(*endRenderer()),
        stage::Rect{corner.x, corner.y, endRenderer()->width(), endRenderer()->height()},
        upright ? stage::FlipCard::Axis::horizontal : stage::FlipCard::Axis::vertical);
    owner.addChild(mCard);
    startRenderer()->setVisible(false);
    endRenderer()->setVisible(false);

    auto effect = std::make_unique<stage::Animation>(*owner.stage(), duration(), stage::sineEasing(0.5));
    effect->animate(0, 180, [this](double degrees) { mCard->turnTo(degrees); });
    return effect;
}

void FlipItemTransition::cleanup() {
    if (!mCard) return;
    mCard->removeFromParent();
    mCard = nullptr;
    startRenderer()->setVisible(true);
    endRenderer()->setVisible(true);
}

}  // namespace ui
