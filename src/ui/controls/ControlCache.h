// Shares one costly control among the screens that show it in turn: the chart, a live row above a dialog.
//
// A screen asks for it by name and adds it to itself; the screen that had it keeps a picture in its place. Nothing
// was put under that name yet: the screen makes the control and puts it.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

namespace stage {
class Component;
}

namespace ui {

// A cached control that has something to save or to end when the cache lets it go.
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
    ControlRef retain(std::string_view key, const ControlRef& newOwner);  // null: nobody has put one
    void release(std::string_view key, const stage::Component& owner);    // by its owner; others change nothing
    bool isControlOwner(std::string_view key, const stage::Component& candidate) const;
    ControlRef getControlOwner(std::string_view key) const;  // null also when that screen has gone
    void clear();                                            // at a login and a logout

private:
    struct Entry {
        ControlRef control;
        std::weak_ptr<stage::Component> owner;
    };

    std::map<std::string, Entry, std::less<>> mEntries;
};

}  // namespace ui
