// Records which pointer cursors the chart's tools ask for. A touch screen shows none; a host with a mouse can
// read `current`.
#pragma once

#include <algorithm>
#include <vector>

#include "base/Context.h"
#include "base/drawing/Geometry.h"
#include "chart/host/ChartCursors.h"

namespace chart {

class CursorManager {
public:
    static constexpr int NO_CURSOR = -1;
    enum class Priority { high = 1, medium, low };
    struct Entry {
        int id;
        Cursor cursor;
        Priority priority;
        base::Point offset;
    };

    static CursorManager& instance() { return base::Context::current().get<CursorManager>(); }

    int setCursor(Cursor cursor, Priority priority = Priority::medium, base::Point offset = {}) {
        const auto place = std::ranges::lower_bound(mEntries, priority, {}, &Entry::priority);
        return mEntries.insert(place, {++mLastId, std::move(cursor), priority, offset})->id;
    }
    void removeCursor(int id) {
        std::erase_if(mEntries, [id](const Entry& entry) { return entry.id == id; });
    }
    void removeAllCursors() { mEntries.clear(); }

    // The newest one of the highest priority, or null.
    const Entry* current() const { return mEntries.empty() ? nullptr : &mEntries.front(); }
    int currentCursorId() const { return current() ? current()->id : NO_CURSOR; }

private:
    std::vector<Entry> mEntries;
    int mLastId = 0;
};

}  // namespace chart
