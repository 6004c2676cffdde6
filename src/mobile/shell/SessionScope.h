// Holds what belongs to one session, one object of each type. The application makes a scope for each session, and
// one for the time before a login, so that no folder has to clear anything at the logout.
//
//     SessionScope::current().put(std::make_shared<ModelEventSoundPlayer>(application));  // after the login
//     if (auto* player = SessionScope::current().find<ModelEventSoundPlayer>()) player->suspend();
//
// The objects are destroyed in reverse order of their creation: those made after the main screen before the screens
// of the session are closed, the others after that. What outlives a session belongs in base::Context.
#pragma once

#include <memory>
#include <typeindex>
#include <vector>

namespace mobile {

class SessionScope {
public:
    SessionScope();  // becomes the current one
    ~SessionScope();
    SessionScope(const SessionScope&) = delete;
    SessionScope& operator=(const SessionScope&) = delete;

    static SessionScope& current();

    // The object of this type, made with its default constructor at the first call.
    template <class T>
    T& get() {
        auto* found = find<T>();
        return found ? *found : put(std::make_shared<T>());
    }

    // The object of this type, or null if there is none.
    template <class T>
    T* find() const {
        return static_cast<T*>(find(typeid(T)));
    }

    // Replaces an earlier object of the type.
    template <class T>
    T& put(std::shared_ptr<T> object) {
        T& result = *object;
        set(typeid(T), std::move(object));
        return result;
    }

    void beginScreens() { mFirstOfScreens = mSlots.size(); }
    void endScreens() { destroyFrom(mFirstOfScreens); }

private:
    struct Slot {
        std::type_index type;
        std::shared_ptr<void> object;
    };

    void* find(std::type_index type) const;
    void set(std::type_index type, std::shared_ptr<void> object);
    void destroyFrom(std::size_t index);

    std::vector<Slot> mSlots;
    std::size_t mFirstOfScreens = 0;
};

}  // namespace mobile
