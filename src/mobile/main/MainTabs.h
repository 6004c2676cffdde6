// The tabs of the main screen, as the records that its tab bar shows.
//
// Besides the fields that ui::TabControl reads, a tab has a "type" and, if it shows a table, a "tableType".
#pragma once

#include <string_view>

#include "base/ObservableList.h"
#include "model/enums/TableType.h"
#include "stage/navigation/ViewClass.h"

namespace mobile {

struct NavigatorTabType {
    static constexpr std::string_view Table = "table", Skyvane = "sky_vane", News = "news";
};

using MainTabs = std::shared_ptr<base::ObservableList>;

base::ItemRef makeTab(std::string_view captionId, stage::ViewClass viewClass, stage::ViewData controller);
base::ItemRef makeTableTab(std::string_view captionId, model::TableType table, stage::ViewClass viewClass,
                           stage::ViewData controller);

base::ItemRef makePartnerTab();  // leads back to the application that launched this one

// Writes "detailsText" or "badgeLabel" of a tab, and has the tab redrawn if that changed it.
void setTabText(base::ObservableList& tabs, int index, std::string_view field, std::string text);

// These return the tab's index in the bar, or -1.
int findPartnerTab(const base::ObservableList& tabs);
int findTableTab(const base::ObservableList& tabs, model::TableType table);
int findTabOfView(const base::ObservableList& tabs, std::string_view viewId);

}  // namespace mobile
