// The instances that fill one repeating group field of a message. All are of one type.
#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "net/vorn2/schema/Entry.h"

namespace net::vorn2 {

class TransportMessage;
using MessageRef = std::shared_ptr<TransportMessage>;

class RepeatingGroup : public Entry {
public:
    // A maximum of 0 is no limit.
    RepeatingGroup(std::string_view name, std::string groupName, std::uint32_t groupMaxCount = 0)
        : Entry(name), mGroupName(std::move(groupName)), mGroupMaxCount(groupMaxCount) {}

    const std::string& groupName() const { return mGroupName; }  // the type of the instances
    std::uint32_t groupMaxCount() const { return mGroupMaxCount; }
    std::size_t groupCount() const { return mGroups.size(); }
    MessageRef getGroup(std::size_t index) const { return index < mGroups.size() ? mGroups[index] : nullptr; }
    const std::vector<MessageRef>& groups() const { return mGroups; }

    // False if the group is full, or the message is null, invalid or of another type.
    bool addGroup(MessageRef message);

    Problem isValid() const;
    std::string toString() const;

private:
    std::string mGroupName;
    std::uint32_t mGroupMaxCount;
    std::vector<MessageRef> mGroups;
};

}  // namespace net::vorn2
