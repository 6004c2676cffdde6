// The base of the controllers that take turns in driving the news screen's list. The screen calls `initialize`,
// then sets the search text, and calls `finalize` before the next controller takes over.
#pragma once

#include <string>
#include <string_view>

#include "base/Subscriptions.h"
#include "ui/contracts/BaseController.h"
#include "ui/lists/DetailedList.h"

namespace mobile {

class FilteredListController : public ui::BaseController {
public:
    explicit FilteredListController(ui::DetailedList& list) : mList(list) {}  // the list outlives `finalize`

    void initialize() override;
    void finalize() override;

    const std::string& filterText() const { return mFilterText; }  // as `base::searchText` gives it
    void setFilterText(std::string_view text);

protected:
    virtual void applyFilter() = 0;
    virtual void onSelected(const base::ItemRef& item) = 0;  // the trader has tapped its row

    ui::DetailedList& mList;
    base::Subscriptions mSubscriptions;  // end at `finalize`

private:
    std::string mFilterText;
};

}  // namespace mobile
