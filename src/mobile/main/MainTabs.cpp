#include "mobile/main/MainTabs.h"

#include <algorithm>

#include "base/LocalizedText.h"
#include "base/Record.h"
#include "mobile/pages/ViewControllerBase.h"
#include "ui/controls/tabs/TabPage.h"

namespace mobile {

namespace {

template <class Is>
int findTab(const base::ObservableList& tabs, const Is& is) {
    const auto found = std::ranges::find_if(tabs.items(), is);
    return found == tabs.items().end() ? -1 : static_cast<int>(found - tabs.items().begin());
}

}  // namespace

base::ItemRef makeTab(std::string_view captionId, stage::ViewClass viewClass, stage::ViewData controller) {
    return std::make_shared<base::Record>(base::Record{
        {"label", base::localizedText(captionId)},
        {"detailsText", ""},
        {"detailsAlpha", 1},
        {"badgeLabel", ""},
        {"icon", ""},
        {"enabled", true},
        {"type", std::string(NavigatorTabType::Table)},
        {"viewClass", ui::tabValue(viewClass)},
        {"controller", ui::tabValue(std::move(controller))},
    });
}

base::ItemRef makeTableTab(std::string_view captionId, model::TableType table, stage::ViewClass viewClass,
                           stage::ViewData controller) {
    auto tab = makeTab(captionId, viewClass, std::move(controller));
    tab->set("tableType", static_cast<int>(table));
    return tab;
}

void setTabText(base::ObservableList& tabs, int index, std::string_view field, std::string text) {
    const auto tab = tabs.at(static_cast<std::size_t>(index));
    if (tab->get(field).toText() == text) return;
    tab->set(field, std::move(text));
    tabs.update({tab});
}

base::ItemRef makePartnerTab() {
    return std::make_shared<base::Record>(base::Record{
        {"label", "Skyvne"},
        {"icon", "iconExit"},
        {"enabled", true},
        {"type", std::string(NavigatorTabType::Skyvane)},
    });
}

int findPartnerTab(const base::ObservableList& tabs) {
    return findTab(tabs, [](const base::ItemRef& tab) {
        return tab->get("type") == base::Value(std::string(NavigatorTabType::Skyvane));
    });
}

int findTableTab(const base::ObservableList& tabs, model::TableType table) {
    return findTab(tabs, [table](const base::ItemRef& tab) {
        return tab->has("tableType") && tab->get("tableType") == base::Value(static_cast<int>(table));
    });
}

int findTabOfView(const base::ObservableList& tabs, std::string_view viewId) {
    return findTab(tabs, [viewId](const base::ItemRef& tab) {
        const auto data = ui::tabValueOf<stage::ViewData>(tab->get("controller"));
        const auto controller = std::dynamic_pointer_cast<ViewControllerBase>(data);
        return controller && controller->viewId() == viewId;
    });
}

}  // namespace mobile
