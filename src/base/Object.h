// The base of everything that a Value can share: lists, records, maps, XML nodes, rows, enumeration members.
#pragma once

#include <string>

namespace base {

class Object {
public:
    virtual ~Object() = default;

    // What a list cell or a log line shows where the object itself stands for a text.
    virtual std::string toText() const { return {}; }
};

}  // namespace base
