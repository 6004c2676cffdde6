/*
 * Takes a snapshot of the navigator, lays it over the pages and animates its alpha from 1 to 0.
 * captureStartValues has to run before createConsolidatedEffect, which returns no effect without a
 * snapshot or a stage.
 */
#include "stage/navigation/CrossFadeViewTransition.h"

#include "stage/Animation.h"
#include "stage/navigation/View.h"
#include "stage/navigation/ViewNavigator.h"

namespace stage {

void CrossFadeViewTransition::captureStartValues() { mOldPage = navigator()->snapshot(); }

std::unique_ptr<Animation> CrossFadeViewTransition::createConsolidatedEffect() {
    auto& pages = *navigator();
    if (!mOldPage || !pages.stage()) return nullptr;
    if (startView()) changes().set(*startView(), &DisplayObject::visible, &DisplayObject::setVisible, false);
    const auto picture = addPicture(*mOldPage, pages);
    picture->setCachedAsBitmap(true);
    changes().onUndo([picture] { picture->removeFromParent(); });

    auto effect = std::make_unique<Animation>(*pages.stage(), duration(), easing());
    effect->animate(1, 0, [picture](double alpha) { picture->setAlpha(alpha); });
    return effect;
}

void CrossFadeViewTransition::cleanUp() {
    ViewTransition::cleanUp();
    // Without a new capture the next effect is null, so an outdated page can't be faded.
    mOldPage.reset();
}

}  // namespace stage
