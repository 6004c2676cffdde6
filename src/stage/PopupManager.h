// Keeps popups in one layer above the application, in the order of adding. The owner is used only for centring.
#pragma once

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
    void center(Component& popup);  // over its owner, on whole pixels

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
    };
    const Entry* find(const Component& popup) const;
    void forget(const Component& popup);

    Stage& mStage;
    std::vector<Entry> mEntries;
};

}  // namespace stage
