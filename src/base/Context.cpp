#include "base/Context.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace base {

namespace {
Context* theCurrentContext = nullptr;
}

Context::Context() : mBefore(theCurrentContext) { theCurrentContext = this; }

Context::~Context() {
    while (!mOrder.empty()) {
        auto last = mSlots.extract(mOrder.back());
        mOrder.pop_back();
        // `last` is destroyed here, while the objects created before it can still be looked up
    }
    theCurrentContext = mBefore;
}

Context& Context::current() {
    if (!theCurrentContext) throw std::logic_error("there is no current base::Context");
    return *theCurrentContext;
}

bool Context::exists() { return theCurrentContext != nullptr; }

void Context::set(std::type_index type, std::shared_ptr<void> object) {
    auto old = std::exchange(mSlots[type], std::move(object));
    std::erase(mOrder, type);
    mOrder.push_back(type);
}

}  // namespace base
