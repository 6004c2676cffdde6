// A repeating group: the value of a list field.
#pragma once

#include <memory>
#include <vector>

#include "net/quil/message/FieldGroup.h"

namespace net::quil {

class FieldGroupList {
public:
    void put(std::shared_ptr<FieldGroup> group) { mGroups.push_back(std::move(group)); }

    const std::vector<std::shared_ptr<FieldGroup>>& groups() const { return mGroups; }
    std::size_t size() const { return mGroups.size(); }

private:
    std::vector<std::shared_ptr<FieldGroup>> mGroups;  // never null
};

}  // namespace net::quil
