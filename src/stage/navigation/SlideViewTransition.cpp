#include "stage/navigation/SlideViewTransition.h"

#include <algorithm>
#include <cmath>

#include "stage/Animation.h"
#include "stage/Skin.h"
#include "stage/Stage.h"
#include "stage/navigation/TabbedNavigator.h"
#include "stage/navigation/View.h"
#include "stage/navigation/ViewNavigator.h"

namespace stage {

namespace {
constexpr double barMargin = 4;  // for what a bar paints outside itself
}

void SlideViewTransition::captureStartValues() {
    ViewTransition::captureStartValues();
    auto* tabs = tabbedNavigator();
    mHeight = navigator()->height();
    if (mMode == SlideMode::push) {
        if (actionBar()) mActionBar = actionBar()->snapshot(barMargin);
    } else {
        mScreen = targetNavigator().snapshot();
        if (tabs && tabs->contentGroup()) mContent = tabs->contentGroup()->snapshot();
    }
    if (tabs && tabs->tabBar()) mTabBar = tabs->tabBar()->snapshot(barMargin);
    if (startView()) mStartPlace = placeInTarget(*startView());
}

void SlideViewTransition::prepareForPlay() {
    auto& above = *navigator();
    if (mMode == SlideMode::uncover && endView()) endView()->parent()->setChildIndex(*endView(), 0);
    if (!above.clip()) {
        const Rect room{0, 0, above.width(), std::max(above.height(), mHeight)};
        changes().set(above, &DisplayObject::clip, &DisplayObject::setClip, std::optional<Rect>(room));
    }
    ViewTransition::prepareForPlay();
}

void SlideViewTransition::cleanUp() {
    ViewTransition::cleanUp();
    mActionBar = mTabBar = mScreen = mContent = std::nullopt;
}

// ---- moving

double SlideViewTransition::distance(const Component& room, double less) const {
    const double size = isVertical() ? room.height() - less : room.width();
    return mDirection == SlideDirection::right || mDirection == SlideDirection::down ? size : -size;
}

void SlideViewTransition::shift(DisplayObject& object, double distance) const {
    if (isVertical())
        object.setY(object.y() + distance);
    else
        object.setX(object.x() + distance);
}

std::unique_ptr<Animation> SlideViewTransition::slide(const Targets& targets, double distance) {
    auto effect = std::make_unique<Animation>(*navigator()->stage(), duration(), easing());
    const auto move = isVertical() ? &DisplayObject::setY : &DisplayObject::setX;
    for (auto& each : targets) {
        const double from = isVertical() ? each->y() : each->x();
        effect->animate(from, from + distance, [each, move](double place) { (each.get()->*move)(place); });
    }
    return effect;
}

// ---- the views alone, beneath the bar

std::unique_ptr<Animation> SlideViewTransition::createViewEffect() {
    auto& above = *navigator();
    const double top = above.globalToLocal(above.contentGroup()->localToGlobal({})).y;
    const double travel = distance(above, top);
    Targets targets;
    for (auto* view : {startView(), endView()}) {
        if (!view) continue;
        paintAsPicture(*view);
        changes().remember(*view, &DisplayObject::position, &DisplayObject::setPosition);
    }
    if (startView() && mMode != SlideMode::cover) targets.push_back(startView()->shared_from_this());
    if (endView() && mMode != SlideMode::uncover) {
        shift(*endView(), -travel);
        targets.push_back(endView()->shared_from_this());
    }
    return slide(targets, travel);
}

// Painted once and moved; an opaque ground spares the surface what lies beneath.
void SlideViewTransition::paintAsPicture(View& view) {
    changes().set(view, &DisplayObject::cachedAsBitmap, &DisplayObject::setCachedAsBitmap, true);
    if (view.getStyle("backgroundAlpha").number() < 1) return;
    changes().set(view, &DisplayObject::opaqueBackground, &DisplayObject::setOpaqueBackground,
                  std::optional(view.getStyle("backgroundColor").colour()));
}

// ---- views and bars as one

std::unique_ptr<Animation> SlideViewTransition::createConsolidatedEffect() {
    auto* tabs = tabbedNavigator();
    auto* tabBar = tabs ? tabs->tabBar() : nullptr;
    const bool movesTabs = tabBar && startView() && endView() &&
                           (startView()->overlayControls() != endView()->overlayControls() ||
                            startView()->tabBarVisible() != endView()->tabBarVisible());
    const double travel = distance(targetNavigator());

    // No layout puts back what moves.
    changes().set(*navigator()->contentGroup(), &Component::includeInLayout, &Component::setIncludeInLayout, false);
    if (tabBar && tabs->contentGroup()) {
        changes().set(*tabs->contentGroup(), &Component::includeInLayout, &Component::setIncludeInLayout, false);
    }

    Targets targets;
    const auto arrives = [&](DisplayObject& object) {
        changes().remember(object, &DisplayObject::position, &DisplayObject::setPosition);
        shift(object, -travel);
        targets.push_back(object.shared_from_this());
    };
    const auto pictures = addLayer(movesTabs);
    const auto leaves = [&](const std::optional<Snapshot>& picture) {
        if (picture) targets.push_back(addPicture(*picture, *pictures));
    };

    for (auto* view : {startView(), endView()}) {
        if (auto* content = view ? view->contentGroup() : nullptr) {
            changes().set(*content, &DisplayObject::cachedAsBitmap, &DisplayObject::setCachedAsBitmap, true);
        }
    }
    if (auto* bar = actionBar()) moveBar(*bar);
    if (movesTabs) moveBar(*tabBar);

    const auto& screen = tabBar && !movesTabs ? mContent : mScreen;
    if (startView()) {
        if (mMode == SlideMode::push)
            returnStartView(*startView());
        else
            changes().set(*startView(), &DisplayObject::visible, &DisplayObject::setVisible, false);
    }
    if (mMode == SlideMode::uncover) {
        leaves(screen);
        return slide(targets, travel);
    }
    if (mMode == SlideMode::cover && screen) addPicture(*screen, *pictures);
    if (mMode == SlideMode::push) {
        if (startView()) targets.push_back(startView()->shared_from_this());
        leaves(mActionBar);
        if (movesTabs) leaves(mTabBar);
    }
    if (endView()) arrives(*endView());
    if (actionBar()) arrives(*actionBar());
    if (movesTabs) arrives(*tabBar);
    return slide(targets, travel);
}

// For pictures of the old screen: beneath everything that covers them, else above.
std::shared_ptr<DisplayObject> SlideViewTransition::addLayer(bool withTabs) {
    auto layer = make<DisplayObject>();
    auto& skin = mMode == SlideMode::uncover && !withTabs ? *navigator()->skin() : *targetNavigator().skin();
    skin.addChildAt(layer, mMode == SlideMode::cover ? 0 : skin.children().size());
    changes().onUndo([layer] { layer->removeFromParent(); });
    return layer;
}

void SlideViewTransition::moveBar(Component& bar) {
    changes().set(bar, &Component::includeInLayout, &Component::setIncludeInLayout, false);
    changes().set(bar, &DisplayObject::cachedAsBitmap, &DisplayObject::setCachedAsBitmap, true);
}

Point SlideViewTransition::placeInTarget(const DisplayObject& object) const {
    return targetNavigator().globalToLocal(object.localToGlobal({}));
}

// The bars of the new page may have moved the room for pages, and the old one with it.
void SlideViewTransition::returnStartView(View& view) {
    changes().remember(view, &DisplayObject::position, &DisplayObject::setPosition);
    const Point now = placeInTarget(view);
    view.setPosition({view.x() - std::trunc(now.x - mStartPlace.x), view.y() - std::trunc(now.y - mStartPlace.y)});
}

}  // namespace stage
