// A view that an extension adds to the workspace of a desktop host.
#pragma once

#include <string>
#include <string_view>

#include "base/EventDispatcher.h"
#include "base/XmlNode.h"

namespace stage {
class Component;
}

namespace chart {

// Combines what a host needs to place a view in its workspace: an id, a title, a layout, the
// component to display and named text parameters. The host reports activation and visibility
// through the calls, and the view reports back by events.
class IExtensionView : public base::EventDispatcher {
public:
    // Typed as a plain `base::Event`; the title text is read with `getTitle`.
    static constexpr base::EventType<base::Event> viewTitleChanged{"viewTitleChanged"};

    virtual std::string viewId() const = 0;
    virtual void setViewId(std::string_view id) = 0;
    virtual base::XmlNodeRef getLayoutXML() const = 0;
    virtual std::string getTitle() const = 0;
    virtual stage::Component& component() = 0;

    virtual void onSpaceActivate() = 0;
    virtual void onSpaceDeactivate() = 0;
    virtual void activate(bool active) = 0;
    virtual bool isSingleton() const = 0;
    virtual void changeVisible(bool visible) = 0;

    virtual std::string getParameter(std::string_view name) const = 0;
    virtual void setParameter(std::string_view name, std::string_view value) = 0;
};

}  // namespace chart
