/*
 * Keeps one value and converts it to the type a reader asks for. Each setter fills the member for
 * its kind and sets mType, but leaves the other members as they were. Old values can therefore
 * linger, and the readers here look at mType before they touch a member.
 */
#include "net/quil/message/Field.h"

#include "base/NumberText.h"

namespace net::quil {

void Field::setStringValue(std::optional<std::string> text) {
    mText = std::move(text);
    mType = FieldType::String;
}

void Field::setIntValue(std::int32_t number) {
    mInteger = number;
    mType = FieldType::Integer;
}

void Field::setLongValue(double number) {
    // Shares mReal with setDoubleValue(); only mType tells the two kinds apart.
    mReal = number;
    mType = FieldType::Long;
}

void Field::setDoubleValue(double number) {
    mReal = number;
    mType = FieldType::Double;
}

void Field::setListValue(std::shared_ptr<FieldGroupList> list) {
    mList = std::move(list);
    mType = FieldType::List;
}

void Field::setBytesValue(std::shared_ptr<const ByteBuffer> bytes) {
    mBytes = std::move(bytes);
    mType = FieldType::Bytes;
}

std::optional<std::string> Field::stringValue() const {
    switch (mType) {
        case FieldType::String:
            return mText;
        case FieldType::Integer:
            return base::toText(mInteger);
        case FieldType::Long:
        case FieldType::Double:
            return base::toText(mReal);
        case FieldType::List:
            // A fixed word, not the content. Whoever writes fields must check for lists first, as
            // XmlMessageEncoding does.
            return "list";
        case FieldType::Undefined:
        case FieldType::Bytes:
            break;
    }
    return std::nullopt;
}

// Other kinds go through longValue(), so a text becomes a number first and then an integer.
std::int32_t Field::intValue() const { return mType == FieldType::Integer ? mInteger : base::toInt32(longValue()); }

double Field::longValue() const {
    switch (mType) {
        case FieldType::String:
            // An absent text counts as 0 and is not converted.
            return mText ? base::toNumber(*mText) : 0;
        case FieldType::Integer:
            return mInteger;
        case FieldType::Long:
        case FieldType::Double:
            return mReal;
        default:
            return 0;
    }
}

// The check matters: after a list is replaced by a text, mList still holds the old list.
std::shared_ptr<FieldGroupList> Field::listValue() const { return mType == FieldType::List ? mList : nullptr; }

const std::string* Field::text() const { return mType == FieldType::String && mText ? &*mText : nullptr; }

void Field::assign(const Field& other) {
    mName = other.mName;
    switch (other.mType) {
        case FieldType::String:
            return setStringValue(other.mText);
        case FieldType::Integer:
            return setIntValue(other.mInteger);
        case FieldType::Long:
            return setLongValue(other.mReal);
        case FieldType::Double:
            return setDoubleValue(other.mReal);
        case FieldType::List:
            // Only the pointer is copied. Both fields then share one list, and a change to it
            // shows in both.
            return setListValue(other.mList);
        case FieldType::Bytes:
            return setBytesValue(other.mBytes);
        case FieldType::Undefined:
            // The kind and value this field had before stay.
            return;
    }
}

}  // namespace net::quil
