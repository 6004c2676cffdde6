/*
 * Hands a shared control from screen to screen. An entry keeps its control alive but holds the
 * owner weakly, so a destroyed screen counts as no owner. Retaining moves the ownership and leaves
 * a bitmap in the previous screen, with the key as its id, by which removePicture finds it later.
 */
#include "ui/controls/ControlCache.h"

#include "base/Context.h"
#include "stage/Bitmap.h"

namespace ui {

namespace {
void leavePicture(std::string_view key, const stage::Component& control, const stage::Component& owner) {
    auto* parent = control.parent();
    const auto snapshot = parent && control.isIn(owner) ? control.snapshot() : std::nullopt;
    if (!snapshot) return;
    auto picture = stage::make<stage::Bitmap>(*snapshot);
    picture->setId(std::string(key));
    picture->setPosition(control.position());
    picture->setWidth(control.width());
    picture->setHeight(control.height());
    // Uses the control's index while it is still a child here, so the picture holds its place once
    // the new screen takes the control.
    parent->addChildAt(picture, static_cast<std::size_t>(parent->childIndex(control)));
}
}  // namespace

ControlCache& ControlCache::instance() { return base::Context::current().get<ControlCache>(); }

void ControlCache::put(std::string_view key, ControlRef control, const ControlRef& owner) {
    mEntries.insert_or_assign(std::string(key), Entry{std::move(control), owner});
}

ControlCache::ControlRef ControlCache::retain(std::string_view key, const ControlRef& newOwner) {
    const auto found = mEntries.find(key);
    if (found == mEntries.end()) return nullptr;
    auto& entry = found->second;
    const auto before = entry.owner.lock();
    // A screen that retains its own control again gets no picture.
    if (before && before != newOwner) leavePicture(key, *entry.control, *before);
    entry.owner = newOwner;
    return entry.control;
}

void ControlCache::removePicture(std::string_view key, stage::Component& parent) {
    // Loops over a copy, because removing a child changes the parent's list.
    for (const auto& child : std::vector(parent.children())) {
        const auto* picture = dynamic_cast<stage::Bitmap*>(child.get());
        if (picture && picture->id() == key) child->removeFromParent();
    }
}

void ControlCache::release(std::string_view key, const stage::Component& owner) {
    // A matching owner proves that the entry exists, so the result of find can be dereferenced.
    if (isControlOwner(key, owner)) mEntries.find(key)->second.owner.reset();
}

bool ControlCache::isControlOwner(std::string_view key, const stage::Component& candidate) const {
    return getControlOwner(key).get() == &candidate;
}

ControlCache::ControlRef ControlCache::getControlOwner(std::string_view key) const {
    const auto found = mEntries.find(key);
    return found == mEntries.end() ? nullptr : found->second.owner.lock();
}

void ControlCache::clear() {
    // Emptied first, so that a control calling back into the cache finds no entries; the local map
    // keeps the controls alive meanwhile.
    const auto entries = std::exchange(mEntries, {});
    for (const auto& [key, entry] : entries) {
        if (auto* control = dynamic_cast<IReleasedControl*>(entry.control.get())) control->releaseFromCache();
    }
}

}  // namespace ui
