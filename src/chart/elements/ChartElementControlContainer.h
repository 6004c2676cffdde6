// The control surface of one chart.
#pragma once

#include <vector>

#include "chart/elements/IControlSurface.h"

namespace chart {

class ChartElementControlContainer final : public IControlSurface {
public:
    void addSurface(std::shared_ptr<ISurface> surface) override;
    void removeSurface(std::shared_ptr<ISurface> surface) override;
    int getCount() const override { return static_cast<int>(mSurfaces.size()); }
    std::shared_ptr<ISurface> getSurface(int index) const override;

    // Duplicates are kept: a listener added twice is called twice per notice and must be removed
    // twice.
    void addListener(IControlSurfaceChangedListener* listener) override { mListeners.push_back(listener); }
    void removeListener(IControlSurfaceChangedListener* listener) override;

private:
    using Notice = void (IControlSurfaceChangedListener::*)(const std::shared_ptr<ISurface>&);
    // The notice is the listener method to call, so additions and removals share one loop.
    void notify(Notice notice, const std::shared_ptr<ISurface>& surface);

    // In order of addition. Removing the first of three moves the former third to index 1.
    std::vector<std::shared_ptr<ISurface>> mSurfaces;
    // Not owned.
    std::vector<IControlSurfaceChangedListener*> mListeners;
};

}  // namespace chart
