// The base of objects that react to the events of one EventRepository at a time.
#pragma once

#include "mobile/notifications/events/EventRepository.h"

namespace mobile {

class EventRepositoryListener {
public:
    virtual ~EventRepositoryListener() = default;

    void subscribe(EventRepository& repository) {
        mRepository = &repository;
        mEvents = repository.subscribe(ModelEvent::POST, [this](ModelEvent& event) { onEvent(event); });
    }
    void unsubscribe() {
        mEvents.end();
        mRepository = nullptr;
    }

protected:
    virtual void onEvent(const ModelEvent& event) = 0;
    EventRepository* repository() const { return mRepository; }  // null while not subscribed

private:
    EventRepository* mRepository = nullptr;
    base::Subscription mEvents;
};

}  // namespace mobile
