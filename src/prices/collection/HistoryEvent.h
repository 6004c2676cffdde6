// What has happened to a managed history.
#pragma once

namespace prices {

enum class HistoryEvent {
    EMPTY = 0,      // never sent by the collection manager
    LOADING = 1,    // the first load or an extension starts
    LOADED = 2,     // the first load or an extension has finished
    REMOVED = 3,    // the last event of a history
    ERROR = 4,      // a load, an extension or a reload has failed
    CLEARED = 5,    // never sent by the collection manager
    CREATED = 6,    // the empty history exists; sent from inside `loadHistory`
    UPDATED = 7,    // live quotes have changed the history
    NEWPERIOD = 8,  // a live quote has opened a bar; a tick history sends it before every UPDATED
    RELOADING = 9,  // the last period is being requested again
    RELOADED = 10,  // the reload has finished
};

}  // namespace prices
