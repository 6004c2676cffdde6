#include "net/vorn2/codec/Field.h"

#include <algorithm>
#include <array>
#include <string_view>

#include "base/NumberText.h"

namespace net::vorn2 {

namespace {

// A request id begins with the session id.
constexpr std::array<std::string_view, 8> secretFields{"Password",  "PIN",        "NewPassword", "OldPassword",
                                                       "SessionId", "NewSession", "LostSession", "RequestId"};

}  // namespace

void Field::setValue(const base::Value& value) {
    const auto number = [&value] { return value.hasValue() ? value.toNumber() : 0.0; };
    switch (mDataType) {
        case FieldType::STRING:
            mValue = value.hasValue() ? value.toText() : "null";
            break;
        case FieldType::INT:
            mValue = value.toInt();
            break;
        case FieldType::UINT:
            mValue = static_cast<double>(base::toUint32(number()));
            break;
        case FieldType::LONG_INT:
        case FieldType::SCALED_NUMBER:
            mValue = number();
            break;
        case FieldType::BOOLEAN_INT:
            mValue = value.toBoolean();
            break;
        case FieldType::GROUP:
        case FieldType::REPEATING_GROUP:
            break;
    }
}

std::string Field::toString() const {
    const bool isSecret = std::ranges::find(secretFields, name()) != secretFields.end();
    const std::string value = !mValue.hasValue() ? "NULL" : isSecret ? "***" : mValue.toText();
    return "Field \"" + name() + "\" (type=\"" + std::string(vorn2::toString(mDataType)) + "\" use=\"" +
           std::string(vorn2::toString(mFieldUse)) + "\" value=\"" + value + "\")";
}

}  // namespace net::vorn2
