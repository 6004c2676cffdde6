// An ordered set of named fields: a message, or one group of a list in a message.
#pragma once

#include <map>
#include <memory>
#include <string_view>
#include <vector>

#include "net/quil/message/Field.h"

namespace net::quil {

class FieldGroup {
public:
    FieldGroup() = default;
    FieldGroup(const FieldGroup&) = default;
    FieldGroup& operator=(const FieldGroup&) = default;
    virtual ~FieldGroup() = default;

    // In the order in which each name was first set.
    const std::vector<Field>& fields() const { return mFields; }
    std::size_t size() const { return mFields.size(); }
    // Valid until the next field is added.
    const Field* getField(std::string_view name) const;

    // A name that is there already keeps its place, and may change its kind.
    void setStringValue(std::string_view name, std::optional<std::string> text);
    void setIntValue(std::string_view name, std::int32_t number);
    void setLongValue(std::string_view name, double number);
    void setDoubleValue(std::string_view name, double number);
    void setListValue(std::string_view name, std::shared_ptr<FieldGroupList> list);
    void setBytesValue(std::string_view name, std::shared_ptr<const ByteBuffer> bytes);
    void putField(const Field& field);

    // For a missing name these return no text, 0, no list or no bytes.
    std::optional<std::string> getStringValue(std::string_view name) const;
    std::int32_t getIntValue(std::string_view name) const;
    double getLongValue(std::string_view name) const;
    double getDoubleValue(std::string_view name) const { return getLongValue(name); }
    std::shared_ptr<FieldGroupList> getListValue(std::string_view name) const;
    std::shared_ptr<const ByteBuffer> getBytesValue(std::string_view name) const;

    // A view of the text, or an empty one. Valid until the group changes.
    std::string_view text(std::string_view name) const;

private:
    Field& field(std::string_view name);

    std::vector<Field> mFields;
    // An index by name, kept only for large groups, in which a linear search would be slow.
    std::map<std::string, std::size_t, std::less<>> mPlaces;
};

}  // namespace net::quil
