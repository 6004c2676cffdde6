// A part of a control's skin, declared as a field of the control:
//
//     SkinPart<Label> mTitle{*this, "titleLabel", Optional};
//
// The header that declares it includes that of the part's class. The part is empty until the skin offers a
// component of that name. `if (part == mTitle)` asks whether it is this one.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "stage/styles/Factory.h"

namespace stage {

class Component;
class SkinnableComponent;

enum class PartRule { required, optional };
inline constexpr PartRule Required = PartRule::required, Optional = PartRule::optional;

class SkinPartBase {
public:
    SkinPartBase(SkinnableComponent& host, std::string_view name, PartRule rule);
    virtual ~SkinPartBase() = default;
    SkinPartBase(const SkinPartBase&) = delete;
    SkinPartBase& operator=(const SkinPartBase&) = delete;

    const std::string& name() const { return mName; }
    bool isRequired() const { return mRule == PartRule::required; }
    virtual bool isPresent() const = 0;

    friend bool operator==(const SkinPartBase& a, const SkinPartBase& b) { return &a == &b; }

private:
    friend class SkinnableComponent;
    // Each returns false if the skin offers something of another type.
    virtual bool take(std::shared_ptr<Component>) { return false; }
    virtual bool take(Factory) { return false; }
    virtual void drop() = 0;

    std::string mName;
    PartRule mRule;
};

template <class T>
class SkinPart final : public SkinPartBase {
public:
    using SkinPartBase::SkinPartBase;

    T* get() const { return mPart.get(); }
    T* operator->() const { return mPart.get(); }
    T& operator*() const { return *mPart; }
    explicit operator bool() const { return mPart != nullptr; }
    bool isPresent() const override { return mPart != nullptr; }

private:
    bool take(std::shared_ptr<Component> component) override {
        mPart = std::dynamic_pointer_cast<T>(component);
        return mPart != nullptr;
    }
    void drop() override { mPart.reset(); }

    std::shared_ptr<T> mPart;
};

// A part that the host makes as often as it likes, such as the buttons of a bar.
class SkinPartFactory final : public SkinPartBase {
public:
    using SkinPartBase::SkinPartBase;

    explicit operator bool() const { return isPresent(); }
    bool isPresent() const override { return static_cast<bool>(mFactory); }
    std::shared_ptr<Component> make() const { return mFactory.make(); }
    Factory factory() const { return mFactory; }

private:
    bool take(Factory factory) override {
        mFactory = factory;
        return true;
    }
    void drop() override { mFactory = {}; }

    Factory mFactory;
};

}  // namespace stage
