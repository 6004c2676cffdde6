// Finds the controller of an interaction state. Each is created at its first use and then serves all charts.
#pragma once

#include <functional>
#include <map>
#include <memory>

#include "chart/control/IStateController.h"
#include "chart/host/ChartState.h"

namespace chart {

class StateControllerFactory {
public:
    using Create = std::function<std::shared_ptr<IStateController>()>;

    // Register before any chart exists: a controller that was already created stays in use.
    static void registerController(ChartState state, Create create);
    // An unregistered state gets a RulerController if it is RULER, else a DefaultController of its own.
    static std::shared_ptr<IStateController> getStateController(ChartState state, const ChartCanvas& canvas);

private:
    std::shared_ptr<IStateController> createController(ChartState state) const;

    std::map<ChartState, Create> mRegistry;
    std::map<ChartState, std::shared_ptr<IStateController>> mControllers;
};

}  // namespace chart
