// Counts the bars that extensions put in front of a history, by remembering the serial number of its first bar.
#pragma once

#include <optional>

#include "prices/history/IHistory.h"

namespace chart {

class HistoryController {
public:
    void setHistory(prices::HistoryRef history) {
        mHistory = std::move(history);
        pin();
    }

    // The bars added in front since the last call; 0 if the history was empty then or has lost that first bar.
    int updateHistory() {
        if (!mZeroSerial) {
            pin();
            return 0;
        }
        for (int index = 0; index < mHistory->getLength(); ++index) {
            if (mHistory->getSerial(index) != *mZeroSerial) continue;
            pin();
            return index;
        }
        return 0;
    }

private:
    void pin() {
        mZeroSerial = mHistory && mHistory->getLength() > 0 ? std::optional(mHistory->getSerial(0)) : std::nullopt;
    }

    prices::HistoryRef mHistory;
    std::optional<int> mZeroSerial;
};

}  // namespace chart
