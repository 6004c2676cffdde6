// The base of everything that a Value can share: lists, records, maps, XML nodes, rows, enumeration members.
#pragma once

#include <string>

namespace base {

class Object {
public:
    virtual ~Object() = default;

    // The text that a list cell or a log line shows for this object.
    virtual std::string toText() const { return {}; }
};

}  // namespace base
