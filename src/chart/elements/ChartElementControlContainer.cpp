/*
 * Holds surfaces and tells listeners when one comes or goes; the list changes before the notice,
 * so a listener that asks for the count gets the new one.
 */
#include "chart/elements/ChartElementControlContainer.h"

#include <algorithm>

namespace chart {

void ChartElementControlContainer::addSurface(std::shared_ptr<ISurface> surface) {
    mSurfaces.push_back(surface);
    notify(&IControlSurfaceChangedListener::onAdded, surface);
}

void ChartElementControlContainer::removeSurface(std::shared_ptr<ISurface> surface) {
    if (const auto found = std::ranges::find(mSurfaces, surface); found != mSurfaces.end()) mSurfaces.erase(found);
    // Sent even if the surface was not in the list.
    notify(&IControlSurfaceChangedListener::onRemoved, surface);
}

std::shared_ptr<ISurface> ChartElementControlContainer::getSurface(int index) const {
    return index >= 0 && index < getCount() ? mSurfaces[index] : nullptr;
}

void ChartElementControlContainer::removeListener(IControlSurfaceChangedListener* listener) {
    if (const auto found = std::ranges::find(mListeners, listener); found != mListeners.end())
        mListeners.erase(found);
}

void ChartElementControlContainer::notify(Notice notice, const std::shared_ptr<ISurface>& surface) {
    // Walks a copy, because a listener may add or remove listeners while it is called. The check
    // against the live list skips one that an earlier call removed and whose pointer may already
    // dangle.
    for (auto* listener : std::vector(mListeners)) {
        if (std::ranges::count(mListeners, listener) > 0) (listener->*notice)(surface);
    }
}

}  // namespace chart
