#include "net/vorn2/codec/RepeatingGroup.h"

#include <optional>

#include "base/NumberText.h"
#include "net/vorn2/codec/TransportMessage.h"

namespace net::vorn2 {

bool RepeatingGroup::addGroup(MessageRef message) {
    if (mGroupMaxCount != 0 && mGroups.size() >= mGroupMaxCount) return false;
    if (!message || message->isValid() || message->name() != mGroupName) return false;
    mGroups.push_back(std::move(message));
    return true;
}

Entry::Problem RepeatingGroup::isValid() const {
    if (const auto problem = Entry::isValid()) return problem;
    if (mGroupName.empty()) return "No group name is specified.";
    return mGroups.empty() ? Problem("No group is specified.") : std::nullopt;
}

std::string RepeatingGroup::toString() const {
    const auto most = mGroupMaxCount == FieldDescriptor::UNBOUNDED ? "unbounded" : base::toText(mGroupMaxCount);
    return "Repeating group \"" + name() + "\" (groupName=\"" + mGroupName + "\" groupMaxCount=\"" + most +
           "\" groupCount=\"" + base::toText(mGroups.size()) + "\")";
}

}  // namespace net::vorn2
