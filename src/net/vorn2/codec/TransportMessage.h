// One vorn2 message in memory: its fields in schema order, and the repeating groups that fill its list fields.
// A codec creates it with all fields of its type; callers then only set values and add groups.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>

#include "net/vorn2/codec/Field.h"
#include "net/vorn2/codec/RepeatingGroup.h"
#include "net/vorn2/schema/MessageDescriptor.h"

namespace net::vorn2 {

class TransportMessage final : public Entry, public base::Object {
public:
    explicit TransportMessage(std::string_view name, std::uint32_t nameId = MessageDescriptor::NO_ID)
        : Entry(name), mNameId(nameId) {}

    std::uint32_t nameId() const { return mNameId; }

    const EntryList<Field>& fields() const { return mFields; }
    const Field* getFieldByName(std::string_view name) const { return mFields.getEntryByName(name); }
    bool addField(Field&& field) { return mFields.registerEntry(std::move(field)); }
    void reserveFields(std::size_t count) { mFields.reserve(count); }
    void setField(std::string_view name, const base::Value& value);  // ignores a name that the message lacks
    bool isFieldSet(std::string_view name) const { return valueOf(name).hasValue(); }

    // Nothing is converted but to text: a missing field, no value or a value of another kind gives "", false or 0.
    std::string getString(std::string_view name) const { return valueOf(name).toText(); }
    bool getBoolean(std::string_view name) const { return valueOf(name) == base::Value(true); }
    double getNumber(std::string_view name) const;  // but not-a-number for a missing field
    std::int32_t getInt(std::string_view name) const;
    std::uint32_t getUint(std::string_view name) const;

    const EntryList<RepeatingGroup>& repeatingGroups() const { return mGroups; }
    const RepeatingGroup* getRepeatingGroup(std::size_t index) const { return mGroups.getEntry(index); }
    const RepeatingGroup* getRepeatingGroupByName(std::string_view name) const {
        return mGroups.getEntryByName(name);
    }
    bool addRepeatingGroup(RepeatingGroup group) { return mGroups.registerEntry(std::move(group)); }

    bool validateMandatoryFields() const;  // of this message, not of its repeating groups
    Problem isValid() const;
    std::string toString() const;  // a dump of several lines, with secrets masked

private:
    const base::Value& valueOf(std::string_view name) const;
    template <class Integer>
    Integer getWhole(std::string_view name) const;
    std::string dumpFields(std::string_view indent) const;

    std::uint32_t mNameId;
    EntryList<Field> mFields;
    EntryList<RepeatingGroup> mGroups;
};

}  // namespace net::vorn2
