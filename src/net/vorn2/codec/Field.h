// One field of a message, with its value.
#pragma once

#include <string>
#include <string_view>
#include <utility>

#include "base/Value.h"
#include "net/vorn2/schema/Entry.h"
#include "net/vorn2/schema/FieldType.h"

namespace net::vorn2 {

class Field : public Entry {
public:
    Field(std::string_view name, FieldType dataType, FieldUse fieldUse, base::Value&& value = nullptr)
        : Entry(name), mDataType(dataType), mFieldUse(fieldUse), mValue(std::move(value)) {}

    FieldType dataType() const { return mDataType; }
    FieldUse fieldUse() const { return mFieldUse; }
    const base::Value& value() const { return mValue; }
    bool lacksMandatoryValue() const { return mFieldUse == FieldUse::MANDATORY && !mValue.hasValue(); }

    // Converts the value to the field's type. Null becomes "null", 0 or false: a field never loses its value again.
    void setValue(const base::Value& value);

    std::string toString() const;  // for diagnostics; passwords, PINs and session ids are masked

private:
    FieldType mDataType;
    FieldUse mFieldUse;
    base::Value mValue;
};

}  // namespace net::vorn2
