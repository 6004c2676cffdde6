/*
 * One factory per context holds the creation functions and the controllers made from them. A
 * lookup creates the controller at first need, keeps it, and then asks it whether the canvas
 * allows its state.
 */
#include "chart/control/StateControllerFactory.h"

#include "base/Context.h"
#include "chart/control/DefaultController.h"
#include "chart/control/RulerController.h"

namespace chart {

void StateControllerFactory::registerController(ChartState state, Create create) {
    base::Context::current().get<StateControllerFactory>().mRegistry[state] = std::move(create);
}

std::shared_ptr<IStateController> StateControllerFactory::getStateController(ChartState state,
                                                                             const ChartCanvas& canvas) {
    auto& factory = base::Context::current().get<StateControllerFactory>();
    auto& controller = factory.mControllers[state];
    if (!controller) controller = factory.createController(state);
    // The default controller is returned unasked; if it could be refused, the fallback below would
    // call itself without end. A refused controller stays stored and is asked again next time.
    if (state == ChartState::DEFAULT || controller->isEnabled(canvas)) return controller;
    return getStateController(ChartState::DEFAULT, canvas);
}

std::shared_ptr<IStateController> StateControllerFactory::createController(ChartState state) const {
    if (const auto registered = mRegistry.find(state); registered != mRegistry.end()) return registered->second();
    if (state == ChartState::RULER) return std::make_shared<RulerController>();
    return std::make_shared<DefaultController>();
}

}  // namespace chart
