#include "stage/navigation/FlipViewTransition.h"

#include "stage/Animation.h"
#include "stage/FlipCard.h"
#include "stage/Skin.h"
#include "stage/navigation/View.h"
#include "stage/navigation/ViewNavigator.h"

namespace stage {

void FlipViewTransition::captureStartValues() { mOldPage = navigator()->snapshot(); }

std::unique_ptr<Animation> FlipViewTransition::createConsolidatedEffect() {
    auto& pages = *navigator();
    if (!mOldPage || !pages.stage()) return nullptr;
    if (startView()) changes().set(*startView(), &DisplayObject::visible, &DisplayObject::setVisible, false);
    const auto card = make<FlipCard>(mOldPage, pages.snapshot(), Rect{0, 0, pages.width(), pages.height()},
                                     FlipCard::Axis::horizontal);
    changes().set(*pages.skin(), &DisplayObject::visible, &DisplayObject::setVisible, false);
    pages.addChild(card);
    changes().onUndo([card] { card->removeFromParent(); });

    auto effect = std::make_unique<Animation>(*pages.stage(), duration(), easing());
    effect->animate(0, 180, [card](double degrees) { card->turnTo(degrees); });
    return effect;
}

void FlipViewTransition::cleanUp() {
    ViewTransition::cleanUp();
    mOldPage.reset();
}

}  // namespace stage
