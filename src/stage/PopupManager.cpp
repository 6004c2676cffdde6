#include "stage/PopupManager.h"

#include <algorithm>
#include <cmath>

#include "stage/Component.h"
#include "stage/Events.h"
#include "stage/FocusManager.h"
#include "stage/Stage.h"

namespace stage {

const PopupManager::Entry* PopupManager::find(const Component& popup) const {
    auto found = std::ranges::find(mEntries, &popup, [](auto& each) { return each.popup.get(); });
    return found == mEntries.end() ? nullptr : &*found;
}

PopupManager::Entry* PopupManager::find(const Component& popup) {
    return const_cast<Entry*>(std::as_const(*this).find(popup));
}

void PopupManager::forget(const Component& popup) {
    std::erase_if(mEntries, [&](auto& each) { return each.popup.get() == &popup; });
}

void PopupManager::add(std::shared_ptr<Component> popup, Component* owner, bool modal) {
    forget(*popup);
    if (popup->parent() != &mStage.popupLayer()) popup->removeFromParent();
    Entry entry{
        popup, {}, modal, popup->subscribe(removed, [this, raw = popup.get()](base::Event&) { forget(*raw); })};
    if (owner) entry.owner = std::static_pointer_cast<Component>(owner->shared_from_this());
    mEntries.push_back(std::move(entry));
    popup->setPointerBarrier(modal);
    if (modal) mStage.focus().setFocus(nullptr);
    mStage.popupLayer().addChild(std::move(popup));
}

void PopupManager::remove(Component& popup) {
    if (!find(popup)) return;
    const auto keepAlive = popup.shared_from_this();
    forget(popup);
    mStage.popupLayer().removeChild(popup);
}

void PopupManager::place(Component& popup, std::function<void()> place) {
    if (auto* entry = find(popup)) entry->place = place;
    place();
}

void PopupManager::placeAll() {
    for (const auto& popup : popups()) {
        const auto* entry = find(*popup);
        if (const auto place = entry ? entry->place : nullptr) place();
    }
}

void PopupManager::center(Component& popup) {
    place(popup, [this, &popup] {
        popup.validateNow();
        moveToMiddle(popup);
    });
    if (auto* entry = find(popup))
        entry->resized = popup.subscribe(resize, [this, &popup](base::Event&) { moveToMiddle(popup); });
}

void PopupManager::moveToMiddle(Component& popup) const {
    base::Rect room{0, 0, mStage.width(), mStage.height()};
    if (auto* entry = find(popup)) {
        if (auto owner = entry->owner.lock(); owner && owner->stage()) {
            const base::Point corner = owner->localToGlobal({});
            room = {corner.x, corner.y, owner->width(), owner->height()};
        }
    }
    popup.setPosition({std::floor(room.x + (room.width - popup.width()) / 2 + 0.5),
                       std::floor(room.y + (room.height - popup.height()) / 2 + 0.5)});
}

int PopupManager::modalCount() const {
    return static_cast<int>(std::ranges::count_if(mEntries, [](auto& each) { return each.modal; }));
}

bool PopupManager::isModal(const Component& popup) const {
    auto* entry = find(popup);
    return entry && entry->modal;
}

std::shared_ptr<Component> PopupManager::topmostModal() const {
    const auto found = std::find_if(mEntries.rbegin(), mEntries.rend(), [](auto& each) { return each.modal; });
    return found == mEntries.rend() ? nullptr : found->popup;
}

std::vector<std::shared_ptr<Component>> PopupManager::popups() const {
    std::vector<std::shared_ptr<Component>> result;
    for (auto& each : mEntries) result.push_back(each.popup);
    return result;
}

Component* PopupManager::popupOf(const DisplayObject& object) const {
    auto found = std::ranges::find_if(mEntries, [&](auto& each) { return object.isIn(*each.popup); });
    return found == mEntries.end() ? nullptr : found->popup.get();
}

}  // namespace stage
