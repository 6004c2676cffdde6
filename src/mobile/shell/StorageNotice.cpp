#include "mobile/shell/StorageNotice.h"

#include <utility>

#include "base/FileStore.h"
#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "mobile/shell/MobileAlertFactory.h"

namespace mobile {

using Kind = base::StoreFailure::Kind;

void StorageNotice::report(const base::StoreFailure& failure) {
    if (failure.kind == Kind::unsaved && std::exchange(mSavingFailed, true)) return;
    mUnread.push_back(failure);
    mShowing = mLoop.after({}, [this] { show(); });
}

void StorageNotice::show() {
    mShowing.end();
    if (mUnread.empty()) return;
    std::string unreadable, unsaved;
    for (const auto& failure : mUnread) {
        if (failure.kind == Kind::unreadable)
            unreadable += "\n" + mFiles.location(base::Folder::storage, failure.file);
        else
            unsaved = base::localizedText("MsgDataNotSaved", {mFiles.location(base::Folder::storage, {})});
    }
    if (!unreadable.empty()) unreadable.insert(0, base::localizedText("MsgDataUnreadable"));
    const std::string gap = unreadable.empty() || unsaved.empty() ? "" : "\n\n";
    MobileAlertFactory::show(unreadable + gap + unsaved,
                             {.titleId = config::ViewResourceId::TitleError,
                              .topic = "storage",
                              .closed = mLifetime.guard([this](auto) { mUnread.clear(); })});
}

}  // namespace mobile
