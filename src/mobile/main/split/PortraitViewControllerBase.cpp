#include "mobile/main/split/PortraitViewControllerBase.h"

#include "base/CrashReport.h"
#include "base/Map.h"
#include "mobile/chart/screen/ChartContainerEvent.h"
#include "mobile/details/RowDetailsView.h"
#include "mobile/details/RowDetailsViewController.h"
#include "mobile/main/split/TabletTradingView.h"
#include "mobile/shell/ViewConfig.h"
#include "mobile/tables/TableListController.h"
#include "model/tables/Table.h"
#include "ui/trading/RemovalText.h"

namespace mobile {

namespace {
constexpr const char* selectedRowKey = "selectedRowId";
}

PortraitViewControllerBase::PortraitViewControllerBase(std::string_view viewId, std::string_view objectIdField,
                                                       stage::ViewClass detailsViewClass)
    : SplitViewControllerBase(viewId, detailsViewClass), mObjectIdField(objectIdField) {}

void PortraitViewControllerBase::initialize() {
    SplitViewControllerBase::initialize();
    const auto follow = [this](base::Event&) { followChartSize(); };
    for (const auto& type : {ChartContainerEvent::CHART_MAXIMIZE, ChartContainerEvent::CHART_RESTORE,
                             ChartContainerEvent::CHART_EXPAND_TOP, ChartContainerEvent::CHART_COLLAPSE_TOP})
        mEvents += view()->subscribe(type, follow);
    mEvents += tradingView().detailsNavigator->subscribe(stage::viewChangeComplete, follow);
    mEvents += viewConfig().subscribe(ViewConfig::EVENT_GROUP_CHANGE, [this](base::Event&) {
        if (viewConfig().tableGroup()) onTableGroupChange();  // there is none when the session ends
    });
}

// The first chart waits until the tab has slid in.
void PortraitViewControllerBase::loadSettings() {
    const bool hadDetails = activeDetailsController() != nullptr;
    SplitViewControllerBase::loadSettings();
    if (auto* details = activeDetailsController(); details && !hadDetails)
        details->chart().setDelayChartLoading(true);
}

void PortraitViewControllerBase::activateView() {
    if (auto* details = activeDetailsController()) details->chart().setDelayChartLoading(false);
}

void PortraitViewControllerBase::saveSettings() {
    if (const auto row = listController().selectedItem())
        viewData().setValue(selectedRowKey, row->get(mObjectIdField).toText());
}

void PortraitViewControllerBase::finalize() {
    mEvents.clear();
    SplitViewControllerBase::finalize();
}

base::ItemRef PortraitViewControllerBase::findRow(const base::Value& id) const {
    for (const auto& row : rows().items()) {
        if (base::Value(row->get(mObjectIdField).toText()) == id) return row;
    }
    return nullptr;
}

base::ItemRef PortraitViewControllerBase::defaultSelectedItem() const {
    const auto remembered = findRow(viewData().getValue(selectedRowKey));
    return remembered ? remembered : SplitViewControllerBase::defaultSelectedItem();
}

base::ItemRef PortraitViewControllerBase::findAgain(const base::ItemRef& row) const {
    return findRow(row->get(mObjectIdField).toText());
}

std::string PortraitViewControllerBase::describeRemoval(const base::ItemRef& row) const {
    return ui::removalText(dynamic_cast<const model::Row&>(*row));
}

void PortraitViewControllerBase::onTableGroupChange() {
    base::CrashReport::log("Adjust trading view for the new selected account");
    rebuildList();
}

// Asks the page, because a new page starts in its normal size without an event.
void PortraitViewControllerBase::followChartSize() {
    auto& view = tradingView();
    const auto* page = dynamic_cast<RowDetailsView*>(view.detailsNavigator->activeView());
    view.setDetailsMaximized(page && page->isChartExpanded());
    view.setDetailsExpanded(page && page->isChartMaximized());
}

}  // namespace mobile
