/*
 * Opens a popup through the given function and watches the stage, the opener and the popup while
 * it is shown. Each reason to close leads to closeDropDown(), which removes the popup and then
 * calls `closed`; the destructor only removes it.
 */
#include "stage/controls/DropDownController.h"

#include <utility>

#include "stage/Component.h"
#include "stage/PopupManager.h"
#include "stage/Stage.h"

namespace stage {

namespace {
bool coversPoint(const Component& component, Point onStage) {
    return Rect{0, 0, component.width(), component.height()}.contains(component.globalToLocal(onStage));
}
}  // namespace

DropDownController::DropDownController(Component& opener, Open open, std::function<void()> closed)
    : mOpener(opener), mOpen(std::move(open)), mClosed(std::move(closed)) {}

DropDownController::~DropDownController() { removePopup(); }

void DropDownController::openDropDown() {
    if (isOpen() || !mOpener.stage()) return;
    mPopup = mOpen();
    if (!mPopup) return;
    // Showing the popup may already have taken it or the opener off the stage; this still reports
    // the close.
    if (!mPopup->stage() || !mOpener.stage()) return closeDropDown();
    const auto close = [this](base::Event&) { closeDropDown(); };
    mWhileOpen += mOpener.stage()->subscribe(mouseDown, [this](PointerEvent& event) { pressed(event); });
    mWhileOpen += mOpener.stage()->subscribe(resize, close);
    mWhileOpen += mOpener.subscribe(removedFromStage, close);
    mWhileOpen += mPopup->subscribe(removed, close);
}

void DropDownController::pressed(const PointerEvent& event) {
    // The last popup in the list is the newest.
    if (mPopup->stage()->popups().popups().back() != mPopup) return;  // the press is for a newer popup
    if (!coversPoint(*mPopup, event.point) && !coversPoint(mOpener, event.point)) closeDropDown();
}

void DropDownController::closeDropDown() {
    if (!isOpen()) return;
    const auto closed = mClosed;  // a listener may destroy this controller
    removePopup();
    closed();
}

void DropDownController::removePopup() {
    // Unsubscribed first, or removing the popup would trigger its `removed` listener and close a
    // second time. `mPopup` is emptied before remove(), so isOpen() is already false during it.
    mWhileOpen.clear();
    const auto popup = std::exchange(mPopup, nullptr);
    if (popup && popup->stage()) popup->stage()->popups().remove(*popup);
}

}  // namespace stage
