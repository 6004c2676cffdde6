// The entry to the chart library. A host creates one, calls `initialize`, binds the component's transport and then
// asks for chart controls.
#pragma once

#include <memory>

#include "base/EventDispatcher.h"
#include "base/ports/Ports.h"
#include "chart/control/ChartComponent.h"
#include "chart/control/ChartControlImpl.h"

namespace base {
class LocalStore;
}

namespace chart {

class ChartOptions;
class ColorSchemeManager;

class ChartControlModule : public base::EventDispatcher {
public:
    // The loading of the texts has ended; `isInitialized` tells whether it succeeded.
    static constexpr base::EventType<base::Event> COMPLETE{"complete"};

    // The ports and the stores must outlive it. Without a host it uses a DefaultApplication.
    ChartControlModule(const base::Ports& ports, base::LocalStore& stores,
                       std::shared_ptr<ITradingApplication> host = nullptr,
                       prices::ITransportStatusListener* transportListener = nullptr);
    ~ChartControlModule() override;

    bool isInitialized() const { return mInitialized; }
    // Registers the options and loads the texts until that has succeeded; applies the colour scheme at every call.
    virtual void initialize();
    // Null until it is initialized.
    virtual std::unique_ptr<ChartControlImpl> createControl(HScrollableRule::Formatter horzFormatter = nullptr,
                                                            VScrollableRule::Formatter vertFormatter = nullptr,
                                                            bool wrap = true);
    ChartComponent& component() const { return *mComponent; }

protected:
    virtual void loadDefaultColorScheme();
    virtual void loadResources();  // ends with `onResourcesCompleted`, or with a failure and "complete"
    virtual void onResourcesCompleted();
    ColorSchemeManager* colorSchemeManager() const { return mColorSchemeManager.get(); }  // null until `initialize`

private:
    std::shared_ptr<ChartOptions> mOptions;
    std::shared_ptr<ChartComponent> mComponent;
    std::unique_ptr<ColorSchemeManager> mColorSchemeManager;
    bool mInitialized = false;
};

}  // namespace chart
