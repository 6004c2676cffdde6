// The result of an operation that can fail: a value, or an error with a code and a text.
#pragma once

#include <string>
#include <utility>
#include <variant>

namespace base {

struct Error {
    int code = 0;
    std::string text;

    friend bool operator==(const Error&, const Error&) = default;
};

template <class T>
class [[nodiscard]] Result {
public:
    Result(T value) : mState(std::in_place_index<0>, std::move(value)) {}
    Result(Error error) : mState(std::in_place_index<1>, std::move(error)) {}

    bool ok() const { return mState.index() == 0; }
    explicit operator bool() const { return ok(); }

    // Asking a failure for its value, or a success for its error, is a programming error and throws.
    T& value() & { return std::get<0>(mState); }
    const T& value() const& { return std::get<0>(mState); }
    T&& value() && { return std::get<0>(std::move(mState)); }
    const Error& error() const { return std::get<1>(mState); }

    T& operator*() & { return value(); }
    const T& operator*() const& { return value(); }
    T&& operator*() && { return std::move(*this).value(); }
    T* operator->() { return &value(); }
    const T* operator->() const { return &value(); }

    T valueOr(T other) const& { return ok() ? value() : std::move(other); }

private:
    std::variant<T, Error> mState;
};

template <>
class [[nodiscard]] Result<void> {
public:
    Result() = default;
    Result(Error error) : mError(std::move(error)), mOk(false) {}

    bool ok() const { return mOk; }
    explicit operator bool() const { return mOk; }
    const Error& error() const { return mError; }

private:
    Error mError;
    bool mOk = true;
};

}  // namespace base
