// Hooks into the application's life cycle. Each folder registers its steps once, before the application is created;
// the steps of one moment run in the order of registration.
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
    started,         // options and texts are loaded; no screen is shown yet
    bindingSession,  // the session and its account are chosen; the main screen does not exist yet
    sessionBound,    // the main screen has been created
    leavingSession,  // logout begins; the session and its screens still exist
    sessionLeft,     // the session's screens are closed and the session is logging out
    configured,      // the broker's configuration has been loaded, at the start or for another language
    activated,       // the application is back in the foreground
    deactivated,
    ending  // the application is being destroyed; its view factory already is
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
