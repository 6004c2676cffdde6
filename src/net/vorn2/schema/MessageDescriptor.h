// One complex type of the schema: its name, its id and its fields in declaration order.
#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <utility>

#include "net/vorn2/schema/EntryList.h"
#include "net/vorn2/schema/FieldDescriptor.h"

namespace net::vorn2 {

class MessageDescriptorRegistry;

class MessageDescriptor : public Entry {
public:
    static constexpr std::uint32_t NO_ID = 0xFFFFFFFF;

    explicit MessageDescriptor(std::string_view name, std::uint32_t nameId = NO_ID)
        : Entry(name), mNameId(nameId) {}

    // False, after log lines, if the type uses more of XML Schema than attributes, sequences and one extension.
    bool fillFromComplexTypeXML(const base::XmlNode& element);

    std::uint32_t nameId() const { return mNameId; }
    const EntryList<FieldDescriptor>& fields() const { return mFields; }  // a base type is the first one

    Problem isValid() const;
    bool validateGroupTypeFields(const MessageDescriptorRegistry& registry) const;  // all named types exist

private:
    bool readComplexContent(const base::XmlNode& content);
    bool readAttributesAndSequences(const base::XmlNode& parent);
    bool readSequence(const base::XmlNode& sequence);
    bool addField(std::optional<FieldDescriptor> field);

    std::uint32_t mNameId;
    EntryList<FieldDescriptor> mFields;
};

}  // namespace net::vorn2
