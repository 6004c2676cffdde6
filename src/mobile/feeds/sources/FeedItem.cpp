#include "mobile/feeds/sources/FeedItem.h"

#include <algorithm>

#include "mobile/feeds/sources/INewsListener.h"

namespace mobile {

void FeedItem::setRead(bool read) {
    mIsRead = read;
    const auto listeners = mListeners;  // a listener may add another
    for (const auto& each : listeners) {
        if (const auto listener = each.lock()) listener->update();
    }
}

void FeedItem::addNewsListener(const std::shared_ptr<INewsListener>& listener) {
    if (std::ranges::none_of(mListeners, [&](const auto& each) { return each.lock() == listener; }))
        mListeners.push_back(listener);
}

}  // namespace mobile
