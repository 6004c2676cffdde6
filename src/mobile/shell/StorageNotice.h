// Tells the trader when data of his could not be read, or cannot be saved.
#pragma once

#include <string>
#include <vector>

#include "base/Lifetime.h"
#include "base/LocalStore.h"

namespace mobile {

class StorageNotice {
public:
    StorageNotice(const base::FileStore& files, base::Loop& loop) : mFiles(files), mLoop(loop) {}

    // One message box has all failures that the trader has not read yet. That nothing can be saved is told once in
    // a run.
    void report(const base::StoreFailure& failure);
    void show();  // at once; a failure that is reported later is shown soon by itself

private:
    const base::FileStore& mFiles;
    base::Loop& mLoop;
    std::vector<base::StoreFailure> mUnread;
    bool mSavingFailed = false;
    base::Subscription mShowing;
    base::Lifetime mLifetime;
};

}  // namespace mobile
