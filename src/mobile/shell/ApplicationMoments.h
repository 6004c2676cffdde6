// The moments in the application's life at which its parts may have something to do. Each folder enters its steps
// once, before the application is made; those of one moment run in the order of their entering.
//
//     moments.at(Moment::sessionBound, [](TradingApplication& application) { ... });
#pragma once

#include <functional>
#include <map>
#include <vector>

namespace mobile {

class TradingApplication;

enum class Moment {
    constructed,
    started,         // options and texts are there, the first screen isn't yet
    bindingSession,  // the session and its account are chosen, the main screen isn't there yet
    sessionBound,    // it is
    leavingSession,  // logout begins: everything still stands
    sessionLeft,     // no screen of it is left, and it ends
    configured,      // the broker's configuration has come, at the start or for another language
    activated,       // the application is back in the foreground
    deactivated
};

class ApplicationMoments {
public:
    using Step = std::function<void(TradingApplication&)>;

    void at(Moment moment, Step step) { mSteps[moment].push_back(std::move(step)); }
    void reach(Moment moment, TradingApplication& application) const {
        if (const auto steps = mSteps.find(moment); steps != mSteps.end()) {
            for (const auto& step : steps->second) step(application);
        }
    }

private:
    std::map<Moment, std::vector<Step>> mSteps;
};

}  // namespace mobile
