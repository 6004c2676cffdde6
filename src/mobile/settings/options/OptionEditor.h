// The control with which an option is edited, behind one interface for the four control types.
#pragma once

#include <memory>

#include "base/Value.h"

namespace config {
class OptionDescriptor;
}
namespace stage {
class Component;
}

namespace mobile {

class OptionEditor {
public:
    // Null for an unknown control type.
    static std::unique_ptr<OptionEditor> create(const config::OptionDescriptor& option);
    virtual ~OptionEditor() = default;

    virtual std::shared_ptr<stage::Component> control() const = 0;
    virtual void show(const base::Value& value) = 0;
    virtual base::Value value() const = 0;  // absent while nothing is chosen
    virtual bool stretches() const { return true; }
};

}  // namespace mobile
