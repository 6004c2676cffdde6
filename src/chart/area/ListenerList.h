// Listeners that are notified from the last added to the first. A listener removes itself before it is destroyed,
// and may add or remove listeners while it is notified.
#pragma once

#include <algorithm>
#include <vector>

namespace chart {

template <class Listener>
class ListenerList {
public:
    bool contains(const Listener* listener) const { return std::ranges::find(mAll, listener) != mAll.end(); }
    void add(Listener* listener) { mAll.push_back(listener); }  // one that is added twice is notified twice
    void remove(const Listener* listener) {                     // its first occurrence
        if (const auto found = std::ranges::find(mAll, listener); found != mAll.end()) mAll.erase(found);
    }

    template <class Call>
    void notify(const Call& call) const {
        for (Listener* listener : std::vector(mAll.rbegin(), mAll.rend())) {
            if (contains(listener)) call(*listener);
        }
    }

private:
    std::vector<Listener*> mAll;
};

}  // namespace chart
