// The view state of a session: the selected account and its tables, the formats of dates and amounts, the order of
// the symbols, and what each screen stores for its next showing.
#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>

#include "base/EventDispatcher.h"

namespace base {
class Map;
}
namespace model {
class TableGroup;
}
namespace ui {
class DateViewFormatter;
class SymbolAmountFormatter;
class SymbolSortOrder;
}  // namespace ui

namespace mobile {

struct InvokeAction;

class ViewConfig : public base::EventDispatcher {
public:
    static constexpr base::EventType<base::Event> EVENT_ACCOUNT_CHANGE{"accountChange"};
    static constexpr base::EventType<base::Event> EVENT_GROUP_CHANGE{"groupChange"};

    ViewConfig();
    ~ViewConfig() override;

    // Null before the first login.
    std::shared_ptr<ui::DateViewFormatter> dateConverter;
    std::shared_ptr<ui::SymbolAmountFormatter> amountFormatter;      // where amounts are typed
    std::shared_ptr<ui::SymbolAmountFormatter> amountViewFormatter;  // where they are shown
    std::shared_ptr<ui::SymbolSortOrder> symbolSortOrder;

    // A launch URL's request to show a symbol, until the list of rates has carried it out.
    std::shared_ptr<const InvokeAction> runningAction;

    const std::string& selectedAccountId() const { return mAccountId; }  // empty for none
    void setSelectedAccountId(std::string_view id);

    model::TableGroup* tableGroup() const { return mTableGroup; }  // null without a session
    void setTableGroup(model::TableGroup* group);

    base::Map& getViewData(std::string_view viewId);
    void setViewData(std::string_view viewId, std::shared_ptr<base::Map> data) {
        mViewData[std::string(viewId)] = std::move(data);
    }

    // The view id of the tab that the main screen opens with the next time; empty for the one it was left on.
    const std::string& requestedMainTab() const { return mRequestedMainTab; }
    void setRequestedMainTab(std::string_view viewId) { mRequestedMainTab = viewId; }

private:
    std::string mAccountId, mRequestedMainTab;
    model::TableGroup* mTableGroup = nullptr;
    std::map<std::string, std::shared_ptr<base::Map>, std::less<>> mViewData;
};

}  // namespace mobile
