// Holds the process-wide objects: every `X::instance()` and every process-wide setting is a slot here.
//
// A client makes one context at its start and each test fixture makes a new one, so nothing leaks from one
// test into the next. One context is current at a time; without one, asking for it is a programming error.
#pragma once

#include <memory>
#include <typeindex>
#include <unordered_map>
#include <vector>

namespace base {

class Context {
public:
    Context();   // becomes the current one
    ~Context();  // destroys its objects in reverse order of creation; the previous context becomes current again
    Context(const Context&) = delete;
    Context& operator=(const Context&) = delete;

    static Context& current();
    static bool exists();

    // The object of this type, made with its default constructor at the first call.
    template <class T>
    T& get() {
        if (auto found = mSlots.find(typeid(T)); found != mSlots.end())
            return *static_cast<T*>(found->second.get());
        return put(std::make_shared<T>());
    }

    // The object of this type, or null if there is none.
    template <class T>
    T* find() const {
        auto found = mSlots.find(typeid(T));
        return found == mSlots.end() ? nullptr : static_cast<T*>(found->second.get());
    }

    // Stores an object that needs constructor arguments, or a test's replacement. It replaces any earlier one.
    template <class T>
    T& put(std::shared_ptr<T> object) {
        T& result = *object;
        set(typeid(T), std::move(object));
        return result;
    }

private:
    void set(std::type_index type, std::shared_ptr<void> object);

    std::unordered_map<std::type_index, std::shared_ptr<void>> mSlots;
    std::vector<std::type_index> mOrder;
    Context* mBefore;
};

}  // namespace base
