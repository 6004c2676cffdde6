#include "stage/controls/Callout.h"

#include <algorithm>

#include "stage/BackKey.h"
#include "stage/PopupManager.h"
#include "stage/Skin.h"
#include "stage/Stage.h"

namespace stage {

Callout::Callout() {
    addStyleType("Callout");
    keep(subscribe(resize, [this](base::Event&) { moveToOwner(); }));
    keep(subscribe(removed, [this](base::Event&) { mWhileOpen.clear(); }));
}

void Callout::closeAll(Stage& stage) {
    const auto popups = stage.popups().popups();
    for (auto each = popups.rbegin(); each != popups.rend(); ++each) {
        if (auto* callout = dynamic_cast<Callout*>(each->get())) callout->close();
    }
}

void Callout::open(Component& owner, bool modal) {
    auto* screen = owner.stage();
    if (isOpen() || !screen) return;
    mOwner = std::static_pointer_cast<Component>(owner.shared_from_this());
    mWhileOpen += owner.subscribe(removedFromStage, [this](base::Event&) { close(); });
    takeBackKey(*screen, *this, mWhileOpen, [this] { close(); });
    screen->popups().add(std::static_pointer_cast<Component>(shared_from_this()), &owner, modal);
    screen->popups().place(*this, [this] { updatePopUpPosition(); });
}

void Callout::close() {
    if (isOpen()) stage()->popups().remove(*this);
}

Rect Callout::screenRoom() const {
    return Rect{0, 0, stage()->width(), stage()->height()}.grown(-getStyle("screenMargin").number());
}

void Callout::measure() {
    SkinnableContainer::measure();
    if (!isOpen()) return;
    const Rect room = screenRoom();
    setMeasuredSize(std::min(measuredWidth(), room.width), std::min(measuredHeight(), room.height));
}

void Callout::updatePopUpPosition() {
    if (!isOpen()) return;
    validateNow();
    moveToOwner();
}

void Callout::moveToOwner() {
    const auto* anchor = owner();
    if (!isOpen() || !anchor) return;
    const Point corner = anchor->localToGlobal({});
    const Rect bounds{corner.x, corner.y, anchor->width(), anchor->height()};
    const double distance = getStyle("arrowLength").number() + getStyle("gap").number();
    const auto placed = mPlacement.place({width(), height()}, bounds, screenRoom(), distance);
    setPosition(placed.corner);
    mArrow = placed.arrow;
    mOwnerBounds = bounds.shifted(Point{} - placed.corner);
    if (skin()) skin()->invalidateDisplay();
}

}  // namespace stage
