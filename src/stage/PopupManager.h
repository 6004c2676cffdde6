// Keeps popups in one layer above the application, in the order of adding. The owner is used only for centring.
//
// Who opens a popup also places it, with `center` or `place`. The manager repeats that whenever the window has
// changed its size and the pages have their new layout.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "base/Subscription.h"

namespace stage {

class Component;
class DisplayObject;
class Stage;

class PopupManager {
public:
    explicit PopupManager(Stage& stage) : mStage(stage) {}

    // Beneath a modal popup nothing is a target: a press outside goes to the stage.
    void add(std::shared_ptr<Component> popup, Component* owner, bool modal);
    void remove(Component& popup);
    void center(Component& popup);  // over its owner, on whole pixels, also when it grows or shrinks
    void place(Component& popup, std::function<void()> place);  // calls `place` at once, too
    void placeAll();                                            // for the stage

    int modalCount() const;
    bool isModal(const Component& popup) const;
    std::shared_ptr<Component> topmostModal() const;         // or null
    std::vector<std::shared_ptr<Component>> popups() const;  // the newest last
    Component* popupOf(const DisplayObject& object) const;   // the one that holds it, or null

private:
    struct Entry {
        std::shared_ptr<Component> popup;
        std::weak_ptr<Component> owner;
        bool modal;
        base::Subscription removed;  // the popup may also remove itself
        std::function<void()> place{};
        base::Subscription resized{};
    };
    const Entry* find(const Component& popup) const;
    Entry* find(const Component& popup);
    void forget(const Component& popup);
    void moveToMiddle(Component& popup) const;

    Stage& mStage;
    std::vector<Entry> mEntries;
};

}  // namespace stage
