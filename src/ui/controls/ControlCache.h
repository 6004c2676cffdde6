// Shares one costly control among the screens that show it in turn: the chart, a live row above a dialog.
//
// A screen asks for it by name and adds it to itself; the screen that had it shows a snapshot in its place. If
// nothing is cached under that name, the screen creates the control and puts it.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace stage {
class Component;
}

namespace ui {

// A cached control that must save or stop something when the cache releases it.
class IReleasedControl {
public:
    virtual ~IReleasedControl() = default;
    virtual void releaseFromCache() = 0;
};

class ControlCache {
public:
    using ControlRef = std::shared_ptr<stage::Component>;

    static ControlCache& instance();

    void put(std::string_view key, ControlRef control, const ControlRef& owner);
    ControlRef retain(std::string_view key, const ControlRef& newOwner);        // null if none was put
    static void removePicture(std::string_view key, stage::Component& parent);  // for a screen that retains again
    // Ignored unless `owner` is its current owner.
    void release(std::string_view key, const stage::Component& owner);
    bool isControlOwner(std::string_view key, const stage::Component& candidate) const;
    ControlRef getControlOwner(std::string_view key) const;  // also null if that screen was destroyed
    void clear();                                            // at a login and a logout

private:
    struct Entry {
        ControlRef control;
        std::weak_ptr<stage::Component> owner;
    };

    std::map<std::string, Entry, std::less<>> mEntries;
};

}  // namespace ui
