// A maker of components of one class: a skin, a row, a button of a bar. Two factories of one class are equal.
#pragma once

#include <memory>

namespace stage {

class Component;

class Factory {
public:
    using Make = std::shared_ptr<Component> (*)();

    constexpr Factory() = default;
    constexpr explicit Factory(Make make) : mMake(make) {}

    explicit operator bool() const { return mMake != nullptr; }
    std::shared_ptr<Component> make() const { return mMake(); }

    friend bool operator==(Factory a, Factory b) { return a.mMake == b.mMake; }

private:
    Make mMake = nullptr;
};

template <class T>
std::shared_ptr<Component> makeComponent() {
    return std::make_shared<T>();
}

template <class T>
constexpr Factory factory() {
    return Factory(&makeComponent<T>);
}

}  // namespace stage
