// Owns objects that must finish their work after their owner has released them, such as a last request to a server.
// Whatever is still unfinished is destroyed with the context.
#pragma once

#include <memory>
#include <vector>

#include "base/Context.h"

namespace base {

class DetachedObjects {
public:
    static void add(std::shared_ptr<const void> object) {
        Context::current().get<DetachedObjects>().mObjects.push_back(std::move(object));
    }

    // Does nothing for an object that was not added. The caller's pointer keeps the object alive during the call.
    static void remove(const std::shared_ptr<const void>& object) {
        auto* detached = Context::exists() ? Context::current().find<DetachedObjects>() : nullptr;
        if (detached) std::erase(detached->mObjects, object);
    }

private:
    std::vector<std::shared_ptr<const void>> mObjects;
};

}  // namespace base
