/*
 * Builds the registry kept in the current `base::Context` and declares its profiles, either all at
 * once in `getInst` or one per timer tick through `init`. The constructor only creates the
 * profiles and queues a declaration for each. Both ways then advance `mInitStep`, which counts the
 * declarations already started.
 */
#include "indicators/registry/IndicatorFactory.h"

#include <algorithm>
#include <utility>

#include "base/Context.h"
#include "indicators/registry/StandardIndicatorFactory.h"
#include "indicators/shift/ShiftIndicator.h"

namespace indicators {

namespace {

struct CurrentIndicatorFactory {
    std::unique_ptr<IndicatorFactory> factory;
};

}  // namespace

IndicatorFactory& IndicatorFactory::getInst(bool initialize) {
    auto& factory = base::Context::current().get<CurrentIndicatorFactory>().factory;
    if (!factory) {
        // The pointer is stored before the declarations run, so a declaration that calls `getInst`
        // gets this registry and does not build another. A registry created with `initialize`
        // false is not completed by a later `getInst()`; it needs `init`.
        factory = std::make_unique<IndicatorFactory>();
        while (initialize && !factory->isInitialized()) factory->mDeclarations[factory->mInitStep++]();
    }
    return *factory;
}

void IndicatorFactory::reset() { base::Context::current().get<CurrentIndicatorFactory>().factory.reset(); }

template <class Profile>
void IndicatorFactory::add(std::shared_ptr<Profile> profile) {
    mIndicators.push_back(profile);
    mDeclarations.push_back([profile] { profile->init(); });
}

IndicatorFactory::IndicatorFactory() {
    for (const auto& [id, create] : StandardIndicatorFactory::indicators())
        add(std::make_shared<LuaIndicator>(id, create, findInCurrent));
    for (const auto type : {IndicatorType::INDICATOR, IndicatorType::OSCILLATOR})
        add(std::make_shared<ShiftIndicator>(type, findInCurrent));
}

std::shared_ptr<base::EventDispatcher> IndicatorFactory::init(base::Loop& loop) {
    // A second call during the declarations returns the same dispatcher and starts no second
    // timer.
    if (!isInitialized() && !mInitDispatcher) {
        mInitDispatcher = std::make_shared<base::EventDispatcher>();
        mInitTimer = loop.every(std::chrono::milliseconds(1), [this] { runInitStep(); });
    }
    return mInitDispatcher;
}

void IndicatorFactory::runInitStep() {
    mDeclarations[mInitStep++]();
    const auto dispatcher = mInitDispatcher;  // a listener may reset the registry
    if (!isInitialized()) {
        dispatcher->dispatch(ProgressEvent(static_cast<int>(mInitStep), getLength()));
        return;
    }
    // Timer and dispatcher are cleared before the event, because a listener that resets the
    // registry destroys this object; after the dispatch no member may be touched.
    mInitTimer.end();
    mInitDispatcher.reset();
    dispatcher->dispatch(base::Event(COMPLETE));
}

IndicatorRef IndicatorFactory::getIndicator(int index) const {
    return index >= 0 && index < getLength() ? mIndicators[index] : nullptr;
}

IndicatorRef IndicatorFactory::findIndicator(std::string_view id) const {
    const auto found = std::ranges::find(mIndicators, id, &IIndicator::getName);
    return found == mIndicators.end() ? nullptr : *found;
}

}  // namespace indicators
