#include "base/Value.h"

#include <cmath>

#include "base/NumberText.h"

namespace base {

std::string Value::toText() const {
    switch (kind()) {
        case Kind::absent:
        case Kind::null:
            return {};
        case Kind::boolean:
            return *boolean() ? "true" : "false";
        case Kind::integer:
            return base::toText(std::get<std::int32_t>(mData));
        case Kind::real:
            return base::toText(std::get<double>(mData));
        case Kind::text:
            return *text();
        case Kind::time:
            return base::toText(time()->milliseconds());
        case Kind::object:
            return object()->toText();
    }
    return {};
}

double Value::toNumber() const {
    switch (kind()) {
        case Kind::absent:
            return std::nan("");
        case Kind::null:
            return 0;
        case Kind::boolean:
            return *boolean() ? 1 : 0;
        case Kind::integer:
            return std::get<std::int32_t>(mData);
        case Kind::real:
            return std::get<double>(mData);
        case Kind::text:
            return base::toNumber(*text());
        case Kind::time:
            return static_cast<double>(time()->milliseconds());
        case Kind::object: {
            const auto content = object()->toText();
            return content.empty() ? std::nan("") : base::toNumber(content);
        }
    }
    return 0;
}

std::int32_t Value::toInt() const {
    if (auto integer = std::get_if<std::int32_t>(&mData)) return *integer;
    return toInt32(toNumber());
}

bool Value::toBoolean() const {
    switch (kind()) {
        case Kind::absent:
        case Kind::null:
            return false;
        case Kind::boolean:
            return *boolean();
        case Kind::integer:
        case Kind::real:
            return toNumber() != 0 && !std::isnan(toNumber());
        case Kind::text:
            return !text()->empty();
        case Kind::time:
        case Kind::object:
            return true;
    }
    return false;
}

bool Value::looselyEquals(const Value& other) const {
    if (!hasValue() || !other.hasValue()) return hasValue() == other.hasValue();
    if (kind() == Kind::object && other.kind() == Kind::object) return *this == other;
    if (isText() && other.isText()) return *text() == *other.text();
    if (kind() == Kind::object || other.kind() == Kind::object) return toText() == other.toText();
    return toNumber() == other.toNumber();
}

}  // namespace base
