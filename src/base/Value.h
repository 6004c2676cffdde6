// A value whose kind is known only at run time: a field read by name, an option, a message field, a style.
//
// Objects are shared, everything else is copied. Absent ("there is no such field") differs from null.
#pragma once

#include <concepts>
#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

#include "base/CivilTime.h"
#include "base/Object.h"

namespace base {

class Value {
public:
    enum class Kind { absent, null, boolean, integer, real, text, time, object };

    Value() = default;  // absent
    Value(std::nullptr_t) : mData(std::in_place_index<1>) {}
    Value(bool value) : mData(value) {}
    Value(std::int32_t value) : mData(value) {}
    Value(double value) : mData(value) {}
    Value(std::string value) : mData(std::move(value)) {}
    Value(std::string_view value) : mData(std::string(value)) {}
    Value(const char* value) : mData(std::string(value)) {}
    Value(CivilTime value) : mData(value) {}
    template <std::derived_from<Object> T>
    Value(std::shared_ptr<T> object) {  // an empty pointer is null
        if (object)
            mData = std::shared_ptr<Object>(std::move(object));
        else
            mData.emplace<1>();
    }
    template <class T>
    Value(T*) = delete;  // a pointer is not a boolean

    Kind kind() const { return static_cast<Kind>(mData.index()); }
    bool isAbsent() const { return kind() == Kind::absent; }
    bool isNull() const { return kind() == Kind::null; }
    bool hasValue() const { return !isAbsent() && !isNull(); }
    bool isNumber() const { return kind() == Kind::integer || kind() == Kind::real; }
    bool isText() const { return kind() == Kind::text; }

    // Exact reads: the content where the kind fits, else null. Nothing is converted.
    const std::string* text() const { return std::get_if<std::string>(&mData); }
    const bool* boolean() const { return std::get_if<bool>(&mData); }
    const CivilTime* time() const { return std::get_if<CivilTime>(&mData); }
    template <class T = Object>
    std::shared_ptr<T> object() const {
        auto held = std::get_if<std::shared_ptr<Object>>(&mData);
        if (!held) return nullptr;
        if constexpr (std::is_same_v<T, Object>)
            return *held;
        else
            return std::dynamic_pointer_cast<T>(*held);
    }

    // Conversions by the rules that the servers' scripts and stored files follow: the text "false" is true,
    // "" is the number 0, garbage is not-a-number, an absent value is the text "".
    std::string toText() const;
    double toNumber() const;
    std::int32_t toInt() const;  // truncated toward zero and wrapped to 32 bits; not-a-number gives 0
    bool toBoolean() const;

    // The same kind and content; objects are compared by identity. 1 and 1.0 differ.
    friend bool operator==(const Value&, const Value&) = default;
    // As scripts compare with "==": null equals absent, numbers equal their texts, objects by identity.
    bool looselyEquals(const Value& other) const;

private:
    struct Null {
        friend bool operator==(Null, Null) { return true; }
    };
    std::variant<std::monostate, Null, bool, std::int32_t, double, std::string, CivilTime, std::shared_ptr<Object>>
        mData;
};

// A list of values, shared by all who hold it.
class ValueList final : public Object {
public:
    ValueList() = default;
    explicit ValueList(std::vector<Value> values) : items(std::move(values)) {}

    std::vector<Value> items;
};

}  // namespace base
