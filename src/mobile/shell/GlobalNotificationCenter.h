// The trader's list of alerts, newest first. It grows until the trader or the next login clears it.
#pragma once

#include <memory>
#include <string>

#include "base/EventDispatcher.h"
#include "base/Loop.h"
#include "base/ObservableList.h"
#include "mobile/shell/NotificationRecord.h"

namespace mobile {

class GlobalNotificationCenter final : public base::EventDispatcher {
public:
    static constexpr base::EventType<base::Event> change{"change"};

    // Both must outlive the list and its records.
    GlobalNotificationCenter(const base::Loop& loop, const ViewConfig& viewConfig)
        : mLoop(loop), mViewConfig(viewConfig) {}

    const std::shared_ptr<base::ObservableList>& notifications() const { return mNotifications; }

    void add(std::string text) {
        mNotifications->addAt(std::make_shared<NotificationRecord>(std::move(text), mLoop.wallClock(), mViewConfig),
                              0);
        dispatch(base::Event(change));
    }
    void clear() {
        mNotifications->clear();
        dispatch(base::Event(change));
    }

    // Both channels of the session work. While they don't, rows come and go without anything having been traded.
    bool isConnected() const { return mConnected; }
    void setConnected(bool connected) { mConnected = connected; }

private:
    const base::Loop& mLoop;
    const ViewConfig& mViewConfig;
    const std::shared_ptr<base::ObservableList> mNotifications = std::make_shared<base::ObservableList>();
    bool mConnected = false;
};

}  // namespace mobile
