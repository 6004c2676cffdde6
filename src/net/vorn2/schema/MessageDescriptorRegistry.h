// The message types of one schema document, in document order.
#pragma once

#include <cstdint>
#include <memory>
#include <string_view>
#include <utility>

#include "net/vorn2/schema/MessageDescriptor.h"

namespace net::vorn2 {

class MessageDescriptorRegistry {
public:
    using Ref = std::shared_ptr<const MessageDescriptorRegistry>;

    // A type that cannot be loaded is left out. Null if no type is left, or if a type has no id.
    static Ref fromXML(const base::XmlNode& schema);
    static Ref fromText(std::string_view document);
    static Ref embedded();  // the protocol's own schema, loaded once

    const EntryList<MessageDescriptor>& messages() const { return mMessages; }
    const MessageDescriptor* getMessageByName(std::string_view name) const {
        return mMessages.getEntryByName(name);
    }
    const MessageDescriptor* getMessageByNameId(std::uint32_t id) const {
        return mMessages.getEntryByProperty(&MessageDescriptor::nameId, id);
    }
    bool registerMessage(MessageDescriptor descriptor) { return mMessages.registerEntry(std::move(descriptor)); }

private:
    bool loadType(const base::XmlNode& element, std::uint32_t id);

    EntryList<MessageDescriptor> mMessages;
};

}  // namespace net::vorn2
