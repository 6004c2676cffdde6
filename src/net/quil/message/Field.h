// One named value of a message. Reading converts: the text "12.9" is the integer 12.
#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>

#include "net/quil/message/ByteBuffer.h"
#include "net/quil/message/FieldType.h"

namespace net::quil {

class FieldGroupList;

class Field {
public:
    Field() = default;
    explicit Field(std::string_view name) : mName(name) {}

    const std::string& name() const { return mName; }
    FieldType dataType() const { return mType; }
    bool isNullValue() const { return mType == FieldType::Undefined; }

    // Each setter makes its kind the kind of the field.
    void setStringValue(std::optional<std::string> text);
    void setIntValue(std::int32_t number);
    void setLongValue(double number);
    void setDoubleValue(double number);
    void setListValue(std::shared_ptr<FieldGroupList> list);
    void setBytesValue(std::shared_ptr<const ByteBuffer> bytes);

    std::optional<std::string> stringValue() const;  // absent for bytes, and where nothing was set
    std::int32_t intValue() const;                   // what is no number gives 0
    double longValue() const;                        // what is no number gives not-a-number, an empty text 0
    double doubleValue() const { return longValue(); }
    std::shared_ptr<FieldGroupList> listValue() const;
    // What was last set as bytes, whatever the field holds now.
    std::shared_ptr<const ByteBuffer> bytesValue() const { return mBytes; }

    // The text itself, without a copy; none where the field holds none or something else.
    const std::string* text() const;

    // Copies name and value. From a field without a value only the name is copied.
    void assign(const Field& other);

private:
    std::string mName;
    FieldType mType = FieldType::Undefined;
    std::int32_t mInteger = 0;
    double mReal = 0;
    std::optional<std::string> mText;
    std::shared_ptr<FieldGroupList> mList;
    std::shared_ptr<const ByteBuffer> mBytes;
};

}  // namespace net::quil
