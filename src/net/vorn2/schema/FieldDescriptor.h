// One field of a message type, as the schema declares it.
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "net/vorn2/schema/Entry.h"
#include "net/vorn2/schema/FieldType.h"

namespace base {
class XmlNode;
}

namespace net::vorn2 {

class FieldDescriptor : public Entry {
public:
    static constexpr std::uint32_t UNBOUNDED = 0xFFFFFFFF;

    FieldDescriptor(std::string_view name, FieldType dataType, FieldUse fieldUse = FieldUse::OPTIONAL,
                    std::string fieldGroupName = {}, std::uint32_t groupMaxCount = 1);

    // Each gives a valid descriptor, or none after a log line.
    static std::optional<FieldDescriptor> fromAttributeXML(const base::XmlNode& element);
    static std::optional<FieldDescriptor> fromElementXML(const base::XmlNode& element);
    static std::optional<FieldDescriptor> fromExtensionXML(const base::XmlNode& element);

    FieldType dataType() const { return mDataType; }
    FieldUse fieldUse() const { return mFieldUse; }
    const std::string& fieldGroupName() const { return mFieldGroupName; }  // the base type, or the repeated type
    std::uint32_t groupMaxCount() const { return mGroupMaxCount; }

    Problem isValid() const;

private:
    FieldType mDataType;
    FieldUse mFieldUse;
    std::string mFieldGroupName;
    std::uint32_t mGroupMaxCount;
};

}  // namespace net::vorn2
