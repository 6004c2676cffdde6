/*
 * Holds the popup while it is open, and with it the stage subscriptions that may close it.
 * openDropDown() makes both, closeDropDown() ends both and then tells the owner.
 */
#include "ui/controls/pickers/DropDownController.h"

#include "stage/Component.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"

namespace ui {

namespace {
bool isInside(const stage::Component& component, stage::Point onStage) {
    return stage::Rect{0, 0, component.width(), component.height()}.contains(component.globalToLocal(onStage));
}
}  // namespace

DropDownController::DropDownController(stage::Component& opener, Open open, std::function<void()> closed)
    : mOpener(opener), mOpen(std::move(open)), mClosed(std::move(closed)) {
    mRemoved = opener.subscribe(stage::removedFromStage, [this](base::Event&) { closeDropDown(); });
}

DropDownController::~DropDownController() {
    // Removes the popup without calling mClosed, as the owner may be going away itself.
    if (mPopup && mPopup->stage()) mPopup->stage()->popups().remove(*mPopup);
}

void DropDownController::openDropDown() {
    if (isOpen() || !mOpener.stage()) return;
    mPopup = mOpen();
    mPress = mOpener.stage()->subscribe(stage::mouseDown, [this](stage::PointerEvent& event) {
        // A press on the opener is left to the opener's own handler.
        if (!isInside(*mPopup, event.point) && !isInside(mOpener, event.point)) closeDropDown();
    });
    mResize = mOpener.stage()->subscribe(stage::resize, [this](base::Event&) { closeDropDown(); });
}

void DropDownController::closeDropDown() {
    // Cleared first, so a nested call returns at once and mClosed runs once for each opening.
    const auto popup = std::exchange(mPopup, nullptr);
    if (!popup) return;
    mPress.end();
    mResize.end();
    if (popup->stage()) popup->stage()->popups().remove(*popup);
    mClosed();
}

}  // namespace ui
