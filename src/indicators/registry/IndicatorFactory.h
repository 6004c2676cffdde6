// The registry of all indicator profiles: the standard indicators in a fixed order, then the two shift indicators.
//
// The profiles hold their texts in the language of the moment they were declared. After a change of language, call
// `reset`; defaults that a colour scheme has set must then be set again.
#pragma once

#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "base/EventDispatcher.h"
#include "base/Loop.h"
#include "indicators/contracts/IIndicator.h"

namespace indicators {

class IndicatorFactory {
public:
    struct ProgressEvent : base::Event {
        ProgressEvent(int done, int total) : Event(PROGRESS), done(done), total(total) {}
        int done, total;
    };
    static constexpr base::EventType<ProgressEvent> PROGRESS{"progress"};
    static constexpr base::EventType<base::Event> COMPLETE{"complete"};

    // The current registry, built if there is none. The reference is valid until `reset`.
    static IndicatorFactory& getInst(bool initialize = true);
    static void reset();
    static IndicatorRef findInCurrent(std::string_view id) { return getInst().findIndicator(id); }

    IndicatorFactory();  // use `getInst`

    // Until then the profiles have no texts and no parameters.
    bool isInitialized() const { return mInitStep == mDeclarations.size(); }
    // Declares one profile per timer tick. Returns the source of PROGRESS and COMPLETE, or null when initialized.
    std::shared_ptr<base::EventDispatcher> init(base::Loop& loop);

    // A profile of the host, which needs no declaration. Add it again after `reset`.
    void addIndicator(IndicatorRef profile) { mIndicators.push_back(std::move(profile)); }

    int getLength() const { return static_cast<int>(mIndicators.size()); }
    IndicatorRef getIndicator(int index) const;  // null outside the list
    const std::vector<IndicatorRef>& indicators() const { return mIndicators; }
    IndicatorRef findIndicator(std::string_view id) const;  // case-sensitive; null for an unknown id

private:
    template <class Profile>
    void add(std::shared_ptr<Profile> profile);
    void runInitStep();

    std::vector<IndicatorRef> mIndicators;
    std::vector<std::function<void()>> mDeclarations;  // one per profile
    std::size_t mInitStep = 0;
    std::shared_ptr<base::EventDispatcher> mInitDispatcher;
    base::Subscription mInitTimer;
};

}  // namespace indicators
