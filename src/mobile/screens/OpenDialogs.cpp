/*
 * Keeps the list in which an entry owns a dialog, its controller and its lock.
 */
#include "mobile/screens/OpenDialogs.h"

#include <algorithm>

namespace mobile {

void OpenDialogs::add(std::shared_ptr<ui::FXDialogBase> host, std::shared_ptr<void> controller,
                      base::Subscription lock) {
    mEntries.push_back({std::move(host), std::move(controller), std::move(lock)});
}

std::shared_ptr<void> OpenDialogs::remove(const ui::FXDialogBase& host) {
    const auto found =
        std::find_if(mEntries.begin(), mEntries.end(), [&](auto& entry) { return entry.host.get() == &host; });
    if (found == mEntries.end()) return nullptr;
    // Moved out before the erase, so that the returned handle owns host and controller. The lock
    // ends now, not when the handle is dropped.
    auto entry = std::make_shared<Entry>(std::move(*found));
    mEntries.erase(found);
    entry->lock.end();
    return entry;
}

void OpenDialogs::closeAll() {
    // Closing a host can remove its entry, so the loop runs over a copy.
    std::vector<std::shared_ptr<ui::FXDialogBase>> hosts;
    for (const auto& entry : mEntries) hosts.push_back(entry.host);
    for (auto host = hosts.rbegin(); host != hosts.rend(); ++host) (*host)->close();
}

}  // namespace mobile
