// What lists, styles and bindings see of a row, a record or a group: fields read and written by name.
#pragma once

#include <memory>
#include <string_view>

#include "base/Value.h"

namespace base {

class Item : public Object {
public:
    virtual bool has(std::string_view name) const = 0;
    virtual Value get(std::string_view name) const = 0;  // absent where there is no such field
    virtual void set(std::string_view name, Value value) = 0;
};

using ItemRef = std::shared_ptr<Item>;

}  // namespace base
