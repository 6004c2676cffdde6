// Faults that the broker simulates on request, to see how a client handles them.
//
//   broker.faults().next(Faults::Kind::lostAnswer);   // the next request is carried out, but not answered
//   broker.faults().next(Faults::Kind::late, 3, 5s);  // three answers come five seconds late
//   broker.faults().refuseLogin({20101, "Wrong password"});
#pragma once

#include <chrono>
#include <deque>
#include <optional>
#include <utility>

#include "base/Result.h"

namespace broker {

class Faults {
public:
    enum class Kind {
        none,
        lostRequest,  // the line drops before the server has read anything
        lostAnswer,   // ... after it has done everything
        halfBatch,    // of several answers, the later half is missing
        late,
    };
    struct Fault {
        Kind kind = Kind::none;
        std::chrono::milliseconds delay{0};
    };

    void next(Kind kind, int times = 1, std::chrono::milliseconds delay = std::chrono::seconds(5)) {
        mFaults.insert(mFaults.end(), static_cast<std::size_t>(times), Fault{kind, delay});
    }
    void refuseLogin(base::Error error) { mRefusals.push_back(std::move(error)); }
    void clear() {
        mFaults.clear();
        mRefusals.clear();
    }

    // For the protocols: what happens to this exchange, or to this login.
    Fault take() { return taken(mFaults).value_or(Fault()); }
    std::optional<base::Error> takeRefusal() { return taken(mRefusals); }

private:
    template <class Item>
    static std::optional<Item> taken(std::deque<Item>& items) {
        if (items.empty()) return std::nullopt;
        auto first = std::move(items.front());
        items.pop_front();
        return first;
    }

    std::deque<Fault> mFaults;
    std::deque<base::Error> mRefusals;
};

}  // namespace broker
