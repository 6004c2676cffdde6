/*
 * The pending next-frame subscription serves as the flag: the first call in a context sets it, the
 * next frame clears it.
 */
#include "mobile/screens/PageGuard.h"

#include "base/Context.h"
#include "base/Loop.h"

namespace mobile {

bool PageGuard::isFirstInFrame() {
    auto& context = base::Context::current();
    auto& guard = context.get<PageGuard>();
    if (guard.mNextFrame) return false;
    guard.mNextFrame = context.find<base::Loop>()->nextFrame([&guard] { guard.mNextFrame.end(); });
    return true;
}

}  // namespace mobile
