/*
 * Finds the chart by walking the visible details pages of a stage, and adds indicators to it
 * directly. The other methods build on find: controller turns a missing chart into an exception,
 * and indicator and addIndicator go through controller. The chart is looked up anew on each call,
 * so nothing is kept between calls.
 */
#include "driver/DirectChart.h"

#include <stdexcept>

#include "chart/control/ChartControl.h"
#include "chart/elements/manager/ChartIndicatorCollection.h"
#include "driver/ClientDriver.h"
#include "indicators/registry/IndicatorFactory.h"
#include "mobile/chart/screen/ChartViewController.h"
#include "mobile/details/RowDetailsView.h"
#include "mobile/details/RowDetailsViewController.h"

namespace driver {

std::shared_ptr<mobile::ChartViewController> DirectChart::find(stage::Stage& stage) {
    std::vector<mobile::RowDetailsView*> pages;
    ClientDriver::collect(stage, pages);
    for (auto* page : pages) {
        auto* details = dynamic_cast<mobile::RowDetailsViewController*>(page->controller());
        // A details page may have no chart controller yet; the search then goes on with the next
        // page.
        if (details && details->chart().controller()) return details->chart().controller();
    }
    return nullptr;
}

mobile::ChartViewController& DirectChart::controller(stage::Stage& stage) {
    const auto found = find(stage);
    if (!found) throw std::runtime_error("no chart is shown");
    // The local pointer ends here, so the reference is good only while something else owns the
    // controller. Do not keep it across a change of page.
    return *found;
}

chart::IndicatorConfigRef DirectChart::indicator(stage::Stage& stage, std::string_view id) {
    const auto kind = indicators::IndicatorFactory::getInst().findIndicator(id);
    if (!kind) throw std::runtime_error("there is no indicator " + std::string(id));
    auto config = std::make_shared<chart::IndicatorConfig>();
    config->name = id;
    config->parameters = kind->getParameters().getValues();
    // The default source is derived from the history of the shown chart, so even building a
    // configuration throws while no chart is shown.
    config->dataSource =
        chart::IndicatorDataSourceConfig::createDefault(*controller(stage).control().getHistory(), *kind);
    return config;
}

void DirectChart::addIndicator(stage::Stage& stage, std::string_view id) {
    controller(stage).indicators().addIndicators({indicator(stage, id)});
    controller(stage).saveElements();
}

}  // namespace driver
