// The dialogs that float over the application, in the order of their opening. While one is listed it is kept alive
// with its controller, and the application beneath is locked.
#pragma once

#include <memory>
#include <vector>

#include "base/Subscription.h"
#include "ui/dialogs/FXDialogBase.h"

namespace mobile {

class OpenDialogs {
public:
    void add(std::shared_ptr<ui::FXDialogBase> host, std::shared_ptr<void> controller, base::Subscription lock);
    // Returns a handle that keeps host and controller alive until the caller is done; null if the host is not
    // listed.
    std::shared_ptr<void> remove(const ui::FXDialogBase& host);
    void closeAll();  // the newest first
    bool isEmpty() const { return mEntries.empty(); }

private:
    struct Entry {
        std::shared_ptr<ui::FXDialogBase> host;
        std::shared_ptr<void> controller;
        base::Subscription lock;
    };
    std::vector<Entry> mEntries;
};

}  // namespace mobile
