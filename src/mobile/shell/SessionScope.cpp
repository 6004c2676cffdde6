#include "mobile/shell/SessionScope.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "base/Context.h"

namespace mobile {

namespace {
struct CurrentSessionScope {
    SessionScope* scope = nullptr;
};
}  // namespace

SessionScope::SessionScope() { base::Context::current().get<CurrentSessionScope>().scope = this; }

SessionScope::~SessionScope() {
    destroyFrom(0);
    base::Context::current().get<CurrentSessionScope>().scope = nullptr;
}

SessionScope& SessionScope::current() {
    auto* scope = base::Context::current().get<CurrentSessionScope>().scope;
    if (!scope) throw std::logic_error("There is no application yet");
    return *scope;
}

void* SessionScope::find(std::type_index type) const {
    const auto slot = std::ranges::find(mSlots, type, &Slot::type);
    return slot == mSlots.end() ? nullptr : slot->object.get();
}

void SessionScope::set(std::type_index type, std::shared_ptr<void> object) {
    const auto slot = std::ranges::find(mSlots, type, &Slot::type);
    if (slot == mSlots.end())
        mSlots.push_back({type, std::move(object)});
    else
        const auto old = std::exchange(slot->object, std::move(object));
}

void SessionScope::destroyFrom(std::size_t index) {
    while (mSlots.size() > index) {
        const auto last = std::move(mSlots.back());
        mSlots.pop_back();
        // `last` is destroyed here. It can't be found any more, but those made before it can.
    }
}

}  // namespace mobile
