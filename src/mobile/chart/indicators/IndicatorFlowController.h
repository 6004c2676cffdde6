// The base of the phone's flows, which show the indicator pages on the application's main navigator.
//
// At most one flow runs. It ends when its pages have left the navigator, whoever removed them.
#pragma once

#include <memory>

#include "base/Subscriptions.h"
#include "mobile/screens/IViewFactory.h"
#include "mobile/shell/ApplicationAccess.h"

namespace mobile {

class IndicatorFlowController : protected ApplicationAccess {
public:
    // Keeps the flow until it or the session ends. A flow has pushed its first page when it is constructed.
    static void run(std::unique_ptr<IndicatorFlowController> flow);

    virtual ~IndicatorFlowController() = default;

protected:
    // The indent is the number of pages under the flow that belong to the command that started it.
    explicit IndicatorFlowController(int startViewIndent);

    // Pops the flow's pages and ends it.
    void returnToOpener(IViewFactory::Transition transition = {});
    void returnToChart(IViewFactory::Transition transition = {});  // also pops the command's pages

    stage::ViewNavigator& mNavigator;
    base::Subscriptions mSubscriptions;

private:
    void popTo(std::size_t depth, const IViewFactory::Transition& transition);
    void finish();

    const std::size_t mStartDepth, mChartDepth;
};

}  // namespace mobile
