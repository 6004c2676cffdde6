// One named field of a row kind: how it is read and written when only its name is known.
//
// A row kind lists its fields in one constexpr table:
//     static constexpr RowField table[] = {
//         field<&Offer::currency, &Offer::setCurrency>("currency"),
//         field<&Offer::spread>("spread"),  // derived: writing it by name does nothing
//     };
#pragma once

#include <cmath>
#include <concepts>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <type_traits>

#include "base/CivilTime.h"
#include "base/Value.h"

namespace model {

class Row;
class RowsCollection;

struct RowField {
    std::string_view name;
    base::Value (*get)(const Row&);
    void (*set)(Row&, const base::Value&);  // none for a derived field
};

// The getter's result as a value. A kind with types of its own adds an overload beside the type.
inline base::Value fieldValue(bool value) { return value; }
inline base::Value fieldValue(std::int32_t value) { return value; }
inline base::Value fieldValue(double value) { return value; }
inline base::Value fieldValue(std::string_view value) { return value; }
inline base::Value fieldValue(const std::string& value) { return value; }
inline base::Value fieldValue(const std::optional<base::CivilTime>& value) {
    return value ? base::Value(*value) : base::Value(nullptr);
}
template <std::derived_from<base::Object> T>
base::Value fieldValue(const std::shared_ptr<T>& value) {
    return value;
}
template <class E>
    requires std::is_enum_v<E>
base::Value fieldValue(E value) {  // its code, or its position where it has none
    if constexpr (requires { code(value); })
        return code(value);
    else
        return static_cast<std::int32_t>(value);
}

// What a setter takes, read leniently: texts become numbers, and what is no number becomes 0.
template <class T>
T fieldArgument(const base::Value& value) {
    if constexpr (std::is_same_v<T, bool>) {
        return value.toBoolean();
    } else if constexpr (std::is_same_v<T, std::int32_t>) {
        return value.toInt();
    } else if constexpr (std::is_same_v<T, double>) {
        double number = value.toNumber();
        return std::isfinite(number) ? number : 0;
    } else if constexpr (std::is_same_v<T, std::string>) {
        return value.hasValue() ? value.toText() : std::string();
    } else if constexpr (std::is_same_v<T, std::optional<base::CivilTime>>) {
        auto time = value.time();
        return time ? T(*time) : T();
    } else if constexpr (std::is_enum_v<T>) {
        return static_cast<T>(value.toInt());
    } else {
        return value.object<typename T::element_type>();
    }
}

namespace detail {

template <class M>
struct Member;
template <class R, class C>
struct Member<R (C::*)() const> {
    using Owner = C;
};
template <class C, class R, class A>
struct Member<R (C::*)(A)> {
    using Owner = C;
    using Plain = std::remove_cvref_t<A>;
    using Argument = std::conditional_t<std::is_same_v<Plain, std::string_view>, std::string, Plain>;
};

// A collection is a member of its row, so the returned value keeps the row alive.
base::Value collectionValue(const Row& row, const RowsCollection& collection);

template <auto Getter>
base::Value readField(const Row& row) {
    auto& owner = static_cast<const typename Member<decltype(Getter)>::Owner&>(row);
    using Result = std::remove_cvref_t<decltype((owner.*Getter)())>;
    if constexpr (std::is_same_v<Result, RowsCollection>)
        return collectionValue(row, (owner.*Getter)());
    else
        return fieldValue((owner.*Getter)());
}

template <auto Setter>
void writeField(Row& row, const base::Value& value) {
    using Info = Member<decltype(Setter)>;
    (static_cast<typename Info::Owner&>(row).*Setter)(fieldArgument<typename Info::Argument>(value));
}

}  // namespace detail

template <auto Getter>
constexpr RowField field(std::string_view name) {
    return {name, &detail::readField<Getter>, nullptr};
}

template <auto Getter, auto Setter>
constexpr RowField field(std::string_view name) {
    return {name, &detail::readField<Getter>, &detail::writeField<Setter>};
}

}  // namespace model
